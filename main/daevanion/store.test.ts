import { expect, test, vi } from "vitest";
import type { Settings } from "../settings-content";
import type { SettingsFile } from "../settings-file";
import { DaevanionStore } from "./store";

function fileWith(settings: Settings): SettingsFile & { content: Settings } {
  return {
    content: settings,
    readSettings() {
      return this.content;
    },
    writeSettings(patch) {
      this.content = { ...this.content, ...patch };
    },
    onFound: () => {},
  };
}

const OLD = { builds: { boards: { templar: { 21: [210098] } } } };

test("the boards of older versions move at the first start only", () => {
  const file = fileWith(OLD);
  const first = new DaevanionStore(file).get();
  expect(first.classes.templar?.active).toBe("set-templarmine");
  expect(file.content).toEqual({ ...OLD, daevanion: first });

  new DaevanionStore(file).update({ sets: { classKey: "templar", remove: "set-templarmine" } });
  expect(new DaevanionStore(file).get().classes).toEqual({});
});

test("a refused write doesn't stop the start, and a page hears of it", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const file = fileWith(OLD);
  file.writeSettings = () => {
    throw new Error("disk full");
  };
  const store = new DaevanionStore(file);
  expect(warn).toHaveBeenCalledOnce();
  expect(store.get().classes.templar).toBeDefined();
  expect(() => store.update({ level: 12 })).toThrow("disk full");
  expect(store.get().level).toBe(12);
  warn.mockRestore();
});

import { mkdtempSync, readdirSync, rmSync, truncateSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { KeptFile } from "./kept-file";

test("of texts that wait only the newest is written, also after one that failed", async () => {
  const folder = mkdtempSync(join(tmpdir(), "kept-"));
  const user = join(folder, "user");
  const file = new KeptFile(join(user, "notes.json"));
  writeFileSync(user, "A file where the folder should be");
  await expect(file.write(() => "lost")).rejects.toThrow();
  rmSync(user);

  const made: string[] = [];
  const write = (text: string) =>
    file.write(() => {
      made.push(text);
      return text;
    });
  await Promise.all(["first", "second", "third", "last"].map(write));
  expect(made).toEqual(["first", "last"]);
  expect(await file.read()).toBe("last");
  await write("later");
  expect(await file.read()).toBe("later");
  expect(readdirSync(user)).toEqual(["notes.json"]);
  truncateSync(join(user, "notes.json"), 2 ** 26);
  expect(await file.read()).toBeNull();
  rmSync(folder, { recursive: true });
});

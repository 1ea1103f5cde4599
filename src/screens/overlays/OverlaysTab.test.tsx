// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { startMainProcess } from "../../../tests/main-process";
import { OverlaysTab } from "./OverlaysTab";

afterEach(cleanup);

test("says when a change could not be written, until one is", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const main = startMainProcess();
  render(<OverlaysTab />);
  const press = (name: string) => fireEvent.click(screen.getByRole("switch", { name }));
  await vi.waitFor(() =>
    expect(screen.getByRole("switch", { name: /^Clicks/ })).toHaveProperty("disabled", false),
  );
  main.fillDisk();
  press("Clicks go through to the game");
  await screen.findByRole("alert");
  main.emptyDisk();
  press("Clicks go through to the game");
  await vi.waitFor(() => expect(screen.queryByRole("alert")).toBeNull());
  expect(main.kept()).toMatchObject({ overlay: { clickThrough: false } });
});

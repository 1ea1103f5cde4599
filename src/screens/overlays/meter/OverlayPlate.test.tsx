// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { IDLE_METER_STATE, type MeterStatus } from "../../../../shared/meter/types";
import { startMainProcess } from "../../../../tests/main-process";
import { bridge } from "../../../bridge";
import { OverlayPlate } from "./OverlayPlate";

let tell: (status: MeterStatus) => void;

beforeEach(() => {
  startMainProcess({}, "#/overlay");
  vi.spyOn(bridge, "getMeter").mockReturnValue(new Promise(() => {}));
  vi.spyOn(bridge, "onMeter").mockImplementation(listener => {
    const source = { ...IDLE_METER_STATE.source, kind: "live" } as const;
    tell = status => act(() => listener({ ...IDLE_METER_STATE, source, status }));
    return () => {};
  });
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

test("says when the game was found, but not when it's read from the start", async () => {
  render(<OverlayPlate />);
  await screen.findByText("Nothing yet");
  tell("reading");
  expect(screen.queryByText("Reading the game")).toBeNull();
  tell("waiting");
  tell("reading");
  await screen.findByText("Reading the game");
});

test("a server that answers no ping is no game that isn't read", async () => {
  render(<OverlayPlate />);
  await screen.findByText("Nothing yet");
  tell("waiting");
  screen.getByTitle("Ping to the game server: none (not reading the game)");
  tell("reading");
  screen.getByTitle("Ping to the game server: no answer");
});

test("the filters say what the shown view counts", async () => {
  render(<OverlayPlate />);
  fireEvent.click(await screen.findByRole("button", { name: "Filters" }));
  const tip = () => screen.getByRole("radio", { name: "Damage" }).title;
  expect(tip()).toBe("Damage in this fight");
  await act(() => bridge.setOverlay({ view: "session" }));
  expect(tip()).toBe("Damage since the last reset");
});

test("Escape closes an open popover first, the Encounters panel second", async () => {
  render(<OverlayPlate />);
  // By the keyboard: a click on the plate closes the panel.
  fireEvent.click(await screen.findByRole("button", { name: "Filters" }));
  await act(async () => {});
  fireEvent.click(screen.getByRole("button", { name: "Encounters" }));
  await act(async () => {});
  expect((await bridge.getOverlay()).panel).toBe(true);

  const pressEscape = () =>
    act(async () => void fireEvent.keyDown(document.body, { key: "Escape" }));
  await pressEscape();
  expect(screen.queryByRole("dialog")).toBeNull();
  expect((await bridge.getOverlay()).panel).toBe(true);
  await pressEscape();
  expect((await bridge.getOverlay()).panel).toBe(false);
});

test("a past fight that was forgotten gives way to this fight", async () => {
  await bridge.setOverlay({ view: "past:7" });
  render(<OverlayPlate />);
  await screen.findByText("Nothing yet");
  expect((await bridge.getOverlay()).view).toBe("past:7");
  tell("reading");
  await vi.waitFor(async () => expect((await bridge.getOverlay()).view).toBe("fight"));
});

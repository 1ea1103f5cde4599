// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { startMainProcess } from "../../../tests/main-process";
import { bridge } from "../../bridge";
import { forgetChoices } from "../../choices/use-kept-choice";
import { WaysBack } from "../../shell/WaysBack";
import { OverlaysTab } from "./OverlaysTab";

afterEach(() => {
  cleanup();
  forgetChoices();
});

const press = (button: HTMLElement | undefined) =>
  act(async () => void fireEvent.click(button as HTMLElement));
const undo = () => screen.queryByText("Undo") ?? undefined;

test.each([
  ["DPS", 0, () => bridge.getOverlay(), () => bridge.setOverlay({ x: 5, y: 5 })],
  ["Timers", 1, () => bridge.getTimersOverlay(), () => bridge.setTimersOverlay({ y: 5 })],
])(
  "the %s overlay goes back to where it was, unless it was dragged on",
  async (_, nth, now, drag) => {
    startMainProcess({ overlay: { x: 700, y: 80 }, timersOverlay: { y: 80 } });
    await act(async () => {
      render(
        <>
          <WaysBack />
          <OverlaysTab />
        </>,
      );
    });
    const reset = () => press(screen.getAllByText("Reset position")[nth]);
    await reset();
    expect(await now()).toMatchObject({ y: null });
    await press(undo());
    expect(await now()).toMatchObject({ y: 80 });
    await reset();
    await act(async () => void (await drag()));
    expect(undo()).toBeUndefined();
  },
);

// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { startMainProcess } from "../../../tests/main-process";
import { bridge } from "../../bridge";
import { OverlaysTab } from "./OverlaysTab";

afterEach(cleanup);

test("both overlays go back to their first places", async () => {
  startMainProcess({ overlay: { x: 700, y: 80 }, timersOverlay: { y: 80 } });
  await act(async () => void render(<OverlaysTab />));
  const resets = screen.getAllByText("Reset position");
  for (const reset of resets) await act(async () => void fireEvent.click(reset));
  expect(await bridge.getOverlay()).toMatchObject({ x: null, y: null });
  expect(await bridge.getTimersOverlay()).toMatchObject({ y: null });
  expect(resets.map(it => it.getAttribute("aria-disabled"))).toEqual(["true", "true"]);
});

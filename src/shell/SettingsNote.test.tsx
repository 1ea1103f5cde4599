// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { type ReactNode, useEffect } from "react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, expect, test, vi } from "vitest";
import { CH } from "../../shared/channels";
import { startMainProcess } from "../../tests/main-process";
import { bridge } from "../bridge";
import { OverlaysTab } from "../screens/overlays/OverlaysTab";
import { appRoutes } from "./routes";

// Unmounts the tree, so the queries of the next test don't find what this one drew.
afterEach(cleanup);

/**
 * Mounts the app's own routes, and so the shell with its note, around one given tab. The tab comes
 * from an async loader: callers must wait for its content before they touch it.
 */
function open(Tab: () => ReactNode) {
  const routes = appRoutes({ "/overlays": async () => Tab });
  const router = createMemoryRouter(routes, { initialEntries: ["/overlays"] });
  render(<RouterProvider router={router} />);
}

test("a refused change is told on every tab until anybody's write takes it along", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const main = startMainProcess();
  open(OverlaysTab);
  const clicks = await screen.findByRole("switch", { name: /^Clicks/ });
  // A disabled switch would swallow the click, and nothing would be refused.
  await vi.waitFor(() => expect(clicks).toHaveProperty("disabled", false));
  main.fillDisk();
  fireEvent.click(clicks);
  expect((await screen.findByRole("alert")).textContent).toContain("could not be saved yet");
  main.emptyDisk();
  // Writes another setting than the one refused. The click is not repeated, so `clickThrough` can
  // be kept below only if this write carries it.
  await act(() => bridge.setMap({ zone: "altgard" }));
  expect(screen.queryByRole("alert")).toBeNull();
  expect(main.kept()).toMatchObject({ overlay: { clickThrough: true }, map: { zone: "altgard" } });
});

test("a tab begins anew once settings that could not be read have been", async () => {
  const main = startMainProcess();
  // Counts mounts: an effect with no dependencies runs again only when the tab is built anew.
  const begun = vi.fn();
  open(() => {
    useEffect(begun, []);
    return <button type="button">Tick</button>;
  });
  await vi.waitFor(() => expect(begun).toHaveBeenCalledOnce());
  act(() => main.window.send(CH.settingsPush, "unread"));
  screen.getByText(/could not be read/);
  // "unread" has changed the key of the outlet and so mounted the tab again. That start is
  // forgotten here, and "saved" must bring exactly one more.
  begun.mockClear();
  // The remount takes this focused button away. The layout must then move the focus to the page
  // instead of leaving it on the body.
  screen.getByText("Tick").focus();
  act(() => main.window.send(CH.settingsPush, "saved"));
  expect(begun).toHaveBeenCalledOnce();
  expect(document.activeElement).toBe(screen.getByRole("main"));
  expect(screen.queryByRole("alert")).toBeNull();
});

// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen, within } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { BRIDGE_NAME } from "../../../shared/constants";
import { applyTimerPatch, defaultTimerSettings } from "../../../shared/timers/settings";
import { TIMERS } from "../../../shared/timers/shipped";
import type { TimerFile, TimerPatch, TimerSettings } from "../../../shared/timers/types";

const FILE: TimerFile = {
  clocks: { reset: "Asia/Seoul", server: { eu: "Europe/Berlin" } },
  timers: TIMERS.filter(({ kind }) => kind === "boss" || kind === "reset"),
};

/** Like the main process, it keeps a change whose write fails. */
let kept: TimerSettings;
let isDiskFull: boolean;

vi.stubGlobal(BRIDGE_NAME, {
  getTimers: async () => ({ file: FILE, settings: kept, notifications: true }),
  async setTimerSettings(patch: TimerPatch) {
    kept = applyTimerPatch(kept, patch, FILE);
    if (isDiskFull) throw new Error("The disk is full.");
    return kept;
  },
});

beforeEach(() => {
  kept = defaultTimerSettings();
  isDiskFull = false;
  vi.spyOn(console, "warn").mockImplementation(() => {});
});
afterEach(cleanup);

/** The bridge has to be there before the tab's code is. */
async function openTab(address = "/timers") {
  const { TimersTab } = await import("./TimersTab");
  const routes = [{ path: "/timers", element: <TimersTab /> }];
  const router = createMemoryRouter(routes, { initialEntries: [address] });
  render(<RouterProvider router={router} />);
  await screen.findByText("Custom timers");
  return router;
}

const press = (name: string) => fireEvent.click(screen.getByText(name));

test("a form whose save fails says so and can be sent again", async () => {
  await openTab();
  press("Add a timer");
  fireEvent.change(screen.getByLabelText("Name"), { target: { value: "Raid" } });
  isDiskFull = true;
  press("Save");
  await screen.findByText("The app could not keep this timer. Check the times and try again.");
  // Else it would alert all the same.
  expect(kept.custom).toEqual([]);
  isDiskFull = false;
  press("Save");
  await screen.findByLabelText("Pin Raid");
  expect(screen.queryByLabelText("Name")).toBeNull();
  expect(kept.custom.map(({ name }) => name)).toEqual(["Raid"]);
});

test("a switch shows what holds, though it could not be written", async () => {
  await openTab();
  isDiskFull = true;
  const [master] = screen.getAllByRole("switch", { name: "Alerts" });
  fireEvent.click(master as HTMLElement);
  await screen.findByTitle("Every alert is off");
  expect(kept.master).toBe(false);
  expect(screen.getByRole("alert").textContent).toContain("was not saved");
});

test("the second of two quick changes leaves the first alone", async () => {
  await openTab();
  fireEvent.click(screen.getByLabelText("Pin Daily reset"));
  fireEvent.click(screen.getByLabelText("Pin Watcher Kaira"));
  await vi.waitFor(() => expect(kept.pinned).toEqual(["daily-reset", "watcher-kaira"]));
});

test("a link leads to its card, whatever the filter", async () => {
  const scrolled = vi.fn();
  vi.spyOn(Element.prototype, "scrollIntoView").mockImplementation(function (this: Element) {
    scrolled(this.id);
  });
  const router = await openTab("/timers?card=watcher-kaira");
  await vi.waitFor(() => expect(scrolled).toHaveBeenCalledWith("tm-card-watcher-kaira"));
  await vi.waitFor(() => expect(router.state.location.search).toBe(""));

  fireEvent.click(screen.getByRole("radio", { name: "Resets" }));
  expect(document.getElementById("tm-card-siege-bosses")).toBeNull();
  await router.navigate("/timers?card=siege-bosses");
  await vi.waitFor(() => expect(scrolled).toHaveBeenCalledWith("tm-card-siege-bosses"));
  const filters = within(screen.getByRole("radiogroup", { name: "Show" }));
  expect(filters.getByRole("radio", { checked: true }).textContent).toBe("All");
});

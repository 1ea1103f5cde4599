// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { MemoryRouter } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ALLY, ME, STRANGER, Story, WOLF } from "../../../shared/meter/engine/test-story";
import {
  DEFAULT_METER_SETTINGS,
  type MeterControl,
  type MeterSettings,
  sanitise,
} from "../../../shared/meter/settings";
import { IDLE_METER_STATE, type MeterState } from "../../../shared/meter/types";
import { bridge } from "../../bridge";
import { DpsMeterTab } from "./DpsMeterTab";

let story: Story;
let settings: MeterSettings;
let controls: MeterControl[];

const state = (): MeterState => ({ ...IDLE_METER_STATE, ...story.state, status: "reading" });

beforeEach(() => {
  localStorage.clear();
  story = new Story().self().player(ALLY, "Allyria").player(STRANGER, "Strangar");
  story.spawn(WOLF).hit(ME, WOLF, 200).hit(ALLY, WOLF, 100).hit(STRANGER, WOLF, 300);
  settings = DEFAULT_METER_SETTINGS;
  controls = [];
  vi.spyOn(bridge, "getMeter").mockImplementation(async () => state());
  vi.spyOn(bridge, "controlMeter").mockImplementation(async control => {
    controls.push(control);
    if (control.type === "forget") story.meter.forget(control.id);
    return state();
  });
  vi.spyOn(bridge, "getMeterSettings").mockImplementation(async () => settings);
  vi.spyOn(bridge, "setMeterSettings").mockImplementation(async patch => {
    settings = sanitise(patch, settings);
    return settings;
  });
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

const open = () =>
  act(async () =>
    render(
      <MemoryRouter>
        <DpsMeterTab />
      </MemoryRouter>,
    ),
  );
const press = (name: string) => act(async () => fireEvent.click(screen.getByLabelText(name)));

test("Ctrl+R resets once however long it is held; with Shift it is the page's", async () => {
  await open();
  const key = { key: "r", ctrlKey: true };
  const isLeftToPage = [
    fireEvent.keyDown(window, key),
    fireEvent.keyDown(window, { ...key, repeat: true }),
    fireEvent.keyDown(window, { ...key, key: "R", shiftKey: true }),
  ];
  await act(async () => {});
  expect(isLeftToPage).toEqual([false, false, true]);
  expect(controls).toEqual([{ type: "reset" }]);
});

test("why the game can't be read stands there once, with and without players", async () => {
  const reason = "The packet reader's files are missing";
  const source = { ...IDLE_METER_STATE.source, label: reason };
  for (const before of [IDLE_METER_STATE, state()]) {
    vi.spyOn(bridge, "getMeter").mockResolvedValue({ ...before, status: "refused", source });
    await open();
    expect(screen.getAllByText(reason)).toHaveLength(1);
    cleanup();
  }
});

test("with names hidden no other player's name is left on the page", async () => {
  localStorage.setItem("corvanta.meter.names", "initials");
  settings = sanitise(
    { groups: ["Legion"], favourites: [{ name: "Allyria", groups: ["Legion"] }] },
    settings,
  );
  await open();
  await press("Favourite S…");
  await press("Skills of S…");
  expect(settings.favourites.map(({ name }) => name)).toEqual(["Allyria", "Strangar"]);
  expect(document.body.innerHTML).not.toMatch(/Allyria|Strangar/);
  expect(document.body.textContent).toContain("Me");
});

test("a past fight that is deleted gives way to the numbers since the reset", async () => {
  story.kill(WOLF).at(60);
  await open();
  const fight = screen.getByTitle(/^Show /);
  await act(async () => fireEvent.click(fight));
  expect(screen.queryByLabelText("Whose numbers")).toBeNull();
  await act(async () => fireEvent.click(screen.getByTitle("Delete")));
  expect(controls).toEqual([{ type: "forget", id: 1 }]);
  expect(screen.getByText("Since reset").getAttribute("aria-checked")).toBe("true");
});

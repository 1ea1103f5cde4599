// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, waitFor, within } from "@testing-library/react";
import { createMemoryRouter, type RouteObject } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { boardCode, boardSetCode } from "../../../shared/builds/board-codes";
import { readChecklistSettings } from "../../../shared/checklist/settings";
import type { OfficialMatch } from "../../../shared/checklist/types";
import { planOf } from "../../../shared/daevanion/settings";
import type { CharacterBoards } from "../../../shared/lookup/types";
import { startMainProcess } from "../../../tests/main-process";
import { PageRouter } from "../../address/PageRouter";
import { lateRoute } from "../../address/test-late-route";
import { bridge } from "../../bridge";
import { changeDaevanion, daevanionNow } from "../../daevanion/daevanion-store";
import { DaevanionScreen } from "./DaevanionScreen";

beforeEach(() => {
  // There are no workers here: the page fills by itself, and says so.
  vi.spyOn(console, "warn").mockReturnValue();
  startMainProcess();
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

async function show(path: string, ...others: RouteObject[]) {
  const routes = [{ path: "/daevanion/*", element: <DaevanionScreen /> }, ...others];
  const router = createMemoryRouter(routes, { initialEntries: [path] });
  render(<PageRouter router={router} />);
  // The goals come last.
  await screen.findByRole("button", { name: "HP" });
  return router;
}

const area = (name: string) => within(screen.getByRole("region", { name }));
const press = (name: string | RegExp, where = "Sets") =>
  fireEvent.click(area(where).getByRole("button", { name }));
const planWords = () => screen.getByRole("region", { name: "Fill" }).textContent;
const setsOf = (classKey: string) => daevanionNow().classes[classKey]?.sets ?? [];
const namesOf = (classKey: string) => setsOf(classKey).map(set => set.name);
const openOf = (classKey: string) =>
  setsOf(classKey).find(set => set.id === daevanionNow().classes[classKey]?.active)?.boards;

function setPoints(label: RegExp, points: string) {
  const field = screen.getByRole("spinbutton", { name: label });
  fireEvent.change(field, { target: { value: points } });
  fireEvent.keyDown(field, { key: "Enter" });
}

function paste(code: string) {
  press("Paste a code");
  const field = screen.getByRole("textbox", { name: "A board set's code or one board's" });
  fireEvent.change(field, { target: { value: code } });
  press("Use the code");
}

test("a plan changes nothing until it is applied, and can be taken back", async () => {
  await show("/daevanion/gladiator");
  press("Max DPS", "Goal");
  setPoints(/^Daevanion points/, "2");
  await waitFor(() => expect(planWords()).toContain("Opens 2 nodes"));
  expect(setsOf("gladiator")).toEqual([]);
  press("Apply", "Fill");
  expect(planWords()).toContain("Applied to My boards");
  expect(Object.values(openOf("gladiator") ?? {}).flat()).toHaveLength(2);
  press("Undo", "Fill");
  expect(setsOf("gladiator")).toEqual([]);
});

test("a plan goes with the boards that it was made for", async () => {
  await show("/daevanion/templar");
  press("Max DPS", "Goal");
  setPoints(/^Daevanion points/, "2");
  await waitFor(() => expect(planWords()).toContain("Opens 2 nodes"));
  await act(() => changeDaevanion({ boards: { classKey: "templar", boards: { 21: [210098] } } }));
  expect(planWords()).toContain("Max DPS picked");
  expect(openOf("templar")).toEqual({ 21: [210098] });
});

test("another level drops the plan, and the keyboard stays on the list of levels", async () => {
  await show("/daevanion/templar");
  press("Max DPS", "Goal");
  setPoints(/^Daevanion points/, "2");
  await waitFor(() => expect(planWords()).toContain("Opens"));
  const levels = screen.getByRole("combobox", { name: "The level the boards are open at" });
  fireEvent.click(levels);
  fireEvent.click(screen.getByRole("option", { name: "Level 20" }));
  expect(planWords()).toContain("Max DPS picked");
  expect(levels.isConnected).toBe(true);
});

test("the stats and skills of a goal are one stop, a picked one's weight is another", async () => {
  await show("/daevanion/assassin");
  press("Combat Speed", "Goal");
  const weight = await screen.findByRole("radio", { name: "Normal" });
  const list = weight.closest(".dv-picks") as HTMLElement;
  await waitFor(() => {
    const stops = [...list.querySelectorAll("button")].filter(({ tabIndex }) => tabIndex === 0);
    expect(stops).toHaveLength(2);
    expect(stops).toContain(weight);
  });
});

test("an undo changes the set that it speaks of, whichever is chosen since", async () => {
  await show("/daevanion/ranger");
  paste(boardSetCode("ranger", "Raid", { 31: [310098] }));
  paste(boardSetCode("ranger", "raid", { 33: [330098] }));
  expect(namesOf("ranger")).toEqual(["Raid", "raid 2"]);
  paste(boardCode(32, [320114]));
  expect(openOf("ranger")).toEqual({ 32: [320114], 33: [330098] });
  fireEvent.click(screen.getByRole("combobox", { name: "Board set" }));
  fireEvent.click(screen.getByRole("option", { name: "Raid" }));
  press("Undo", "Fill");
  expect(setsOf("ranger").map(set => set.boards)).toEqual([{ 31: [310098] }, { 33: [330098] }]);
  expect(openOf("ranger")).toEqual({ 31: [310098] });
});

test("sets are made, named and deleted, and come back to their place", async () => {
  await show("/daevanion/assassin");
  for (const way of ["Empty", /^A copy of/]) {
    press("New");
    press(way);
  }
  expect(namesOf("assassin")).toEqual(["New set", "New set 2"]);
  press("Rename");
  const field = screen.getByRole("textbox", { name: "The set's name" });
  fireEvent.change(field, { target: { value: "NEW  set" } });
  fireEvent.submit(field);
  expect(screen.getByRole("alert").textContent).toBe(
    "Another set is called New set: pick another name",
  );
  fireEvent.change(field, { target: { value: "Siege" } });
  fireEvent.submit(field);
  act(
    () =>
      void changeDaevanion({ sets: { classKey: "assassin", active: setsOf("assassin")[0]?.id } }),
  );
  press("Delete");
  press("Delete New set?");
  expect(namesOf("assassin")).toEqual(["Siege"]);
  press("Undo", "Fill");
  expect(namesOf("assassin")).toEqual(["New set", "Siege"]);
});

test("the route says which class is kept", async () => {
  const router = await show("/daevanion/cleric");
  await waitFor(() => expect(daevanionNow().classKey).toBe("cleric"));
  fireEvent.click(screen.getByRole("button", { name: "Chanter" }));
  await waitFor(() => expect(daevanionNow().classKey).toBe("chanter"));
  expect(router.state.location.pathname).toBe("/daevanion/chanter");
  await act(() => router.navigate("/daevanion/smith"));
  expect(router.state.location.pathname).toBe("/daevanion");
  expect(screen.getByRole("button", { name: "Chanter", pressed: true })).toBeDefined();
});

const official: OfficialMatch = {
  characterId: "abc",
  region: "eu",
  portrait: null,
  race: null,
  className: "Sorcerer",
  level: 45,
  itemLevel: null,
  serverName: null,
  matchedAt: 1,
};

function playYsolde() {
  const ysolde = { name: "Ysolde", server: 1302, main: true, official };
  const settings = readChecklistSettings({ characters: [ysolde] }, []);
  vi.spyOn(bridge, "getChecklist").mockResolvedValue({ settings, you: null } as never);
}
const importButton = () => area("Sets").getByRole("button", { name: /^Import/ });
async function pressImport() {
  await waitFor(() => expect(importButton().getAttribute("aria-disabled")).toBe("false"));
  fireEvent.click(importButton());
}
const read = (boards: CharacterBoards["boards"]) =>
  ({ ok: true, at: 0, data: { classId: 7, boards } }) as const;

test("boards from the game get a set of their own, and points to match", async () => {
  playYsolde();
  vi.spyOn(bridge, "getCharacterBoards")
    .mockResolvedValueOnce(
      read([
        { boardId: 61, open: [610097, 610098] },
        { boardId: 65, open: [] },
      ]),
    )
    .mockResolvedValueOnce(read([{ boardId: 62, open: [620114] }]))
    .mockResolvedValueOnce({ ok: false, reason: "offline" });
  const router = await show("/daevanion/elementalist");
  await pressImport();
  await waitFor(() => expect(planWords()).toContain("2 open nodes, in a new set"));
  expect(openOf("sorcerer")).toEqual({ 61: [610097, 610098] });
  expect(planOf(daevanionNow(), "sorcerer").bars.points).toBeGreaterThanOrEqual(2);
  expect(router.state.location.pathname).toBe("/daevanion/sorcerer");

  await pressImport();
  await waitFor(() => expect(planWords()).toContain('1 open node, "From the game", replaced'));
  expect(openOf("sorcerer")).toEqual({ 62: [620114] });
  press("Undo", "Fill");
  expect(openOf("sorcerer")).toEqual({ 61: [610097, 610098] });

  await pressImport();
  await waitFor(() => expect(planWords()).toContain("No connection: the boards could not be read"));
  expect(openOf("sorcerer")).toEqual({ 61: [610097, 610098] });
  expect(importButton().getAttribute("aria-disabled")).toBe("true");
});

/** Presses "Import", and answers what lets the site answer. */
async function askTheSite() {
  let answer = (_: ReturnType<typeof read>) => {};
  vi.spyOn(bridge, "getCharacterBoards").mockReturnValue(
    new Promise(resolve => {
      answer = resolve;
    }),
  );
  await pressImport();
  return (open: readonly number[]) => act(async () => answer(read([{ boardId: 62, open }])));
}

test("boards from the game replace nothing once the player is on the way to another tab", async () => {
  playYsolde();
  const { route, arrive } = lateRoute();
  const router = await show("/daevanion/cleric", route);
  const answer = await askTheSite();
  void router.navigate("/late");
  await answer([620114]);
  await act(async () => arrive());
  expect(router.state.location.pathname).toBe("/late");
  expect(setsOf("sorcerer")).toEqual([]);

  await act(() => router.navigate("/daevanion/cleric"));
  await pressImport();
  await waitFor(() => expect(openOf("sorcerer")).toEqual({ 62: [620114] }));
  expect(router.state.location.pathname).toBe("/daevanion/sorcerer");
});

test("who went on to another class hears of the import there, beside a plan too", async () => {
  playYsolde();
  const router = await show("/daevanion/sorcerer");
  const answer = await askTheSite();
  await act(() => router.navigate("/daevanion/gladiator"));
  press("Max DPS", "Goal");
  setPoints(/^Daevanion points/, "2");
  await waitFor(() => expect(planWords()).toContain("Opens 2 nodes"));
  await answer([620114]);
  expect(router.state.location.pathname).toBe("/daevanion/gladiator");
  expect(planWords()).toContain("Ysolde's boards, 1 open node");
  press("Undo", "Fill");
  expect(setsOf("sorcerer")).toEqual([]);
  expect(planWords()).toContain("Opens 2 nodes");
});

test("an import without room for its set is refused before the site is asked", async () => {
  playYsolde();
  const ask = vi.spyOn(bridge, "getCharacterBoards");
  await show("/daevanion/sorcerer");
  for (let n = 0; n < 10; n++) paste(boardSetCode("sorcerer", "Raid", { 61: [610098] }));
  await pressImport();
  expect(planWords()).toContain("A class keeps 10 sets at most: delete one to import");
  expect(ask).not.toHaveBeenCalled();
});

test("picks outlast a look at another goal, and a pick on another class", async () => {
  const router = await show("/daevanion/sorcerer");
  const picks = () => area("Goal").getAllByRole("button", { pressed: true }).length;
  const skill = area("Goal").getAllByRole("button").at(-1) as HTMLElement;
  press("Combat Speed", "Goal");
  fireEvent.click(skill);
  expect(picks()).toBe(2);
  press("Max DPS", "Goal");
  expect(picks()).toBe(1);
  press("Use again", "Goal");
  expect(picks()).toBe(2);
  await act(() => router.navigate("/daevanion/templar"));
  fireEvent.click(await screen.findByRole("button", { name: "Critical Hit" }));
  await act(() => router.navigate("/daevanion/sorcerer"));
  await waitFor(() => expect(picks()).toBe(3));
});

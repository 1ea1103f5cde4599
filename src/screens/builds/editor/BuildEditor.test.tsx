// @vitest-environment happy-dom
import {
  act,
  cleanup,
  createEvent,
  fireEvent,
  render,
  renderHook,
  screen,
  within,
} from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, expect, test, vi } from "vitest";
import type { BuildFields, OwnBuild } from "../../../../shared/builds/build";
import { buildCode, buildFromCode } from "../../../../shared/builds/build-code";
import { BUILDS_CATALOG } from "../../../../shared/catalog/builds-catalog";
import {
  CLASS_LIST,
  type ClassRecord,
  type ClassSkillRecord,
} from "../../../../shared/catalog/class-records";
import { bridge } from "../../../bridge";
import { newBuildPath } from "../../../builds/routes";
import { forgetChoices, startAnew } from "../../../choices/use-kept-choice";
import { type OpenWay, takeWayBack, useWaysBack } from "../../../moments/ways-back";
import { forgetRecords } from "../../../records/optimistic-store";
import { unsavedBuildOf } from "../unsaved-builds";
import { BuildEditor } from "./BuildEditor";

const GLADIATOR = CLASS_LIST[0] as ClassRecord;

afterEach(() => {
  cleanup();
  forgetChoices();
});

function show(buildId: string | null, owner = GLADIATOR) {
  const routes = [
    { path: "/edit", element: <BuildEditor owner={owner} buildId={buildId} /> },
    { path: "*", element: <p>Elsewhere</p> },
  ];
  const router = createMemoryRouter(routes, { initialEntries: ["/edit"] });
  render(<RouterProvider router={router} />);
  return router;
}

const button = (name: string | RegExp) => screen.getByRole("button", { name });
const press = (name: string | RegExp) => fireEvent.click(button(name));
const type = (label: string | RegExp, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
/** As by the keyboard: a number counts once its field is left. */
const write = (field: HTMLElement, value: string) =>
  fireEvent.input(field, { target: { value }, inputType: "insertText" });
/** Of the editor as a whole. */
const pressOf = (name: "Undo" | "Redo") =>
  fireEvent.click(
    within(screen.getByRole("group", { name: "Save or leave" })).getByRole("button", { name }),
  );
const mine = async () => (await bridge.getBuildSettings()).mine as readonly OwnBuild[];

test("a build of suggestions is kept, and comes back out of its code", async () => {
  const router = show(null);
  press("Save the build");
  expect(screen.getByRole("alert").textContent).toBe("Give the build a name");
  type(/^Name\d/, " Raid  nights ");
  expect(screen.queryByRole("alert")).toBeNull();
  press("Suggest the skill priority");
  press("Suggest the macro");
  expect(screen.getByText(/the hotbar was filled too/)).toBeTruthy();
  const save = button("Save the build");
  act(() => {
    save.click();
    save.click();
  });

  expect(await mine()).toHaveLength(1);
  const [build] = (await mine()) as [OwnBuild];
  expect(router.state.location.pathname).toBe(`/builds/gladiator/${build.id}`);
  expect(build).toMatchObject({
    name: "Raid nights",
    from: "made",
    macros: [{ origin: "derived" }],
  });
  expect(build.priority.active[0]).toBe(GLADIATOR.skills[0]?.id);
  const { id: _id, createdAt: _made, updatedAt: _saved, from: _from, ...fields } = build;
  expect(buildFromCode(buildCode(build), null, BUILDS_CATALOG)).toEqual({ build: fields });

  cleanup();
  show(build.id);
  type(/^Name\d/, "Second");
  press("Save changes");
  expect(await mine()).toMatchObject([
    { id: build.id, name: "Second", createdAt: build.createdAt },
  ]);
});

test("a build that the program's end kept from being saved is still written on", () => {
  vi.spyOn(bridge, "setBuildSettings").mockReturnValueOnce(new Promise(() => {}));
  show(null);
  type(/^Name\d/, "Raid");
  press("Save the build");
  startAnew();
  forgetRecords();
  expect(unsavedBuildOf(newBuildPath("gladiator")).now()?.name).toBe("Raid");
});

test("a new build has nothing of the one that was saved before", async () => {
  const router = show(null);
  type(/^Name\d/, "First");
  for (const name of ["Activate all", "Reset board", "Save the build"]) press(name);
  await act(() => router.navigate("/edit"));
  await act(async () => pressOf("Undo"));
  expect(screen.getByLabelText<HTMLInputElement>(/^Name\d/).value).toBe("");
  type(/^Name\d/, "Next");
  const { result } = renderHook(useWaysBack);
  expect(result.current).toEqual([]);
  // What is typed and taken back makes it no build that waits to be saved.
  type(/^Name\d/, "");
  await act(() => router.navigate("/timers"));
  expect(unsavedBuildOf(newBuildPath("gladiator")).now()).toBeNull();
});

test("a skill is picked and placed, told when it fires, and taken off", () => {
  show(null);
  press("Rending Blow: pick it to place it");
  press("Key 8, row 2 above it: empty, place the picked skill here");
  expect(document.activeElement).toBe(button(/^Key 8, its own skill: Rending Blow/));
  type("Fires when", "after a ");
  press(/^Key 8, its own skill: Rending Blow, fires when after a \./);
  press("Lunge Stance: pick it to place it");
  press(/^Left mouse button, its own skill: empty/);
  expect(screen.getByText(/^1 of 13$/)).toBeTruthy();
  press("Take it off");
  expect(button("Left mouse button, its own skill: empty")).toBeTruthy();
});

test("only the class's own skills can be dropped on a key", () => {
  show(null);
  const drop = (text: string) =>
    fireEvent.drop(button("Key 1, its own skill: empty"), {
      dataTransfer: { getData: (format: string) => (format === "text/plain" ? text : "") },
    });
  // The last one is passive.
  for (const text of ["12", "abc", "1.5", "12010000", "11710000"]) drop(text);
  drop("11010000");
  expect(button(/^Key 1, its own skill: Rending Blow/)).toBeTruthy();
});

test("the cursor goes into the macro that was added", () => {
  show(null);
  press("Suggest the macro");
  press("Add a macro");
  expect(document.activeElement?.closest("section")?.getAttribute("aria-label")).toBe("Macro 2");
});

test("a skill takes the level that a looked-up player's has", () => {
  show(null);
  const [skill] = GLADIATOR.skills as never as [ClassSkillRecord];
  const level = screen.getByRole<HTMLInputElement>("spinbutton", { name: `${skill.name}: level` });
  for (const value of ["2", "20"]) write(level, value);
  fireEvent.blur(level);
  expect(level.value).toBe("20");
});

test("an undone board leaves the others as they are by now", async () => {
  show(null);
  type(/^Name\d/, "Boards");
  press("Activate all");
  fireEvent.click(screen.getByRole("tab", { name: /Zikel/ }));
  const next = document.querySelector('[data-state="next"]') as HTMLElement;
  fireEvent.click(next);
  const { result } = renderHook(useWaysBack);
  act(() => takeWayBack(result.current[0] as OpenWay));
  press("Save the build");
  const kept = (await mine()).find(({ name }) => name === "Boards");
  expect(kept?.boards).toEqual([{ boardId: 12, nodeIds: [Number(next.dataset.node)] }]);
});

test("the keys order the priority without leaving the page", async () => {
  show(null);
  await act(async () => press("Suggest the skill priority"));
  const names = () =>
    within(screen.getAllByRole("list").find(list => list.tagName === "OL") as HTMLElement)
      .getAllByRole("img")
      .map(picture => picture.getAttribute("aria-label")?.split(",")[0]);
  const [first = "", second = "", third] = names();
  const picture = () => screen.getByRole("img", { name: new RegExp(`^${second}, `) });
  const list = picture().closest("ol") as HTMLElement;
  expect([...list.querySelectorAll("[tabindex='0']")]).toEqual([
    screen.getByRole("img", { name: new RegExp(`^${first}, `) }),
  ]);
  const back = createEvent.keyDown(picture(), { key: "ArrowLeft", altKey: true });
  fireEvent(picture(), back);
  expect(back.defaultPrevented).toBe(true);
  expect(names().slice(0, 3)).toEqual([second, first, third]);
  expect(document.activeElement).toBe(picture());
  // At the end of the row it isn't the browser's either, nor anywhere else on the page.
  for (const place of [picture(), button(/^Rending Blow: pick it/), button(/^Key 1, its own/)]) {
    const away = createEvent.keyDown(place, { key: "ArrowLeft", altKey: true });
    fireEvent(place, away);
    expect(away.defaultPrevented).toBe(true);
  }
  fireEvent.keyDown(picture(), { key: "Delete" });
  expect(names().slice(0, 2)).toEqual([first, third]);
  // The list of missing skills goes with the last of them.
  fireEvent.click(screen.getByRole("combobox", { name: "Add an active skill" }));
  fireEvent.click(screen.getByRole("option", { name: second }));
  expect(screen.queryByRole("combobox", { name: "Add an active skill" })).toBeNull();
  expect(document.activeElement).toBe(picture());
});

test("what is written outlives the program, until it is given up", async () => {
  const path = newBuildPath(GLADIATOR.key);
  const router = show(null);
  press("Add a macro");
  type(/^Name\d/, "Half done ");
  const written = unsavedBuildOf(path).now() as BuildFields;
  await act(() => router.navigate("/timers"));
  // By the next start the game has lost a skill.
  const skills = [...written.skills, { id: 999, level: 1, specs: 0 }];
  unsavedBuildOf(path).choose({ ...written, skills });
  startAnew();
  await act(() => router.navigate("/edit"));
  expect(screen.getByLabelText<HTMLInputElement>(/^Name\d/).value).toBe("Half done ");
  expect(unsavedBuildOf(path).now()).toEqual(written);
  press("Cancel");
  press("Leave");
  await act(() => router.navigate("/edit"));
  expect(screen.getByLabelText<HTMLInputElement>(/^Name\d/).value).toBe("");
});

test("saving keeps every macro step, or says which key is in its way", async () => {
  show(null);
  type(/^Name\d/, "Steps");
  press("Rending Blow: pick it to place it");
  press(/^Key 2, its own skill: empty/);
  press("Add a macro");
  press(/^2\s*Rending Blow$/);
  press(/^Rending Blow, on Key 2: pick it/);
  press(/^Key 4, its own skill: empty/);
  press("Save the build");
  expect(screen.getByRole("alert").textContent).toMatch(/^Key 2 holds no skill, but Macro 1 /);
  expect(document.activeElement).toBe(button("Take step 1 off"));
  press("Take step 1 off");
  press(/^4\s*Rending Blow$/);
  press("Save the build");
  const kept = (await mine()).find(({ name }) => name === "Steps");
  expect(kept?.macros[0]?.steps).toEqual([{ key: "4", delayMs: 10 }]);
});

test("each change can be taken back and made again, after a look at another tab too", async () => {
  const router = show(null);
  for (const name of ["One", "Two"]) {
    press("Add a macro");
    const field = document.activeElement as HTMLElement;
    // Letter by letter.
    for (const end of [1, 2, 3]) fireEvent.input(field, { target: { value: name.slice(0, end) } });
    fireEvent.blur(field);
  }
  const names = () =>
    [...document.querySelectorAll("[data-macro]")].map(it => it.getAttribute("aria-label"));
  fireEvent.click(
    within(screen.getByRole("region", { name: "One" })).getByRole("button", { name: "Remove" }),
  );
  expect(names()).toEqual(["Two"]);
  await act(() => router.navigate("/timers"));
  await act(() => router.navigate("/edit"));
  await act(async () => pressOf("Undo"));
  expect(names()).toEqual(["One", "Two"]);
  await act(async () => pressOf("Undo"));
  expect(names()).toEqual(["One", "Macro 2"]);
  await act(async () => pressOf("Redo"));
  // After a press beside all controls.
  await act(async () => fireEvent.keyDown(document.body, { key: "y", keyCode: 89, ctrlKey: true }));
  expect(names()).toEqual(["Two"]);
  // What was taken back doesn't come again in the place of something newer.
  await act(async () => pressOf("Undo"));
  press("Add a macro");
  await act(async () => pressOf("Redo"));
  expect(names()).toEqual(["One", "Two", "Macro 3"]);
});

test("what the player made himself is found behind each suggestion", async () => {
  show(null);
  const cell = () => screen.getByRole("button", { name: /^Key 8, its own skill/ }).ariaLabel;
  const undo = () => act(async () => press("Undo the change of the hotbar"));
  press("Rending Blow: pick it to place it");
  press(/^Key 8, its own skill: empty/);
  const own = cell();
  press("Suggest the hotbar");
  const suggested = cell();
  press("Lunge Stance: pick it to place it");
  press(/^Key 8, its own skill/);
  const changed = cell();
  press("Suggest the hotbar");
  press("Suggest the hotbar");
  expect(cell()).toBe(suggested);
  await undo();
  expect(cell()).toBe(changed);
  await undo();
  expect(cell()).toBe(own);
  expect(screen.queryByRole("button", { name: "Undo the change of the hotbar" })).toBeNull();
});

test("a macro's own delays go once the common one has been typed, and come back", async () => {
  show(null);
  press("Rending Blow: pick it to place it");
  press(/^Key 1, its own skill: empty/);
  press("Add a macro");
  for (const _ of "12") press(/^1\s*Rending Blow$/);
  const field = (name: string | RegExp) => screen.getByLabelText<HTMLInputElement>(name);
  const delays = () => [1, 2].map(step => field(`Step ${step}: delay in ms`).value);
  type("Step 2: delay in ms", "300");
  const common = field(/^Every step's delay/);
  write(common, "4");
  expect(delays()).toEqual(["10", "300"]);
  fireEvent.keyDown(common, { key: "Escape" });
  write(common, "");
  fireEvent.blur(common);
  expect([common.value, ...delays()]).toEqual(["10", "10", "300"]);
  write(common, "40");
  fireEvent.blur(common);
  expect(delays()).toEqual(["40", "40"]);
  await act(async () => pressOf("Undo"));
  expect(delays()).toEqual(["10", "300"]);
});

test("a skill that is left out leaves the whole build, and comes back as it was", async () => {
  const router = show(null);
  press("Suggest the skill priority");
  const order = () =>
    screen.getAllByRole("img", { name: /, \d+ of \d+$/ }).map(picture => picture.ariaLabel);
  const before = order();
  press("Rending Blow: pick it to place it");
  press(/^Key 1, its own skill: empty/);
  const level = () =>
    screen.getByRole<HTMLInputElement>("spinbutton", { name: "Rending Blow: level" });
  fireEvent.change(level(), { target: { value: "16" } });
  const tick = () => fireEvent.click(screen.getByRole("checkbox", { name: "Rending Blow" }));
  tick();
  expect(button("Key 1, its own skill: empty")).toBeTruthy();
  expect(order()).toHaveLength(before.length - 1);
  await act(() => router.navigate("/timers"));
  startAnew();
  await act(() => router.navigate("/edit"));
  tick();
  expect(order()).toEqual(before);
  expect(button(/^Key 1, its own skill: Rending Blow/)).toBeTruthy();
  expect(level().value).toBe("16");
});

test("several skills that are left out come back as they stood, in any order", () => {
  show(null);
  const names = ["Keen Strike", "Rending Blow", "Leaping Slam"];
  const cells = ["its own skill", "row 1 above it", "row 2 above it"];
  for (const [row, name] of names.entries()) {
    press(`${name}: pick it to place it`);
    press(new RegExp(`^Key 1, ${cells[row]}: empty`));
  }
  const tick = (name: string) => fireEvent.click(screen.getByRole("checkbox", { name }));
  for (const order of ["Keen Strike, Rending Blow", "Rending Blow, Keen Strike"]) {
    for (const name of order.split(", ")) tick(name);
    for (const name of order.split(", ")) tick(name);
    for (const [row, name] of names.entries()) {
      expect(button(new RegExp(`^Key 1, ${cells[row]}: ${name}`))).toBeTruthy();
    }
  }
});

test("leaving asks first once something has changed", () => {
  const router = show(null);
  type(/^Name\d/, "X");
  press("Cancel");
  expect(screen.getByText("Leave without saving?")).toBeTruthy();
  press("Stay");
  press("Cancel");
  press("Leave");
  expect(router.state.location.pathname).toBe("/builds/gladiator");
});

test("a class without a settled loop gets no macro, and says so", () => {
  show(
    null,
    CLASS_LIST.find(({ key }) => key === "cleric"),
  );
  press("Suggest the macro");
  expect(screen.getByText(/^The guides disagree on the Cleric's loop/)).toBeTruthy();
  press("Cancel");
  expect(screen.getByText("Elsewhere")).toBeTruthy();
});

test("a build that is not there is told apart from one that is still read", async () => {
  show("own-abcdef");
  expect(
    await screen.findByText("This build is not one of yours, or it was deleted."),
  ).toBeTruthy();
});

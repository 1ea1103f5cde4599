// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, waitFor, within } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ownBuildFrom } from "../../../shared/builds/build";
import { buildCode } from "../../../shared/builds/build-code";
import { type BuildsSettings, DEFAULT_BUILDS, MAX_MINE } from "../../../shared/builds/settings";
import { BUILDS_CATALOG } from "../../../shared/catalog/builds-catalog";
import { startMainProcess } from "../../../tests/main-process";
import { bridge } from "../../bridge";
import { editPath, newBuildPath } from "../../builds/routes";
import { forgetChoices, startAnew } from "../../choices/use-kept-choice";
import { daevanionNow } from "../../daevanion/daevanion-store";
import { WaysBack } from "../../shell/WaysBack";
import { BuildsScreen } from "./BuildsScreen";
import { changeBuilds } from "./builds-store";
import { cardArtBox } from "./class-art";
import { unsavedBuildOf } from "./unsaved-builds";

// Each test gets a main process of its own; one that needs builds kept from the start calls
// `startMainProcess` again with them.
beforeEach(() => {
  forgetChoices();
  startMainProcess();
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

/**
 * Renders the screen at an address, with a second route outside the builds, so that a test can
 * leave the screen and come back. `path` reads the router's present location, so a redirect shows
 * in it.
 */
function show(path: string) {
  const routes = [
    { path: "/builds/*", element: <BuildsScreen /> },
    { path: "/timers", element: "Timers" },
  ];
  const router = createMemoryRouter(routes, { initialEntries: [path] });
  render(
    <>
      <RouterProvider router={router} />
      <WaysBack />
    </>,
  );
  return {
    go: (to: string) => act(() => router.navigate(to)),
    path: () => router.state.location.pathname,
  };
}

const button = (name: string | RegExp) => screen.findByRole("button", { name });
/**
 * Waits until the button is there, so each press also checks that exactly one button of that name
 * turns up.
 */
const press = async (name: string | RegExp) => fireEvent.click(await button(name));
const cardOf = (name: RegExp) =>
  screen.getByRole("button", { name }).closest("article") as HTMLElement;
const count = () => document.querySelector("output")?.textContent;

/**
 * The id gets the prefix that addresses use: `abc123` becomes `own-abc123`. A build that can't be
 * made fails here with its name, not later in some assertion.
 */
function ownBuild(classKey: string, id: string, name: string) {
  const build = ownBuildFrom({ classKey, id: `own-${id}`, name }, BUILDS_CATALOG);
  if (!build) throw new Error(`${name} is no build`);
  return build;
}
const keep = (build: ReturnType<typeof ownBuild>) =>
  act(() => changeBuilds({ mine: { save: build } }));

test("a build is not missed before the builds have been read", async () => {
  // The promise's `done` is put in here, so that the test decides when the read ends and can look
  // at the page before it.
  let answer = (_: BuildsSettings) => {};
  vi.spyOn(bridge, "getBuildSettings").mockReturnValue(
    new Promise(done => {
      answer = done;
    }),
  );
  show("/builds/gladiator/own-abc123");
  await screen.findByText("Reading the builds…");
  // The defaults hold no `own-abc123`, so only now may the page say that it is missing.
  await act(async () => answer(DEFAULT_BUILDS));
  expect(screen.getByText("This build is not in the list any more.")).toBeDefined();
});

// Each row has the address asked for, the one the router ends at and words found there. Only the
// unknown class `smith` is sent back to the grid; a build of another class or one that isn't kept
// leaves the address as it is and says so on the page.
test.each([
  ["/builds", "/builds", "Pick a class"],
  ["/builds/smith/top-gladiator", "/builds", "Pick a class"],
  ["/builds/elementalist", "/builds/elementalist", "All classes"],
  ["/builds/gladiator/top-gladiator/x", "/builds/gladiator/top-gladiator/x", "Top 151 Gladiators"],
  [
    "/builds/templar/top-gladiator",
    "/builds/templar/top-gladiator",
    "This build is not in the list any more.",
  ],
  ["/builds/gladiator/new", "/builds/gladiator/new", "A new Gladiator build"],
  [
    "/builds/gladiator/own-abc123/edit",
    "/builds/gladiator/own-abc123/edit",
    "This build is not one of yours, or it was deleted.",
  ],
])("%s leads to %s, which says: %s", async (from, to, words) => {
  const { path } = show(from);
  await screen.findByText(words);
  expect(path()).toBe(to);
});

test("what the program's end left of builds that were saved is no longer written on", async () => {
  const updatedAt = "2026-10-01T10:00:00.000Z";
  const build = { ...ownBuild("gladiator", "abc123", "Raid"), updatedAt };
  startMainProcess({ builds: { mine: [build] } });
  const { go } = show("/builds/gladiator");
  // A new build and the editing of a kept one have their drafts under different paths, so both go
  // through the same steps.
  const paths = [newBuildPath("gladiator"), editPath("gladiator", build.id)];
  for (const path of paths) {
    await go(path);
    fireEvent.change(await screen.findByLabelText(/^Name/), { target: { value: "Siege" } });
    // Read before the save, because this very draft is put back once the editor has been left.
    const written = unsavedBuildOf(path).now();
    await press(/^Save/);
    await go("/timers");
    // The browser had not yet written that it is done with.
    unsavedBuildOf(path).choose(written);
  }
  startAnew();
  await go("/builds/gladiator");
  // Both drafts were put back after their builds had been saved, so neither the new build's button
  // nor a card may offer them.
  expect((await button(/^New build/)).textContent).not.toContain("Not saved yet");
  expect(screen.queryByText("Go on editing")).toBeNull();

  // The counterpart: a draft that was never saved has to outlast the same steps. Without this,
  // throwing away all drafts would pass the checks above.
  await go(editPath("gladiator", build.id));
  fireEvent.change(await screen.findByLabelText(/^Name/), { target: { value: "Half" } });
  await go("/timers");
  startAnew();
  await go("/builds/gladiator");
  await button("Go on editing");
});

test("each page begins at its top, also one that was left further down", async () => {
  const { go } = show("/builds/gladiator");
  const pane = () => document.querySelector(".bl-body") as HTMLElement;
  await button(/^New build/);
  // From the class to a build, back to the class and up to the grid. The pane is moved to 300
  // before each step, so a position carried over would show, also on the class's page that was
  // itself left at 300.
  for (const path of ["/builds/gladiator/top-gladiator", "/builds/gladiator", "/builds"]) {
    pane().scrollTop = 300;
    fireEvent.scroll(pane());
    await go(path);
    expect(pane().scrollTop).toBe(0);
  }
  await screen.findByText("Pick a class");
});

test("a figure's body ends at the margin, what reaches out goes beyond it", () => {
  // A negative `right` puts the figure's edge 30 pixels past the margin.
  expect(cardArtBox("gladiator")).toEqual({ width: 226, height: 188, right: -30 });
});

test("a build from a code joins the list, and the one opened last leads the recent ones", async () => {
  // This can't be parsed as JSON. The page has to open all the same, and the recent ones then hold
  // just what is opened below.
  localStorage.setItem("corvanta.builds.recent", "{no list");
  const { go, path } = show("/builds/chanter");
  await press("Paste a code");
  // Looked up at each use, since the form is closed and opened again in between.
  const field = () => screen.getByRole("textbox", { name: "The build code" });
  const paste = (text: string) => fireEvent.change(field(), { target: { value: text } });
  // A ranger's code on the chanter's page: it is still there after reopening, the alert names its
  // class, and it can't be added.
  paste(buildCode(ownBuild("ranger", "ranger", "Drakes")));
  // Escape closes the form and keeps what it holds.
  fireEvent.keyDown(field(), { key: "Escape" });
  await press("Paste a code");
  expect(screen.getByRole("alert").textContent).toMatch(/^Made for Ranger/);
  expect((await button("Add to your builds")).hasAttribute("disabled")).toBe(true);
  // The code is found within other text, here with a word before it and a mark behind it.
  paste(`Look: ${buildCode(ownBuild("chanter", "chanter", "Marching songs"))} !`);
  await press("Add to your builds");
  expect(count()).toBe("2 builds");
  await press("Open it");
  await screen.findByText("Yours · from a code");

  // Opened after the pasted build, so it has to come before it under Recent.
  await go("/builds/chanter/top-chanter");
  await screen.findByText(/^Top \d+ Chanters/);
  await go("/builds/chanter");
  fireEvent.click(await screen.findByRole("radio", { name: "Recent" }));
  const names = [...document.querySelectorAll("article b, .bl-build-name")];
  expect(names.map(name => name.textContent)).toEqual(["Classic Chanter Build", "Marching songs"]);
  // The recent ones stand in the order of their opening, so Newest can't be picked meanwhile.
  expect(screen.getByRole("radio", { name: "Newest" }).hasAttribute("disabled")).toBe(true);

  // Another class's list opens as this one was left.
  fireEvent.click(screen.getByRole("radio", { name: "All" }));
  // Case doesn't count, and `yours` is no part of the name `Marching songs`: the search looks at
  // more than names.
  fireEvent.change(screen.getByRole("searchbox"), { target: { value: "SONGS yours" } });
  expect(count()).toBe("1 of 2 builds");
  // The search goes along to the cleric, where it finds nothing. The button for a new build is
  // gone too until the search is cleared.
  await go("/builds/cleric");
  await screen.findByText("No build matches this search");
  expect(screen.queryByRole("button", { name: /^New build/ })).toBeNull();
  await press("Clear the search");
  await button(/^New build/);
  expect(path()).toBe("/builds/cleric");
  // Even with Recent picked last, the page has to offer a new build after `startAnew`.
  fireEvent.click(screen.getByRole("radio", { name: "Recent" }));
  startAnew();
  await button(/^New build/);
});

test("a card opens its build, its tools don't", async () => {
  await keep(ownBuild("assassin", "assassin", "Night shift"));
  const { path } = show("/builds/assassin");
  // With the clipboard refusing, Share has to show the code in a field, from where it can be
  // copied by hand.
  vi.spyOn(navigator.clipboard, "writeText").mockRejectedValue(new Error("refused"));
  await press("Add Night shift to favourites");
  // The name is matched from its beginning, so the button that starts with `Add` is not taken for
  // the card.
  const card = within(cardOf(/^Night shift/));
  fireEvent.click(card.getByRole("button", { name: "Share" }));
  const code = await card.findByRole<HTMLInputElement>("textbox");
  expect(code.value).toMatch(/^VAEL2BUILD:/);
  // Like the other tools, the field lies inside the card. The address checked below shows that
  // none of these clicks opened the build.
  fireEvent.click(code);
  fireEvent.click(card.getByRole("button", { name: "Delete" }));
  fireEvent.click(card.getByRole("button", { name: "Keep" }));
  expect(path()).toBe("/builds/assassin");
  fireEvent.click(cardOf(/^Night shift/));
  // On the build's own page now. The first Delete only asks and Escape takes the question back; it
  // takes a second Delete and the confirmation to remove the build.
  await press("Delete");
  expect(path()).toBe("/builds/assassin/own-assassin");
  fireEvent.keyDown(document.activeElement as Element, { key: "Escape" });
  await press("Delete");
  await press("Delete it for good");
  // The page is left some time after the click, so the address is waited for.
  await waitFor(() => expect(path()).toBe("/builds/assassin"));
  const kept = await bridge.getBuildSettings();
  expect(kept.mine.filter(({ classKey }) => classKey === "assassin")).toEqual([]);
  // The build was made a favourite above, so deleting it has to take that mark along.
  expect(kept.favourites).toEqual([]);
});

test("nothing more can be added to a full list", async () => {
  // The list is filled with a ranger's builds while the page is the sorcerer's: the limit counts
  // the builds of all classes together.
  const mine = Array.from({ length: MAX_MINE }, (_, i) =>
    ownBuild("ranger", `many${10 + i}`, `Build ${i}`),
  );
  // Remembered so that the last step can put the list back as it was.
  const { mine: before } = await bridge.getBuildSettings();
  await act(() => changeBuilds({ mine }));
  const { path } = show("/builds/sorcerer");
  await press(/^New build/);
  // The button is there, but on a full list it leads nowhere.
  expect(path()).toBe("/builds/sorcerer");
  await press("Paste a code");
  const field = screen.getByRole("textbox", { name: "The build code" });
  const code = buildCode(ownBuild("sorcerer", "sorcerer", "One more"));
  fireEvent.change(field, { target: { value: code } });
  // The code is still read and its build named; only adding it is refused.
  expect(screen.getByText("One more")).toBeDefined();
  expect((await button("Add to your builds")).hasAttribute("disabled")).toBe(true);
  await act(() => changeBuilds({ mine: before }));
});

test("a board is tried on the user's own set, which is not replaced unasked", async () => {
  const { go, path } = show("/builds/templar/top-templar");
  // Reads the board from the store at each call, so it tells what is kept and not what the page
  // shows. Without a set or a board it is empty.
  const open = () => daevanionNow().classes.templar?.sets[0]?.boards[21] ?? [];
  await press("Try it");
  await screen.findByText(/^Copied from/);
  expect(path()).toBe("/builds/templar");
  const tried = open();
  expect(tried.length).toBeGreaterThan(1);
  // A change of single nodes is what the trial is for; a reset leaves it.
  fireEvent.click(document.querySelector(`[data-node="${tried.at(-1)}"]`) as HTMLElement);
  expect(screen.queryByText(/^Copied from/)).not.toBeNull();
  await press("Reset board");
  expect(screen.queryByText(/^Copied from/)).toBeNull();
  // Undo takes back the reset, not the trial. What returns is the tried board after the click
  // above, which took at least one node out, and from here on it counts as the user's own.
  await press("Undo");
  const mine = open();
  expect(mine.length).toBeLessThan(tried.length);

  await go("/builds/templar/top-templar");
  // The board now holds nodes of the user's own, so trying asks first. Keep mine ends the
  // question, and asking again still changes nothing: the board is replaced only by the button
  // that says how many nodes go.
  await press("Try it");
  await press("Keep mine");
  await press("Try it");
  expect(open()).toEqual(mine);
  await press(/^Replace your \d+ nodes\?/);
  await screen.findByText(/^Copied from/);
  expect(open()).toEqual(tried);
  // What it took the place of can come back, also after a reset of what was tried.
  await press("Reset board");
  // Brings back the board from before the trial, whereas Undo would only take back the reset.
  await press("Bring it back");
  expect(open()).toEqual(mine);

  await go("/builds/templar/top-templar");
  await press("Try it");
  await press(/^Replace your \d+ nodes\?/);
  // The build is on the board already, so its page offers to open it there instead of trying it
  // again.
  await press("Back to the build");
  await button("Open it on your board");
  await go("/builds/templar");
  await screen.findByText(/^The set/);
  // Coming here by the address alone, the page no longer says where the board was copied from, yet
  // the replaced one can still be brought back.
  expect(screen.queryByText(/^Copied from/)).toBeNull();
  // Bringing back can itself be undone and is then offered again. After the last step the user's
  // board is there and nothing is left to bring back.
  for (const step of ["Bring it back", "Undo", "Bring it back"]) await press(step);
  expect(open()).toEqual(mine);
  expect(screen.queryByRole("button", { name: "Bring it back" })).toBeNull();
});

test("where the stagger-only skill stands holds for every build", async () => {
  const { go } = show("/builds/gladiator/top-gladiator");
  const key8 = () =>
    screen.getByRole("img", { name: /^Key 8, its own skill/ }).getAttribute("aria-label");
  // Chosen once, on the gladiator's page. The elementalist's key 8 has to follow without being
  // asked there.
  fireEvent.click(await screen.findByRole("radio", { name: "At the bottom of key 8" }));
  expect(key8()).toContain("Sword Aura Rampage");
  await go("/builds/elementalist/top-elementalist");
  // The class whose key is `elementalist` is shown under the name Spiritmaster.
  await screen.findByText("Top 151 Spiritmasters");
  expect(key8()).toContain("Rapid Scattershot");
  // Changes the same key on the same page, which shows that the skill before it came from the
  // choice and not from the build.
  fireEvent.click(screen.getByRole("radio", { name: "By hand" }));
  expect(key8()).toContain("Jointstrike: Curse");
});

// @vitest-environment happy-dom
import { writeFileSync } from "node:fs";
import { join } from "node:path";
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { MemoryRouter } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type FightView, IDLE_METER_STATE } from "../../../shared/meter/types";
import { startMainProcess } from "../../../tests/main-process";
import { HALVARD, VESSINE, YSOLDE } from "../../../tools/recording/players";
import { MONSTERS } from "../../../tools/recording/story";
import { streamBytes } from "../../../tools/recording/stream-bytes";
import { Teller } from "../../../tools/recording/teller";
import { bridge } from "../../bridge";
import { afterFrame } from "../../moments/after-frame";
// Loaded before an open skill table asks for it: the test may be over by then.
import "../../skill-card/SkillFacts";
import { forgetChoices, startAnew } from "../../choices/use-kept-choice";
import { WaysBack } from "../../shell/WaysBack";
import { DpsMeterTab } from "./DpsMeterTab";
import { NAMES } from "./shown-names";

/** Fights that have ended, each in a zone of its own, with a member of the party and a stranger. */
function recording(fights: number): Uint8Array {
  // One Teller tells the whole recording, so the fights follow one another in a single stream that
  // is turned into bytes once, at the end.
  const teller = new Teller();
  for (let fight = 0; fight < fights; fight++) {
    // A transfer parts two fights, so none comes before the first: recording(2) enters, fights,
    // rests, transfers, then enters and fights again.
    if (fight > 0) teller.transfer();
    teller.enterZone(600001, [YSOLDE, VESSINE], [HALVARD]);
    // Takes one entry of MONSTERS for each fight, in order. The cast hides a missing entry from
    // the type check, so do not ask for more fights than the list has.
    teller.fightDown([teller.spawn(MONSTERS[fight] as number, 4_000_000)]);
    teller.rest();
  }
  return streamBytes(teller.beats);
}

// Choices are cleared in storage and in the module that keeps them, since the module is loaded
// once for all the tests here and a choice made in one would carry over into the next.
beforeEach(async () => {
  localStorage.clear();
  forgetChoices();
  await read(1);
});

/**
 * Starts a new main process, puts a recording in its user folder and has the meter read it to the
 * end. Each test begins with one ended fight; a test that calls this again goes on with the newer
 * process.
 */
async function read(fights: number) {
  const { desktop } = startMainProcess();
  const path = join(desktop.userFolder, "fight.bin");
  writeFileSync(path, recording(fights));
  // Sent before the file is opened, so that the speed is already set when reading starts.
  await bridge.controlMeter({ type: "speed", value: 0 });
  await bridge.controlMeter({ type: "open-file", path });
  // Tries again until the status is "done", and fails the test if that does not come in time.
  await vi.waitFor(async () => expect((await bridge.getMeter()).status).toBe("done"));
}
// The spies on the bridge must go as well: the next read waits on getMeter, and an answer left at
// "refused" would never become "done".
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

/**
 * The awaited act lets the answers asked for on mounting arrive, so a test can look for players
 * right after open().
 */
const open = () =>
  act(async () =>
    render(
      <MemoryRouter>
        <WaysBack />
        <DpsMeterTab />
      </MemoryRouter>,
    ),
  );
const press = (name: string) => act(async () => fireEvent.click(screen.getByLabelText(name)));

test("Ctrl+R resets at once, however long it is held; with Shift it is the page's", async () => {
  const control = vi.spyOn(bridge, "controlMeter");
  await open();
  screen.getByText("Vessine");
  const key = { key: "r", keyCode: 82, ctrlKey: true };
  // fireEvent gives false when a handler prevented the default. The plain press and the held
  // repeat are both kept from the page, the one with Shift is left to it.
  const isLeftToPage = [
    fireEvent.keyDown(window, key),
    fireEvent.keyDown(window, { ...key, repeat: true }),
    fireEvent.keyDown(window, { ...key, key: "R", shiftKey: true }),
  ];
  await act(async () => {});
  expect(isLeftToPage).toEqual([false, false, true]);
  // A single call proves that neither the repeat nor the press with Shift reset anything.
  expect(control.mock.calls).toEqual([[{ type: "reset" }]]);
  expect(screen.queryByText("Vessine")).toBeNull();
});

test("why the game can't be read stands there once, with and without players", async () => {
  const reason = "The packet reader's files are missing";
  const source = { ...IDLE_METER_STATE.source, label: reason };
  // The real state is fetched while the list is being built, before the first round replaces
  // getMeter.
  for (const before of [IDLE_METER_STATE, await bridge.getMeter()]) {
    vi.spyOn(bridge, "getMeter").mockResolvedValue({ ...before, status: "refused", source });
    await open();
    // getByText throws on a second match, which is how "once" is tested.
    const said = screen.getByText(reason);

    // Back word for word, it must be seen and heard as an answer.
    vi.spyOn(bridge, "controlMeter").mockResolvedValue(await bridge.getMeter());
    await act(async () => fireEvent.click(screen.getByText("Read the game")));
    // Compares the elements themselves, not their words: the same reason has to stand in a new
    // element.
    expect(screen.getByText(reason)).not.toBe(said);
    expect(screen.getByText(reason).closest("[role='status']")).not.toBeNull();
    cleanup();
  }
});

test("a party is told only while something is read", async () => {
  // Taken before getMeter is replaced, so the rounds differ in nothing but the status.
  const before = await bridge.getMeter();
  for (const status of ["reading", "waiting", "done"] as const) {
    vi.spyOn(bridge, "getMeter").mockResolvedValue({ ...before, status });
    await open();
    expect(screen.queryAllByText(/In a party of 2/)).toHaveLength(status === "reading" ? 1 : 0);
    cleanup();
  }
});

test("with names hidden no other player's name is left on the page", async () => {
  // Written before the page is rendered, so that names are masked from the first one shown.
  localStorage.setItem("corvanta.meter.names", "initials");
  const favourites = [{ name: "Vessine", groups: ["Legion"] }];
  await bridge.setMeterSettings({ groups: ["Legion"], favourites });
  await open();
  // "H…" is Hålvard under initials. The labels are masked too, so the button can only be found
  // this way.
  await press("Favourite H…");
  await press("Skills of H…");
  const kept = await bridge.getMeterSettings();
  // The settings hold the full name although the page was pressed under the masked one.
  expect(kept.favourites.map(({ name }) => name)).toEqual(["Vessine", "Hålvard"]);
  // innerHTML takes in titles and aria labels, where a name could stay behind unseen.
  expect(document.body.innerHTML).not.toMatch(/Vessine|Hålvard/);
  expect(document.body.textContent).toContain("Me");
});

test("a deleted group comes back with its members, and a removed player with his groups", async () => {
  // Her groups stand in the opposite order to the settings' own list, so an undo that brought them
  // back in another order would show.
  const favourites = [
    { name: "Vessine", groups: ["Raid", "Legion"] },
    { name: "Hålvard", groups: ["Raid"] },
  ];
  await bridge.setMeterSettings({ groups: ["Legion", "Raid"], favourites });
  await open();
  const takings = ["Delete the group Legion", "Remove Vessine from favourites"];
  // Whichever went first, and whichever comes back first.
  for (const first of [0, 1, 0, 1]) {
    for (const taking of takings) await press(taking);
    // This pair in this order occurs only in Vessine's entry, so it is gone once both takings are
    // done.
    expect(JSON.stringify(await bridge.getMeterSettings())).not.toContain('"Raid","Legion"');
    // Two undos are offered at first, and `first` picks one. After that a single one is left, at
    // 0.
    for (const at of [first, 0]) {
      await act(async () => fireEvent.click(screen.getAllByText("Undo")[at] as HTMLElement));
    }
    // Turned round after the second round, so the four rounds cover both orders of taking with
    // both orders of undoing.
    if (first === 1) takings.reverse();
    expect(await bridge.getMeterSettings()).toMatchObject({
      groups: ["Legion", "Raid"],
      favourites,
    });
  }
  await press("Remove Vessine from favourites");
  act(() => NAMES.choose("initials"));
  // The notice names her in full, so it has to go when names become hidden.
  expect(screen.queryByText(/^Vessine is no favourite/)).toBeNull();
});

test("a new start shows the numbers since the reset", async () => {
  const isSinceReset = () => screen.getByText("Since reset").getAttribute("aria-checked");
  await open();
  await act(async () => fireEvent.click(screen.getByText("This fight")));
  expect(isSinceReset()).toBe("false");
  await act(async () => startAnew());
  expect(isSinceReset()).toBe("true");
});

test("a past fight that is deleted gives way to the numbers since the reset", async () => {
  await open();
  const fight = screen.getByTitle(/^Show /);
  await act(async () => fireEvent.click(fight));
  expect(screen.queryByLabelText("Whose numbers")).toBeNull();
  // Two tries at one boss have the same name.
  const facts = screen.getAllByText(/^\d+s · \d\.\d\dM · \dp · just now$/);
  // The chosen fight stands in the header and in the list of past fights, in that order on the
  // page.
  expect(facts.map(it => it.closest("header") !== null)).toEqual([true, false]);
  await act(async () => fireEvent.click(screen.getByTitle("Delete")));
  expect((await bridge.getMeter()).history).toEqual([]);
  expect(screen.getByText("Since reset").getAttribute("aria-checked")).toBe("true");
});

test("a skill table stays with its player, whose id is another in each fight", async () => {
  await read(2);
  const { session, history } = await bridge.getMeter();
  const idIn = ({ players }: FightView) => players.find(row => row.name === "Vessine")?.entity;
  // The ground for this test: with differing ids, a table remembered by id would close when the
  // fight changes.
  expect(idIn(history[1] as FightView)).not.toBe(idIn(session));

  await open();
  const shown = () => screen.getAllByRole("table").map(table => table.getAttribute("aria-label"));
  await press("Skills of Vessine");
  const before = shown();
  expect(before).toContain("Skills of Vessine");
  for (const fight of screen.getAllByTitle(/^Show /)) {
    await act(async () => fireEvent.click(fight));
    // The page lists the players of a picked fight a moment after the press, so the tables are
    // compared only after a frame.
    await act(() => new Promise<void>(afterFrame));
    expect(shown()).toEqual(before);
  }
});

test("each skill table has its own order, and begins with the highest damage", async () => {
  await open();
  // Only the sorted column's head has aria-sort, so this gives one entry for each open table.
  const orders = () =>
    screen
      .getAllByRole("columnheader")
      .filter(head => head.hasAttribute("aria-sort"))
      .map(head => `${head.textContent} ${head.getAttribute("aria-sort")}`);
  await press("Skills of Vessine");
  await act(async () => fireEvent.click(screen.getByText("Hits")));
  expect(orders()).toEqual(["Hits descending"]);
  await press("Skills of Hålvard");
  expect(orders().toSorted()).toEqual(["Damage descending", "Hits descending"]);
  // Found by its role, since the open table has the same label and a search by label alone would
  // find two.
  const chevron = screen.getByRole("button", { name: "Skills of Vessine" });
  for (const _ of ["closes", "opens"]) await act(async () => fireEvent.click(chevron));
  // Closing a table forgets its order: Vessine's goes from Hits back to Damage.
  expect(orders()).toEqual(["Damage descending", "Damage descending"]);
});

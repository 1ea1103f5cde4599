// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, within } from "@testing-library/react";
import { flushSync } from "react-dom";
import { createMemoryRouter, type InitialEntry, RouterProvider } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import altgard from "#data/map/rows/altgard.json";
import verteron from "#data/map/rows/verteron.json";
import { CH } from "../../../shared/channels";
import { readChecklistSettings } from "../../../shared/checklist/settings";
import type { MapKind } from "../../../shared/map/kinds";
import { LAYERS } from "../../../shared/map/layers";
import { pinCode } from "../../../shared/map/pin-code";
import type { MapRow, ZoneRows } from "../../../shared/map/rows";
import { type MapSettings, readMapSettings } from "../../../shared/map/settings";
import { startMainProcess } from "../../../tests/main-process";
import { bridge } from "../../bridge";
import { forgetChoices, startAnew } from "../../choices/use-kept-choice";
import { forgetRecords } from "../../records/optimistic-store";
import { WaysBack } from "../../shell/WaysBack";
import { MapPage } from "./MapPage";
import { mapNow } from "./map-store";
import { PIN_WORDS, removePin } from "./own-pins";

/**
 * Done marks are kept under server and name joined by a colon; this is the key of the one
 * character that `checklistOf("Ysolde")` makes.
 */
const YSOLDE = "1302:Ysolde";
const checklistOf = (name: string, servers = [1302]) => ({
  characters: servers.map(server => ({ name, server })),
});
/**
 * Set by `openMap`, so `kept()` works only after that call.
 */
let main: ReturnType<typeof startMainProcess>;
/** The settings as the main process keeps them. */
const kept = () => readMapSettings(main.kept().map, LAYERS);

beforeEach(() => {
  // A map without a size draws no markers.
  vi.spyOn(HTMLElement.prototype, "clientWidth", "get").mockReturnValue(1200);
  vi.spyOn(HTMLElement.prototype, "clientHeight", "get").mockReturnValue(800);
});
// The page is unmounted before the stores are emptied, so no mounted component is left to react to
// that. `restoreAllMocks` also gives back the real size getters that `beforeEach` replaced.
afterEach(() => {
  cleanup();
  forgetChoices();
  forgetRecords();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Starts a main process with the given settings, renders the page and resolves once the map can be
 * used. The router begins at the last entry, so `/map/poeta` lies one step behind the tested
 * address, and a test can go back to see whether an entry was replaced or added.
 */
async function openMap(
  address: InitialEntry,
  map: Partial<MapSettings> = {},
  checklist: object = checklistOf("Ysolde"),
) {
  main = startMainProcess({ map, checklist });
  const routes = [
    { path: "/map/*", element: <MapPage /> },
    { path: "/notes", element: null },
  ];
  const router = createMemoryRouter(routes, { initialEntries: ["/map/poeta", address] });
  render(
    <>
      <WaysBack />
      <RouterProvider router={router} />
    </>,
  );
  // Before the settings have come, a press would write over what they hold.
  expect(screen.queryAllByRole("button")).toEqual([]);
  // The zoom group comes with the loaded map, so a test may press buttons from here on.
  await screen.findByRole("group", { name: "Zoom" });
  return router;
}

/**
 * Takes the first row of the kind. The cast hides the undefined that a kind without rows would
 * give, so ask only for a kind that the zone's data has.
 */
const rowOf = (zone: unknown, kind: MapKind) =>
  (zone as ZoneRows).rows.find(row => row.kind === kind) as MapRow;
const isOn = (button: HTMLElement) => button.getAttribute("aria-pressed") === "true";
/**
 * Looks the dialog up anew at each call and throws if there is none, so a bare `card()` is itself
 * a check that the card is open.
 */
const card = () => within(screen.getByRole("dialog", { name: "Pin card" }));
const markerOf = (id: string) => document.querySelector(`[data-id="${id}"]`);
const field = () => screen.getByRole("combobox", { name: "Search the map" });

test("a bare address comes to name the saved zone, and a named zone is saved", async () => {
  const router = await openMap("/map", { zone: "altgard" });
  await vi.waitFor(() => expect(router.state.location.pathname).toBe("/map/altgard"));
  fireEvent.click(screen.getByRole("combobox", { name: "Zone" }));
  fireEvent.click(screen.getByRole("option", { name: "Ishalgen" }));
  await vi.waitFor(() => expect(kept().zone).toBe("ishalgen"));
  // The bare address was replaced, the other zone is a step of its own.
  await act(() => router.navigate(-2));
  // The entries are poeta, altgard and ishalgen by now. Two steps back reach poeta only because
  // altgard took the place of the bare address; had it been pushed, they would end on `/map`.
  expect(router.state.location.pathname).toBe("/map/poeta");
});

test("a link finds its marker in another zone, and shows it though its layer is hidden", async () => {
  const trace = rowOf(altgard, "trace");
  // The address names a row and no zone, so the path checked below has to be worked out from the
  // row.
  const router = await openMap(`/map?row=${encodeURIComponent(trace.id)}`, { shown: [] });
  await screen.findByRole("dialog", { name: "Pin card" });
  expect(router.state.location.pathname).toBe("/map/altgard");
  expect(card().getByRole("heading").textContent).toMatch(/^Empyrean trace/);
  screen.getByText("The place");
  await vi.waitFor(() => expect(markerOf(trace.id)?.className).toContain("goal"));
  fireEvent.click(screen.getByRole("button", { name: "Clear" }));
  expect(screen.queryByText("The place")).toBeNull();
});

test("the rifts of another one's checklist open in his land", async () => {
  const ofRace = (race: string, name: string, server: number) => ({
    name,
    server,
    official: {
      ...{ characterId: "1", region: "eu", portrait: null, race, serverName: null },
      ...{ className: null, level: null, itemLevel: null, matchedAt: 1 },
    },
  });
  const characters = [ofRace("elyos", "Ysolde", 1302), ofRace("asmodian", "Odrin", 2302)];
  // The saved zone is verteron and the Checklist shows Ysolde, an elyos. Only the character in the
  // link's state can lead to altgard; the same link without that state, further down, goes to
  // verteron.
  const link = { pathname: "/map", search: "?kind=rift", state: { character: "2302:Odrin" } };
  const router = await openMap(link, { zone: "verteron" }, { characters, shown: YSOLDE });
  await vi.waitFor(() => expect(router.state.location.pathname).toBe("/map/altgard"));
  await act(() => router.navigate("/map?kind=rift"));
  await vi.waitFor(() => expect(router.state.location.pathname).toBe("/map/verteron"));
});

const layer = (name: RegExp) => screen.getByRole("button", { name });

test("a link's kinds show until the player's own layers do, also after a look at another tab", async () => {
  const router = await openMap("/map?kind=fieldBoss", { shown: ["village"] });
  await screen.findByText("Showing only");
  // The page unmounts here and mounts again under an address without kinds, so they have to
  // outlive the component.
  await act(() => router.navigate("/notes"));
  await act(() => router.navigate("/map"));
  await screen.findByText("Showing only");
  await vi.waitFor(() => expect(isOn(layer(/^Villages/))).toBe(false));
  fireEvent.click(layer(/^Show my layers/));
  await vi.waitFor(() => expect(isOn(layer(/^Villages/))).toBe(true));
  // The link's fieldBoss has left no trace in the saved layers.
  expect(kept().shown).toEqual(["village"]);
});

test("a preset shows its own layers in the place of a link's", async () => {
  await openMap("/map?kind=fieldBoss");
  await screen.findByText("Showing only");
  fireEvent.click(screen.getByRole("button", { name: "Cube hunt" }));
  // Checked without waiting: the notice has to be gone as soon as the click is handled.
  expect(screen.queryByText("Showing only")).toBeNull();
  await vi.waitFor(() =>
    expect(isOn(screen.getByRole("button", { name: /^Hidden cubes/ }))).toBe(true),
  );
});

// In the second case the panel is folded. The page then hands the link to the notes on the map as
// well, so the words can stand there.
test.each([
  ["seal,stronghold", "Sealed dungeons and Strongholds", {}],
  ["rift", "Spacetime rifts", { panelFolded: true }],
])("a link of %s shows only %s, and says so", async (kinds, words, settings) => {
  await openMap(`/map/verteron?kind=${kinds}`, settings);
  await screen.findByText(words, { selector: "b" });
});

test("what is pressed beside a link's kinds ends it, and all that shows by then is kept", async () => {
  await openMap("/map?kind=fieldBoss", { shown: ["village"] });
  await screen.findByText("Showing only");
  const kibelisks = await screen.findByRole("button", { name: /^Kibelisks/ });
  const bosses = screen.getByRole("button", { name: "Hide bosses" });
  // What follows a press later waits until the act ends: neither takes the other back.
  act(() => {
    for (const pressed of [kibelisks, bosses]) flushSync(() => pressed.click());
  });
  expect(screen.queryByText("Showing only")).toBeNull();
  // The link's fieldBoss is what showed at first, the first press adds kibelisk, and the second
  // takes the bosses out. The saved village is not in the result, because what showed under the
  // link takes the place of the saved layers.
  await vi.waitFor(() => expect(kept().shown).toEqual(["kibelisk"]));
});

test("an eye hides what shows of its group, and then shows all of it", async () => {
  await openMap("/map/verteron", { shown: ["village", "elite"] });
  fireEvent.click(await screen.findByRole("button", { name: "Hide bosses" }));
  // `mapNow` reads the page's own record, which holds a press at once. `kept()` has it only when
  // it has reached the main process, which is why other tests wait for that one.
  expect(mapNow().shown).toEqual(["village"]);
  fireEvent.click(await screen.findByRole("button", { name: "Show bosses" }));
  // Only elite had shown of this group. The eye does not go back to that state but turns on all
  // three of the group's layers.
  expect(mapNow().shown).toEqual(["village", "fieldBoss", "abyssBoss", "elite"]);
});

test("a new pin shows though its layer was hidden", async () => {
  await openMap("/map/verteron", { shown: ["village"] });
  // The point is the middle of the 1200 by 800 that `beforeEach` gives the map.
  fireEvent.contextMenu(screen.getByRole("application"), { clientX: 600, clientY: 400 });
  fireEvent.click(await screen.findByRole("menuitem", { name: "Add a pin here" }));
  // The pin layer joins the layers that showed, and does not replace them.
  await vi.waitFor(() => expect(kept().shown).toEqual(["village", "pin"]));
});

test("a link that comes back before the map has drawn its address is followed again", async () => {
  const router = await openMap("/map/verteron");
  const link = "/map/verteron?kind=fieldBoss";
  // The page drops the search from the address once it has taken up a link. The subscriber sends
  // the same link again at that very moment, before React has drawn the address without it. It has
  // to stop itself first, or each dropped search would bring yet another link.
  const stop = router.subscribe(({ location }) => {
    if (location.search) return;
    stop();
    void router.navigate(link);
  });
  await act(() => router.navigate(link));
  await screen.findByText("Showing only");
  // A second link that was not taken up would still stand here as `?kind=fieldBoss`.
  expect(router.state.location.search).toBe("");
});

test("the keyboard alone finds a boss in another zone, and closes one thing at a time", async () => {
  const boss = rowOf(altgard, "fieldBoss");
  const router = await openMap("/map/verteron", { shown: [] });
  fireEvent.change(field(), { target: { value: boss.name } });
  await screen.findByRole("option", { name: new RegExp(boss.name as string) });
  // No arrow key comes before, so Enter has to take a hit by itself.
  fireEvent.keyDown(field(), { key: "Enter" });
  await screen.findByRole("dialog", { name: "Pin card" });
  expect(router.state.location.pathname).toBe("/map/altgard");
  // `shown` started out empty, so it was the choice of the hit that turned on the layer and saved
  // it.
  await vi.waitFor(() => expect(kept().shown).toEqual(["fieldBoss"]));

  // All of it is still there after a look at another tab.
  await act(() => router.navigate("/notes"));
  await act(() => router.navigate("/map"));
  expect(field()).toHaveProperty("value", boss.name);
  await screen.findByRole("dialog", { name: "Pin card" });

  // The first Escape only empties the field, and the bare `card()` proves that the card is still
  // open. The second one, with nothing left to clear, closes it.
  fireEvent.keyDown(field(), { key: "Escape" });
  expect(field()).toHaveProperty("value", "");
  card();
  fireEvent.keyDown(field(), { key: "Escape" });
  expect(screen.queryByRole("dialog")).toBeNull();
});

test("a shared spot becomes a pin: its last words are kept, and only Undo brings it back", async () => {
  const router = await openMap("/map/verteron");
  const code = pinCode({ zone: "poeta", x: 900, y: 1200, label: "Meet here" });
  // The code is found within a longer message, and it carries its own zone: the spot is in poeta
  // while the page shows verteron.
  fireEvent.change(field(), { target: { value: `Come! ${code}` } });
  fireEvent.click(await screen.findByRole("option", { name: /Meet here/ }));
  await screen.findByRole("dialog", { name: "Pin card" });
  // Opening a shared spot saves nothing. It becomes a pin only through the button on its card.
  expect(kept().pins).toEqual([]);

  // Until then it goes with the page, and the search still leads there.
  await act(() => router.navigate("/notes"));
  await act(() => router.navigate("/map"));
  // The spot lives in the state of the page, which went with the other tab. The text of the search
  // did not, so the option can be clicked again with nothing typed.
  await vi.waitFor(() => expect(markerOf("spot")).toBeNull());
  fireEvent.click(await screen.findByRole("option", { name: /Meet here/ }));
  await screen.findByRole("dialog", { name: "Pin card" });

  // Of a double click, the second one lands on what stands there by then.
  fireEvent.click(card().getByRole("button", { name: "Add to my pins" }), { detail: 1 });
  // `detail` is the browser's count of clicks in a row. If this one counted as a press of its own,
  // the pin just added would be gone, and the field for its words with it.
  fireEvent.click(card().getByRole("button", { name: "Remove" }), { detail: 2 });
  // Blanks at the ends are dropped and those between words shrink to one, so `At nine` is what is
  // kept.
  fireEvent.change(card().getByLabelText("Words"), { target: { value: "  At   nine " } });
  fireEvent.click(card().getByRole("button", { name: "Close" }));
  await vi.waitFor(() =>
    expect(kept().pins).toMatchObject([{ zone: "poeta", x: 900, y: 1200, label: "At nine" }]),
  );

  fireEvent.change(field(), { target: { value: "at nine" } });
  fireEvent.click(await screen.findByRole("option", { name: /At nine/ }));
  await screen.findByRole("dialog", { name: "Pin card" });
  // These words are not saved yet when Remove is pressed. They must not write the pin back, and
  // Undo returns the label that was kept before, `At nine`.
  fireEvent.change(card().getByLabelText("Words"), { target: { value: "At ten" } });
  fireEvent.click(card().getByRole("button", { name: "Remove" }));
  // The empty act lets waiting promises and effects run, so a late write of the typed words would
  // show in the next check.
  await act(async () => {});
  expect(kept().pins).toEqual([]);
  fireEvent.click(screen.getByRole("button", { name: "Undo" }));
  await vi.waitFor(() => expect(kept().pins).toMatchObject([{ x: 900, label: "At nine" }]));
});

test("words that were typed as the page went stand on their pin at the next start", async () => {
  const pin = { id: "pin-0123abcd", zone: "verteron", x: 900, y: 1200, label: "", at: 0 } as const;
  // The draft is put in place before there is a page; nothing is typed in this test. The page
  // joins it to its pin when the settings are ready.
  PIN_WORDS.choose({ id: pin.id, words: "Camp " });
  startAnew();
  await openMap("/map/verteron", { pins: [{ ...pin, at: Date.UTC(2027, 0) }] });
  await vi.waitFor(() => expect(kept().pins).toMatchObject([{ label: "Camp" }]));
  // A draft left behind would be put on the pin once more at a later start.
  await vi.waitFor(() => expect(localStorage.getItem("corvanta.draft.pin")).toBeNull());
});

test("Escape clears the name of a preset", async () => {
  await openMap("/map/verteron");
  // Looked up at each use, since closing and opening may put another element in its place.
  const nameField = () => screen.getByLabelText("The preset's name");
  const open = () => fireEvent.click(screen.getByRole("button", { name: "Save as preset" }));
  open();
  fireEvent.change(nameField(), { target: { value: "Evening" } });
  fireEvent.keyDown(nameField(), { key: "Escape" });
  open();
  expect(nameField()).toHaveProperty("value", "");
});

test("pins that were removed in a row all come back, at their places", async () => {
  // The three pins share place, words and time, so only their ids and their order tell them apart.
  // The last check would fail if Undo put a pin back at the end of the list.
  const pins = ["1", "2", "3"].map(digit => {
    const id = `pin-${digit.repeat(8)}`;
    return { id, zone: "verteron", x: 900, y: 1200, label: "", at: Date.UTC(2027, 0) } as const;
  });
  await openMap("/map/verteron", { pins });
  await vi.waitFor(() => expect(mapNow().pins).toEqual(pins));
  act(() => pins.slice(0, 2).forEach(({ id }) => void removePin(id)));
  // Both pins go in one act, so two messages stand at once, each with an Undo of its own. The
  // first press leaves one message, and the second round uses that.
  for (const left of [2, 1]) {
    expect(screen.getAllByText("Pin in Verteron removed")).toHaveLength(left);
    fireEvent.click(screen.getAllByRole("button", { name: "Undo" })[0] as HTMLElement);
  }
  await vi.waitFor(() => expect(kept().pins).toEqual(pins));
});

test("a marker is marked done for the character, and back", async () => {
  const seal = rowOf(verteron, "seal");
  await openMap(`/map/verteron?row=${seal.id}`);
  await screen.findByRole("dialog", { name: "Pin card" });
  fireEvent.click(card().getByRole("button", { name: "Mark cleared" }));
  card().getByText("Cleared just now by Ysolde");
  await vi.waitFor(() => expect(Object.keys(kept().done[YSOLDE] ?? {})).toEqual([seal.id]));
  fireEvent.click(card().getByRole("button", { name: "Cleared · Undo" }));
  // With the last mark taken back, no empty entry for the character remains either.
  await vi.waitFor(() => expect(kept().done).toEqual({}));
});

test("marks are for whom the player chose, else for who is played, else for whom the Checklist shows", async () => {
  const characters = ["Ysolde", "Odrin", "Caldis"].map(name => ({ name, server: 1302 }));
  await openMap("/map/verteron", {}, { characters, shown: "1302:Odrin" });
  const whose = await screen.findByRole("combobox", { name: /done marks/ });
  const is = (name: string) => vi.waitFor(() => expect(whose.textContent).toContain(name));
  await is("Odrin");
  const settings = readChecklistSettings({ characters, shown: "1302:Odrin" }, []);
  // Sends what the main process pushes when somebody is played: `you` changes while the settings
  // stay the same, so the Checklist shows Odrin throughout.
  const play = (name: string) =>
    act(() => main.window.send(CH.checklistPush, { settings, you: { name, server: 1302 } }));
  play("Caldis");
  await is("Caldis");
  fireEvent.click(whose);
  fireEvent.click(screen.getByRole("option", { name: /Ysolde/ }));
  // Odrin is now both played and shown by the Checklist, so Ysolde can stay only through the
  // player's own choice.
  play("Odrin");
  await is("Ysolde");
});

test("characters of one name are told apart by their servers", async () => {
  await openMap("/map/verteron", {}, checklistOf("Ysolde", [1302, 1305]));
  fireEvent.click(await screen.findByRole("combobox", { name: /done marks/ }));
  const options = screen.getAllByRole("option").map(option => option.textContent);
  expect(options).toEqual(["Ysolde · Server 1302 (EU)", "Ysolde · Server 1305 (EU)"]);
});

test("a character whose name the game corrects keeps its marks", async () => {
  const marks = { [rowOf(verteron, "seal").id]: Date.now() };
  await openMap("/map/verteron", { done: { [YSOLDE]: marks } });
  const seals = () => screen.getByText("Seals").textContent;
  // `textContent` joins the label and the count, so `Seals1/` means one seal done. The total
  // behind the slash is left open, as it depends on the zone's data.
  await vi.waitFor(() => expect(seals()).toMatch(/^Seals1\//));
  // The main process has moved them already.
  await bridge.setMap({ forget: [YSOLDE], done: { "1302:YSolde": marks } });
  const settings = readChecklistSettings(checklistOf("YSolde"), []);
  // Only this push tells the page of the new name, which differs from the old one by a single
  // capital. The old key was forgotten in the call above, so the count must now come from the
  // marks under the new key.
  act(() => main.window.send(CH.checklistPush, { settings, you: null }));
  await vi.waitFor(() => expect(seals()).toMatch(/^Seals1\//));
});

test.each([
  [" everything ", "That name is taken."],
  ["  ", "Name it first."],
])("a preset called %j is refused: %s", async (name, refusal) => {
  // No presets are saved here, so the taken name belongs to one that the page brings along, and
  // the blanks around it do not make it a new name.
  await openMap("/map/verteron");
  fireEvent.click(screen.getByRole("button", { name: "Save as preset" }));
  const nameField = screen.getByRole("textbox", { name: "The preset's name" });
  fireEvent.change(nameField, { target: { value: name } });
  fireEvent.submit(nameField);
  expect(screen.getByRole("alert").textContent).toBe(refusal);
  expect(kept().presets).toEqual([]);
});

test("the menu of a spot closes when the keyboard goes on in the search", async () => {
  await openMap("/map/verteron");
  fireEvent.contextMenu(screen.getByRole("application"), { clientX: 600, clientY: 400 });
  await screen.findByRole("menu");
  // Focus alone has to close the menu, with no Escape and no press outside it. Moving it within
  // `act` lets the check follow at once.
  act(() => field().focus());
  expect(screen.queryByRole("menu")).toBeNull();
});

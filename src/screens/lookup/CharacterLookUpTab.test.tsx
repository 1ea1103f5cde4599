// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, within } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, beforeAll, beforeEach, expect, type MockInstance, test, vi } from "vitest";
import type { Answer, SearchQuery, SearchResult, SearchRow } from "../../../shared/lookup/types";
import { startMainProcess } from "../../../tests/main-process";
import { bridge } from "../../bridge";
import { forgetChoices, startAnew } from "../../choices/use-kept-choice";
import { CharacterLookUpTab } from "./CharacterLookUpTab";
import { TYPED_SEARCH } from "./kept-search";
import { PROFILE_PAGE } from "./profile-page";
import { characterNamed } from "./test-characters";

const found = (name: string, change: Partial<SearchRow> = {}): SearchRow => ({
  ...{ region: "eu", serverId: 1301, characterId: `id-of-${name}`, name, level: 45 },
  ...{ className: "Cleric", race: "elyos", serverName: "Nerivane", portrait: null, ...change },
});

let pages: number;
/** Answers wait here while a test holds them back. */
let held: (() => void)[] | null;
const answered = <T,>(data: T): Promise<Answer<T>> =>
  new Promise(done => {
    const answer = () => done({ ok: true, at: 0, data });
    if (held) held.push(answer);
    else answer();
  });

let search: MockInstance<typeof bridge.searchCharacters>;
let read: MockInstance<typeof bridge.getCharacter>;
let find: MockInstance<typeof bridge.findPlayer>;

beforeAll(() => PROFILE_PAGE.load());
beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  forgetChoices();
  pages = 1;
  held = null;

  const missed = { lastPlayed: 1, missedAt: Date.now() };
  const official = { ...found("Ysolde"), itemLevel: null, matchedAt: Date.now() };
  const characters = [
    { name: "Ysolde", server: 1301, lastPlayed: 1, official },
    { name: "Odrin", server: 1302, ...missed },
    { name: "Fen", server: 1005, ...missed },
    { name: "Wrenna", server: 1302, missedAt: Date.now() },
  ];
  startMainProcess({ checklist: { characters } });
  // The official site is played.
  search = vi.spyOn(bridge, "searchCharacters");
  read = vi.spyOn(bridge, "getCharacter");
  find = vi.spyOn(bridge, "findPlayer");
  search.mockImplementation(({ keyword, page }: SearchQuery) =>
    answered<SearchResult>({
      rows: [found(`${keyword}a`), found(`${keyword}o`)],
      total: 40,
      page,
      pages,
    }),
  );
  read.mockImplementation(ref => answered(characterNamed((ref as SearchRow).name, ref)));
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const wait = (ms = 0) => act(() => vi.advanceTimersByTimeAsync(ms));

async function open(state?: object) {
  const routes = [{ path: "/lookup", element: <CharacterLookUpTab /> }];
  const initialEntries = [{ pathname: "/lookup", state }];
  const router = createMemoryRouter(routes, { initialEntries });
  render(<RouterProvider router={router} />);
  // The first region comes before all else.
  await wait();
  await wait();
  return router;
}

const field = () => screen.getByLabelText("Character name");
const type = (value: string) => fireEvent.change(field(), { target: { value } });
const haveNerivane = () =>
  vi
    .spyOn(bridge, "getGameInfo")
    .mockImplementation(region =>
      answered({ region, servers: [{ id: 1301, name: "Nerivane", race: "elyos" }], classes: {} }),
    );
async function choose(list: string, option: string) {
  fireEvent.click(screen.getByRole("combobox", { name: list }));
  fireEvent.click(screen.getByRole("option", { name: option }));
  await wait();
}
const people = (list: string) =>
  within(screen.getByRole("region", { name: list }))
    .queryAllByRole("button", { pressed: undefined })
    .flatMap(button => button.querySelector("b")?.textContent ?? []);
const shown = () => screen.queryByRole("heading", { level: 1 })?.textContent;
async function pick(name: string) {
  fireEvent.click(screen.getAllByText(name)[0] as HTMLElement);
  await wait();
}

test("a pause in typing searches, Enter searches at once, and only the newest answer shows", async () => {
  await open();
  type(" M");
  expect(screen.queryByText("Recent")).not.toBeNull();
  type(" Mi");
  await wait(349);
  type(" [Mir] ");
  await wait(349);
  expect(search).not.toHaveBeenCalled();
  expect(screen.getByRole("status").textContent).toBe("Searching");
  held = [];
  await wait(1);
  expect(search.mock.calls).toEqual([[{ region: "eu", serverId: null, keyword: "Mir", page: 1 }]]);

  type("Ad");
  fireEvent.submit(screen.getByRole("search"));
  await wait();
  expect(search).toHaveBeenCalledTimes(2);
  const [older, newer] = held;
  newer?.();
  await wait();
  older?.();
  await wait(1000);
  expect(people("Results")).toEqual(["Ada", "Ado"]);
  expect(search).toHaveBeenCalledTimes(2);

  fireEvent.submit(screen.getByRole("search"));
  await wait();
  expect(search).toHaveBeenCalledTimes(3);
});

test("on a slow line the keys mean the people who are still to come", async () => {
  await open();
  type("Mir");
  await wait(350);
  held = [];
  type("Ad");
  field().focus();
  const press = (key: string) => fireEvent.keyDown(field(), { key });
  expect(press("Enter")).toBe(true);
  fireEvent.submit(screen.getByRole("search"));
  for (const key of ["ArrowDown", "ArrowDown", "Enter"]) expect(press(key)).toBe(false);
  await wait();
  expect(read).not.toHaveBeenCalled();
  const [late] = held;
  held = null;
  late?.();
  await wait();
  await wait();
  expect(shown()).toBe("AdoEU");
  expect(document.activeElement?.textContent).toContain("Ado");
});

test("a name that one server doesn't have can be looked for on all of them", async () => {
  search.mockImplementation(({ serverId, page }) =>
    answered({ rows: serverId ? [] : [found("Mira")], total: 0, page, pages }),
  );
  TYPED_SEARCH.choose({ text: "Mir", serverId: 1301, page: 1 });
  await open();
  expect(screen.getByRole("status").textContent).toBe("No character by that name on this server.");
  fireEvent.click(screen.getByRole("button", { name: "Search all servers" }));
  await wait(350);
  expect(people("Results")).toEqual(["Mira"]);
});

test("the first region is the Timers tab's, and stays until the player chooses another", async () => {
  const region = () => screen.getByRole("combobox", { name: "Region" }).textContent;
  await open();
  expect(region()).toBe("Europe");
  await bridge.setTimerSettings({ region: "la" });
  cleanup();
  startAnew();
  await open();
  expect(region()).toBe("Europe");
});

test("another region is searched on every server, and so is the same one after a new start", async () => {
  haveNerivane();
  const server = () => screen.getByRole("combobox", { name: "Server" }).textContent;
  await open();
  await choose("Server", "Nerivane");
  await choose("Region", "Asia");
  expect(server()).toBe("All servers");
  await wait();
  await choose("Server", "Nerivane");
  cleanup();
  await open();
  expect(server()).toBe("Nerivane");
  cleanup();
  startAnew();
  await open();
  type("Mir");
  await wait(350);
  const query = { region: "as", serverId: null, keyword: "Mir", page: 1 };
  expect(search.mock.calls).toEqual([[query]]);
});

test("pages end where the site is asked no further", async () => {
  pages = 900;
  TYPED_SEARCH.choose({ text: "Mir", serverId: null, page: 499 });
  await open();
  expect(screen.getByRole("navigation").textContent).toContain("Page 499 of 900");
  const next = screen.getByText("Next");
  for (let click = 0; click < 2; click++) {
    fireEvent.click(next);
    await wait(350);
    expect(screen.getByRole("navigation").textContent).toContain("Page 500 of 900");
  }
  expect(next.getAttribute("aria-disabled")).toBe("true");
});

test("characters that were opened are kept, the last one first", async () => {
  const names = ["Ada", "Bo", "Cy", "Di", "Ed", "Flo", "Gus", "Hal", "Ivy"];
  const router = await open({ pick: found("Ada") });
  for (const name of names.slice(1)) {
    await act(() => router.navigate("/lookup", { state: { pick: found(name) } }));
    await wait();
    expect(shown()).toBe(`${name}EU`);
  }
  expect(people("Recent")).toEqual(["Ivy", "Hal", "Gus", "Flo"]);
  const kept = JSON.parse(localStorage.getItem("corvanta.lookup.recent") ?? "");
  expect(kept.map(({ name }: SearchRow) => name)).toEqual(names.slice(1).reverse());

  read.mockClear();
  await pick("Gus");
  await pick("Gus");
  expect(read).toHaveBeenCalledTimes(1);
  expect(people("Recent")).toEqual(["Gus", "Ivy", "Hal", "Flo"]);
});

test("whatever stands in the kept list, the tab opens", async () => {
  const damaged = { ...found("Mira"), level: {}, className: 7, race: "elf", serverName: null };
  const stored = [null, { ...found("Bo"), serverId: "1301" }, damaged, { name: "Cy" }];
  localStorage.setItem("corvanta.lookup.recent", JSON.stringify(stored));
  await open();
  expect(people("Recent")).toEqual(["Mira"]);
  expect(screen.getByRole("region", { name: "Recent" }).textContent).toContain("1301");
  cleanup();
  localStorage.setItem("corvanta.lookup.recent", "[{");
  startAnew();
  await open();
  expect(people("Recent")).toEqual([]);
});

test("after a failure the same character is asked for again", async () => {
  read.mockResolvedValueOnce({ ok: false, reason: "failed" });
  await open({ pick: found("Mira") });
  read.mockResolvedValueOnce({ ok: false, reason: "failed" });
  fireEvent.click(screen.getByRole("button", { name: "Try again" }));
  await wait();
  expect(screen.getByText(/Try again in a moment/)).not.toBeNull();
  type("Mir");
  await wait(350);
  await pick("Mira");
  expect(shown()).toBe("MiraEU");
});

test("words for a wait come only when it lasts, and a profile is read out by its name alone", async () => {
  held = [];
  await open({ pick: found("Mira") });
  const pane = screen.getByRole("region", { name: "Profile" });
  await wait(100);
  expect(pane.textContent).toBe("");
  await wait(20);
  expect(pane.textContent).toBe("Reading Mira");
  held.pop()?.();
  await wait();
  expect(shown()).toBe("MiraEU");
  const announced = [...pane.children].filter(it => !it.matches("[aria-live='off']"));
  expect(announced.map(({ textContent }) => textContent)).toEqual(["Profile of Mira"]);
});

test("a refresh that fails says why, and one that comes late changes nothing", async () => {
  await open({ pick: found("Mira") });
  read.mockResolvedValueOnce({ ok: false, reason: "offline" });
  fireEvent.click(screen.getByText("Refresh"));
  expect(screen.getByText("Reading").getAttribute("aria-disabled")).toBe("true");
  await wait();
  expect(shown()).toBe("MiraEU");
  expect(screen.getByText("No internet connection.")).not.toBeNull();

  held = [];
  fireEvent.click(screen.getByText("Refresh"));
  expect(read).toHaveBeenLastCalledWith(expect.objectContaining({ name: "Mira" }), true);
  expect(screen.queryByText("No internet connection.")).toBeNull();
  const [refreshed] = held;
  held = null;
  type("Ad");
  await wait(350);
  await pick("Ada");
  expect(screen.queryByText("Reading")).toBeNull();
  refreshed?.();
  await wait();
  expect(shown()).toBe("AdaEU");
});

test.each(["failed", "not-found"] as const)(
  "a server list that could not be had is asked for again: %s",
  async reason => {
    const list = vi.spyOn(bridge, "getGameInfo");
    list.mockResolvedValue({ ok: false, reason });
    await open();
    fireEvent.click(screen.getByRole("combobox", { name: "Server" }));
    expect(screen.queryByText("Nerivane")).toBeNull();
    const servers = [{ id: 1301, name: "Nerivane", race: "elyos" }] as const;
    list.mockImplementation(region => answered({ region, servers, classes: {} }));
    await wait(30_000);
    await wait();
    expect(screen.getByText("Nerivane")).not.toBeNull();
    list.mockClear();
    await wait(60_000);
    expect(list).not.toHaveBeenCalled();
  },
);

test("your own characters are looked for once, and a late find replaces nobody", async () => {
  const match = vi.spyOn(bridge, "setChecklist");
  vi.spyOn(bridge, "getGameInfo").mockImplementation(region =>
    answered({ region, servers: [], classes: {} }),
  );
  await open();
  // Wrenna was never played.
  expect(people("My characters")).toEqual(["Ysolde", "Odrin", "Fen"]);

  await pick("Fen");
  expect(screen.getByText("Not found on the official site")).not.toBeNull();
  expect(find).not.toHaveBeenCalled();

  held = [];
  find.mockImplementation(name =>
    answered({ row: found(name, { serverId: 1302 }), itemLevel: null }),
  );
  await pick("Odrin");
  expect(screen.getByText("Looking on the official site")).not.toBeNull();
  const [late] = held;
  held = null;
  await pick("Ysolde");
  late?.();
  await wait();
  expect(shown()).toBe("YsoldeEU");
  expect(match).toHaveBeenCalledWith({ match: ["1302:Odrin"] });

  await pick("Odrin");
  await wait();
  expect(shown()).toBe("OdrinEU");
});

// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, within } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import {
  EMPTY_PATCH_NOTES,
  type PatchArticle,
  type PatchAsk,
  type PatchBlock,
  type PatchNotesView,
} from "../../../shared/patches/types";
import { HOUR } from "../../../shared/units";
import { bridge } from "../../bridge";
import { forgetChoices } from "../../choices/use-kept-choice";
import { PatchNotesTab } from "./PatchNotesTab";

const NOW = Date.parse("2026-11-19T18:00Z");

const post = (id: string, change: Partial<PatchArticle> = {}): PatchArticle => ({
  ...{ id, board: "updates", kind: "patch", title: `Notes ${id}`, summary: `About ${id}` },
  ...{ postedAt: "2026-11-18T08:00:00Z", updatedAt: "2026-11-18T08:00:00Z" },
  ...{ url: `https://example.com/${id}`, images: [] },
  blocks: [{ kind: "paragraph", text: `Wings of ${id}` }],
  ...change,
});
const korean = (id: string, change: Partial<PatchArticle> = {}) =>
  post(id, { kind: "korea", board: "korea", summary: "", blocks: null, ...change });

let view: PatchNotesView;
/** Answers wait here while a test holds them back. */
let held: (() => void)[] | null;
/** What the main process has before it reads anything. */
let kept: PatchNotesView;
const ask = vi.fn<typeof bridge.getPatchNotes>();
vi.spyOn(bridge, "getPatchNotes").mockImplementation(async asked =>
  (asked as PatchAsk).kept ? structuredClone(kept) : ask(asked),
);
const listen = vi.spyOn(bridge, "onPatchNotes");

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  localStorage.clear();
  forgetChoices();
  held = null;
  kept = EMPTY_PATCH_NOTES;
  view = {
    ...EMPTY_PATCH_NOTES,
    fetchedAt: NOW - HOUR,
    sources: { korea: true, taiwan: false },
    history: { complete: true, at: NOW - 2 * HOUR },
    articles: [
      post("a"),
      korean("b"),
      korean("c"),
      post("d", { kind: "hotfix", postedAt: "2026-10-02T08:00:00Z", title: "Hotfix d" }),
      post("e", { postedAt: "2026-09-02T08:00:00Z" }),
      post("f", { postedAt: "2026-08-02T08:00:00Z" }),
    ],
  };
  ask.mockReset();
  ask.mockImplementation(
    () =>
      new Promise(done => {
        // As it crosses the border between two processes.
        const answer = () => done(structuredClone(view));
        if (held) held.push(answer);
        else answer();
      }),
  );
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const wait = (ms = 0) => act(() => vi.advanceTimersByTimeAsync(ms));

async function open(address = "/notes") {
  const routes = [{ path: "/notes", element: <PatchNotesTab /> }];
  const router = createMemoryRouter(routes, { initialEntries: [address] });
  render(<RouterProvider router={router} />);
  await wait();
  return router;
}

const button = (name: string | RegExp) => screen.getByRole("button", { name });
async function press(name: string | RegExp, role = "button") {
  fireEvent.click(screen.getByRole(role, { name }));
  await wait();
}
async function search(text: string) {
  fireEvent.change(screen.getByRole("searchbox"), { target: { value: text } });
  await wait(200);
}
const reader = () => screen.getByRole("article");
const list = () => screen.getByRole("region", { name: "Patch notes" });
const titles = () => [...list().querySelectorAll("li b")].map(({ textContent }) => textContent);
const chips = () =>
  within(screen.getByRole("radiogroup", { name: "Kind of post" })).getAllByRole("radio");

test("the first post shows at once, and a text is read once when its post is picked", async () => {
  held = [];
  await open();
  expect(ask.mock.calls).toEqual([[false]]);
  // Mostly the answer comes at once, and words for so short a time would flicker.
  expect(screen.queryByText(/Reading/)).toBeNull();
  await wait(120);
  expect(screen.getByText("Reading the Updates board…")).not.toBeNull();
  expect(screen.queryByRole("article")).toBeNull();
  fireEvent.click(button("Refresh"));
  held.pop()?.();
  await wait();
  expect(screen.getByText("Read 1 h ago")).not.toBeNull();
  expect(reader().textContent).toContain("Wings of a");
  expect(ask).toHaveBeenCalledTimes(1);

  await press(/Notes b/);
  await press(/Notes c/);
  expect(ask.mock.calls.slice(1)).toEqual([[{ body: "b" }], [{ body: "c" }]]);
  await press(/Notes b/);
  // It is still on its way, though another post was opened since.
  expect(reader().textContent).toContain("Reading the notes…");
  const text = { blocks: [{ kind: "paragraph", text: "날개" }], summary: "날개" } as const;
  view = { ...view, articles: view.articles.map(it => (it.id === "b" ? { ...it, ...text } : it)) };
  for (const answer of held) answer();
  await wait();
  expect(reader().textContent).toContain("날개");
  expect(reader().querySelector(".pn-text")?.getAttribute("lang")).toBe("ko");
  expect(ask).toHaveBeenCalledTimes(3);
  held = null;
  await press(/Notes c/);
  expect(reader().textContent).toContain("The notes could not be read");
  // After a hiccup it can be had all the same.
  view = { ...view, articles: view.articles.map(it => (it.id === "c" ? { ...it, ...text } : it)) };
  await press("Try again");
  expect(reader().textContent).toContain("날개");
});

test("what is kept shows while new posts are read, and who reads on in it keeps it", async () => {
  kept = { ...view, fetchedAt: NOW - 14 * HOUR };
  held = [];
  await open();
  await wait(120);
  expect(screen.getByText("Read 14 h ago · reading new notes…")).not.toBeNull();
  expect(reader().textContent).toContain("Wings of a");

  const text = reader().querySelector(".pn-pane") as HTMLElement;
  text.scrollTop = 40;
  fireEvent.scroll(text);
  const pane = list();
  const first = () => pane.querySelector("li b")?.textContent;
  const hover = vi.spyOn(pane, "matches").mockReturnValue(true);
  kept = { ...kept, fetchedAt: NOW, articles: [post("new"), ...kept.articles] };
  listen.mock.lastCall?.[0](null);
  await wait();
  expect(screen.getByText("Read just now · reading new notes…")).not.toBeNull();
  expect(first()).toBe("Notes a");
  hover.mockRestore();
  fireEvent.pointerLeave(pane);
  expect(titles().slice(0, 2)).toEqual(["Notes new", "Notes a"]);
  expect(reader().textContent).toContain("Wings of a");
});

test("the sixth post has the first one's picture, and one that is read under the pointer keeps its own", async () => {
  view = { ...view, articles: [..."abcdef"].map(id => korean(id)) };
  await open();
  const pane = list();
  const pictures = () => [...pane.querySelectorAll("li img")].map(it => it.getAttribute("src"));
  const before = pictures();
  expect(before.lastIndexOf(before[0] ?? "")).toBe(5);
  vi.spyOn(pane, "matches").mockReturnValue(true);
  view = { ...view, articles: view.articles.map(({ id }) => korean(id, { blocks: [] })) };
  fireEvent.click(screen.getByText("Notes b"));
  await wait();
  expect(pictures()).toEqual(before);
});

test("the newest post shows when it comes in above one that nobody chose", async () => {
  await open();
  view = { ...view, articles: [post("new"), ...view.articles] };
  await press("Refresh");
  expect(reader().textContent).toContain("Wings of new");
  await press(/Hotfix d/);
  view = { ...view, articles: [post("newer"), ...view.articles] };
  await press("Refresh");
  expect(reader().textContent).toContain("Wings of d");
});

test("after days away nothing hides what is new", async () => {
  await open();
  await search("wings");
  await press(/Notes e/);
  cleanup();
  vi.setSystemTime(NOW + 72 * HOUR);
  view = { ...view, articles: [post("new"), ...view.articles] };
  await open();
  await wait(200);
  expect(titles()).toContain("Notes b");
  expect(reader().textContent).toContain("Wings of new");
});

test("an edited post shows its old text until the new one came, which is asked for once", async () => {
  view = { ...view, articles: [korean("b", post("b"))], outdated: ["b"] };
  await open();
  await press(/Notes b/);
  expect(ask.mock.calls.slice(1)).toEqual([[{ body: "b" }]]);
  expect(reader().textContent).toContain("may have changed since they were read.Wings of b");
});

test("a post that nobody picked waits until it is asked for", async () => {
  view = { ...view, articles: [korean("b")] };
  await open();
  expect(ask).toHaveBeenCalledTimes(1);
  ask.mockRejectedValueOnce(new Error("gone"));
  await press("Read these notes");
  expect(ask).toHaveBeenLastCalledWith({ body: "b" });
  expect(reader().textContent).toContain("The notes could not be read");
});

test("headings lose the boards' brackets, also in a table", async () => {
  const cell = (text: string) => ({ text });
  const rows = [[cell("[Classes]\nCleric"), cell("[A] or [B]")]];
  const blocks: PatchBlock[] = [
    { kind: "heading", text: "[Arena]" },
    { kind: "table", head: false, rows },
  ];
  view = { ...view, articles: [post("a", { blocks })] };
  await open();
  const texts = [...reader().querySelectorAll("h3, td")].map(({ textContent }) => textContent);
  expect(texts).toEqual(["Arena", "Classes\nCleric", "[A] or [B]"]);
});

test("a text that went with its board's switch is read again", async () => {
  const without = { ...view, articles: [korean("b")] };
  const whole = { ...view, articles: [korean("b", post("b"))] };
  view = without;
  await open();
  view = whole;
  await press("Read these notes");
  expect(reader().textContent).toContain("Wings of b");
  view = without;
  ask.mockClear();
  await press("Refresh");
  expect(ask).toHaveBeenLastCalledWith({ body: "b" });
  expect(ask).toHaveBeenCalledTimes(2);
});

test("a search finds titles and texts, counts by kind and opens every month", async () => {
  await open();
  expect(titles()).toEqual(["Notes a", "Notes b", "Notes c", "Hotfix d"]);
  await press("November 2026");
  await search("WINGS");
  expect(titles()).toEqual(["Notes a", "Hotfix d", "Notes e", "Notes f"]);
  expect(chips().map(({ textContent }) => textContent)).toEqual(
    ["All 4", "Patch notes 3", "Hotfixes 1", "Maintenance 0", "Known issues 0"].concat([
      "Developer updates 0",
      "Chronicle 0",
      "Korea 0",
    ]),
  );
  expect(reader().querySelector("mark")?.textContent).toBe("Wings");
  expect(screen.getByText(/^Of 2 posts only the title was searched/)).not.toBeNull();
  await press(/^Hotfixes/, "radio");
  await search("wings e");
  expect(screen.queryByRole("article")).toBeNull();
  expect(screen.getByText("No post holds “wings e” in this group.")).not.toBeNull();
  fireEvent.click(screen.getAllByRole("button", { name: "Clear the search" }).at(-1) as Element);
  await wait(200);
  expect(titles()).toEqual(["Hotfix d"]);
  await press(/^All/, "radio");
  expect(titles()).toHaveLength(4);
  await search("october");
  // Those that are not read may hold it.
  expect(screen.getByText(/^No post holds “october”\. Of 2 posts only the title/)).not.toBeNull();
});

test("the chip of a board that is switched off holds again with the board", async () => {
  await open();
  await press(/^Korea/, "radio");
  expect(titles()).toEqual(["Notes b", "Notes c"]);
  await press("Sources");
  const all = view;
  const articles = view.articles.filter(({ kind }) => kind !== "korea");
  view = { ...view, articles, sources: { korea: false, taiwan: false }, failed: ["announcements"] };
  await press(/^Korea's updates/, "switch");
  expect(ask).toHaveBeenLastCalledWith({ sources: { korea: false } });
  expect([titles().length, chips().length]).toEqual([2, 7]);
  expect(screen.getByRole("status").textContent).toMatch(/^The Announcements board did not answer/);
  view = all;
  held = [];
  await press(/^Korea's updates/, "switch");
  const korea = screen.getByRole("switch", { name: /^Korea's updates/ });
  const state = () => ["aria-checked", "aria-busy"].map(name => korea.getAttribute(name));
  expect(state()).toEqual(["true", "true"]);
  held.pop()?.();
  await wait();
  expect(state()).toEqual(["true", "false"]);
  expect(titles()).toEqual(["Notes b", "Notes c"]);
});

test.each<[Partial<PatchNotesView>, string]>([
  [{ error: "x" }, "Could not refresh · showing the copy from 1 h ago"],
  [{ failed: ["announcements", "korea"] }, "Read 1 h ago · Announcements and Korea did not answer"],
  [{ error: "x", fetchedAt: null }, "Could not refresh"],
  [{ error: "x", fetchedAt: null, articles: [] }, "Could not reach the Updates board."],
  [{ fetchedAt: null, articles: [] }, "No patch notes posted yet."],
])("after %j the tab says “%s”", async (change, words) => {
  view = { ...view, ...change };
  await open();
  expect(document.body.textContent).toContain(words);
});

test("another list shows the chosen post, wherever the list before was scrolled to", async () => {
  const places = vi.spyOn(HTMLElement.prototype, "getBoundingClientRect");
  places.mockImplementation(function (this: HTMLElement) {
    return this.matches("[aria-current]")
      ? new DOMRect(0, 900, 300, 80)
      : new DOMRect(0, 100, 300, 400);
  });
  await open();
  const months = list().querySelector(".pn-months") as HTMLElement;
  for (const choose of [() => press(/^Hotfixes/, "radio"), () => search("wings")]) {
    months.scrollTop = 0;
    await choose();
    // Right below the month's name, which sticks to the top.
    expect(months.scrollTop).toBe(900 - 100 - 28);
  }
  await press(/^All/, "radio");
  months.scrollTop = 0;
  await press(/Notes e/);
  // It lies under the pointer.
  expect(months.scrollTop).toBe(0);
  view = { ...view, articles: view.articles.filter(({ id }) => id !== "e") };
  await press("Refresh");
  expect(months.scrollTop).toBe(900 - 100 - 28);
  places.mockRestore();
});

test("who comes back from another tab finds the search and the post as they were", async () => {
  await open();
  await search("wings");
  await press(/Notes e/);
  cleanup();
  await open();
  expect(screen.getByRole<HTMLInputElement>("searchbox").value).toBe("wings");
  expect(titles()).not.toContain("Notes b");
  expect(reader().getAttribute("aria-label")).toBe("Notes e");
});

test("a picture that failed is asked for again when the tab opens anew", async () => {
  const images = [{ small: "https://example.com/s.png", large: "https://example.com/l.png" }];
  view = { ...view, articles: [post("a", { images })] };
  const own = () => document.querySelector<HTMLElement>('[src$="/s.png"]');
  await open();
  fireEvent.error(own() as HTMLElement);
  expect(own()).toBeNull();
  cleanup();
  await open();
  expect(own()).not.toBeNull();
});

test("a read that fails leaves the posts as they are", async () => {
  await open();
  ask.mockRejectedValueOnce(new Error("gone"));
  await press("Refresh");
  expect(titles()).toHaveLength(4);
  expect(button("Refresh").getAttribute("aria-disabled")).toBe("false");
});

test.each<Partial<PatchNotesView>>([{ error: "x" }, { failed: ["korea"] }])(
  "after %j the notes are read again once the network is back",
  async failure => {
    view = { ...view, ...failure };
    await open();
    await wait(29_000);
    expect(ask).toHaveBeenCalledTimes(1);
    window.dispatchEvent(new Event("online"));
    view = { ...view, error: null, failed: [], articles: [post("new"), ...view.articles] };
    await wait(5000);
    expect(ask.mock.calls).toEqual([[false], [false]]);
    expect(titles()).toContain("Notes new");
    await wait(HOUR);
    expect(ask).toHaveBeenCalledTimes(2);
  },
);

test("an address chooses the section once, and the player's own choice stays", async () => {
  const router = await open("/notes?section=%20Corvanta&x=1");
  expect(screen.getByRole("region", { name: "Corvanta versions" })).not.toBeNull();
  expect(router.state.location.search).toBe("?x=1");
  expect(within(reader()).getByText("Installed")).not.toBeNull();
  await search("nothing holds this");
  expect(screen.getByText("No version holds “nothing holds this”.")).not.toBeNull();
  cleanup();
  await open();
  const game = screen.getByRole("radio", { name: "VAEL 2" });
  expect(game.getAttribute("aria-checked")).toBe("true");
  fireEvent.keyDown(game, { key: "ArrowRight" });
  cleanup();
  await open();
  expect(screen.getByRole("region", { name: "Corvanta versions" })).not.toBeNull();
});

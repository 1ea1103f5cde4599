import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import type { Page } from "playwright-core";
import type { PatchNotesCopy } from "../../main/patches/copy";
import { parseArticleBody } from "../../main/patches/post-body";
import type { PatchArticle } from "../../shared/patches/types";
import { DAY } from "../../shared/units";
import { postsOn } from "../demo/outside/posts/all-posts";
import { type Measured, median, timesOf } from "../measure";
import { RunningProgram } from "../program/attach";

const MEGABYTE = 1_000_000;
const NOW = Date.parse("2026-11-19T18:00:00Z");

const filled = (piece: string) =>
  piece.repeat(Math.ceil(MEGABYTE / piece.length)).slice(0, MEGABYTE);
const posts = () => ["update_en", "notice_en", "update_ko"].flatMap(board => postsOn(board, NOW));

/** Markup that never ends, or that is nothing else. */
const HOSTILE: readonly string[] = [
  ...[
    "<a ",
    '<a "',
    `<a '"`,
    "<!--",
    "<",
    "<script>",
    "<ul><li>a</ul>",
    "<x data-contents-type=a>",
  ],
  ...["&a", "<b>", "<td a=1>b", "<table><td>a", "<li>a", "[", " "],
];

/** The main process runs the meter too: no post may hold it up. */
export function postParsing(): Measured[] {
  const ordinary = filled(
    posts()
      .map(post => post.body())
      .join("\n"),
  );
  // Other programs on this machine only make a round longer.
  const best = (deed: () => unknown) => Math.min(...timesOf(25, deed));
  const splitting = best(() => ordinary.split(/<[^>]*>/));
  const parsing = best(() => parseArticleBody(ordinary));
  const hostile = HOSTILE.map(piece => {
    const text = `<table>${filled(piece)}`;
    return { piece, ms: Math.min(...timesOf(3, () => parseArticleBody(text))) };
  });
  const worst = hostile.reduce((a, b) => (a.ms > b.ms ? a : b));
  return [
    {
      what: "a megabyte of ordinary posts",
      result: `${parsing.toFixed(0)} ms, a split at its tags ${splitting.toFixed(1)} ms`,
      ok: parsing <= 15 * splitting,
    },
    {
      what: "the worst hostile megabyte",
      result: `${worst.ms.toFixed(0)} ms, full of ${worst.piece}`,
      ok: worst.ms <= 10 * parsing,
    },
  ];
}

const POSTS = 200;
/** Of HTML, which makes some 25 KB of text. */
const POST_LENGTH = 40_000;
const FRAME_MS = 16;
/** By then the tab has searched, and drawn what it found. */
const SEARCHED_MS = 500;
/** The machine's own busy moment doesn't meet the same search each time. */
const ROUNDS = 3;
const SEARCHES = ["spirit", "the", "no such word", "보스", "wings", "damage", "the"];

/** A search in the tab with as many long posts as it can hold. */
export async function postSearch(): Promise<Measured[]> {
  const userFolder = mkdtempSync(join(tmpdir(), "corvanta-bench-"));
  writeFileSync(join(userFolder, "patch-notes.json"), JSON.stringify(longPosts()));
  const words = [`--clock=${new Date(NOW).toISOString()}`];
  const program = await RunningProgram.start({ userFolder, words });
  const page = await program.open("#/notes");
  await page.locator(".pn-entry").first().waitFor();
  const search = (query: string) =>
    longestTask(page, async () => {
      await page.getByRole("searchbox").fill(query);
      await sleep(SEARCHED_MS);
    });
  const first = await search("first");
  const times = SEARCHES.map(() => Number.POSITIVE_INFINITY);
  for (let round = 0; round < ROUNDS; round++) {
    for (const [i, query] of SEARCHES.entries()) {
      times[i] = Math.min(times[i] as number, await search(query));
    }
  }
  await program.close();
  rmSync(userFolder, { recursive: true });
  const ms = median(times);
  return [
    {
      what: `a search in ${POSTS} long patch notes`,
      result: `holds the page up for ${ms.toFixed(1)} ms, the first one for ${first.toFixed(1)} ms`,
      ok: ms > 0 && ms <= FRAME_MS,
    },
  ];
}

function longPosts(): PatchNotesCopy {
  const html = posts()
    .map(post => post.body())
    .join("");
  const articles = Array.from({ length: POSTS }, (_, i): PatchArticle => {
    const at = new Date(NOW - i * DAY).toISOString();
    const from = (i * 997) % (html.length - POST_LENGTH);
    return {
      ...{ id: i.toString(16).padStart(24, "0"), board: "updates", kind: "patch" },
      ...{ title: `Patch Notes ${i}`, postedAt: at, updatedAt: at, url: "", summary: "" },
      blocks: parseArticleBody(html.slice(from, from + POST_LENGTH)),
      images: [],
    };
  });
  return {
    ...{ fetchedAt: NOW, articles, unpictured: [], chronicleAt: NOW, quiet: [], reader: 2 },
    paging: { update_en: { next: null, at: NOW } },
  };
}

interface TraceEvent {
  readonly name: string;
  readonly pid: number;
  readonly tid: number;
  readonly args: { readonly name?: string };
  /** What the thread itself took, in microseconds: other programs on this machine don't count. */
  readonly tdur?: number;
}

/** For how long a page can do nothing else while something happens to it, in milliseconds. */
async function longestTask(page: Page, deed: () => Promise<unknown>): Promise<number> {
  const browser = page.context().browser();
  await browser?.startTracing(page, { categories: ["disabled-by-default-devtools.timeline"] });
  await deed();
  const trace = await browser?.stopTracing();
  const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse(String(trace));
  const threads = traceEvents.filter(({ args }) => args.name === "CrRendererMain");
  const tasks = traceEvents.filter(
    ({ name, pid, tid }) =>
      name === "RunTask" && threads.some(thread => thread.pid === pid && thread.tid === tid),
  );
  return Math.max(...tasks.map(({ tdur = 0 }) => tdur)) / 1000;
}

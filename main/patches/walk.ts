import { isYoung } from "../../shared/is-young";
import type { BoardPage, BoardPost } from "./answers";
import type { PatchBoard } from "./boards";

const MAX_PAGES = 20;
const NEWEST = "0";

/** How far a board was read, from its newest page to older ones. */
export interface BoardWalk {
  /** The oldest post so far; null when there is no older one. */
  readonly next: string | null;
  /** When it began at the newest page, ms. */
  readonly at: number;
  /** When the board was last read; older copies don't say it. */
  readonly read?: number;
}

/** What one read brought of a board. */
export interface BoardRead {
  readonly board: PatchBoard;
  readonly items: readonly BoardPost[];
  /** From the newest post down to this instant nothing is missing. */
  readonly spanOldest: number;
  /** Nothing is missing at all. */
  readonly whole: boolean;
  readonly walk: BoardWalk | null;
}

export interface WalkOptions {
  /** How far the board was read before. */
  readonly walk: BoardWalk | null;
  /** The ids of its kept posts. */
  readonly known: ReadonlySet<string>;
  /** Reads all its pages anew. */
  readonly older: boolean;
  readonly now: number;
  readonly page: (board: PatchBoard, cursor: string) => Promise<BoardPage>;
  /** Told why an older page could not be read. */
  readonly missed: (error: unknown) => void;
}

/** Whether a board that was read whole is left alone for now. */
export function resting({ every }: PatchBoard, walk: BoardWalk | null, now: number): boolean {
  const { next, read } = walk ?? {};
  return next === null && read !== undefined && isYoung(read, now, every);
}

/** Reads a board's newest page, and goes on to older ones from where the last read ended. */
export async function readBoard(board: PatchBoard, options: WalkOptions): Promise<BoardRead> {
  const { walk, known, older, now, page } = options;
  const { items, hasMore } = await page(board, NEWEST);
  const last = items.at(-1);
  // Taken at its word, it would take all of them along.
  if (!last && known.size > 0) throw new Error("the board answered without its posts");
  if (!last && hasMore) {
    const spanOldest = Number.POSITIVE_INFINITY;
    return { board, items, spanOldest, whole: false, walk: walk && { ...walk, read: now } };
  }
  const newest = { items, next: last && hasMore ? last.id : null, whole: !hasMore, pages: 1 };
  const isOn = hasMore && !older && walk !== null && isYoung(walk.at, now, board.walk);
  const before = isOn ? walk : null;
  // After months away the newest page may hold new posts alone, with more of them behind it.
  const isMet = (posts: readonly BoardPost[]) =>
    before !== null && (board.kind === null || posts.some(({ id }) => known.has(id)));
  const span = await goOn(board, newest, options, isMet);
  const isJoined = before && isMet(span.items);
  const read = isJoined ? await goOn(board, { ...span, next: before.next }, options) : span;
  return {
    board,
    items: read.items,
    spanOldest: oldestOf(span.items),
    whole: !before && read.whole,
    walk: { next: read.next, at: before?.at ?? now, read: now },
  };
}

/** Pages in a row. */
interface Stretch {
  readonly items: readonly BoardPost[];
  /** Where the next one begins; null after the board's last. */
  readonly next: string | null;
  /** It reaches the board's oldest post. */
  readonly whole: boolean;
  readonly pages: number;
}

/** Adds older pages to a stretch, as many as one read may have, or until there is enough. */
async function goOn(
  board: PatchBoard,
  stretch: Stretch,
  options: WalkOptions,
  isEnough: (items: readonly BoardPost[]) => boolean = () => false,
): Promise<Stretch> {
  const { items, next, pages } = stretch;
  if (next === null || pages === MAX_PAGES || isEnough(items)) return stretch;
  const before = await options.page(board, next).catch(error => {
    options.missed(error);
    return null;
  });
  const oldest = before?.items.at(-1);
  if (!before || (before.hasMore && !oldest)) return stretch;
  const longer: Stretch = {
    items: [...items, ...before.items],
    next: before.hasMore && oldest ? oldest.id : null,
    // Nothing where posts were announced ends the walk, but proves none of them gone.
    whole: !before.hasMore && oldest !== undefined,
    pages: pages + 1,
  };
  return goOn(board, longer, options, isEnough);
}

/** The instant of a date-time text; 0 when it can't be read. */
export function when(text: string): number {
  return Date.parse(text) || 0;
}

function oldestOf(items: readonly BoardPost[]): number {
  return items.reduce(
    (oldest, { postedAt }) => Math.min(oldest, when(postedAt)),
    Number.POSITIVE_INFINITY,
  );
}

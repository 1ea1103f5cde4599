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
  readonly walk: BoardWalk;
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
export async function readBoard(
  board: PatchBoard,
  { walk, known, older, now, page, missed }: WalkOptions,
): Promise<BoardRead> {
  const newest = await page(board, NEWEST);
  const items = [...newest.items];
  // Taken at its word, it would take all kept posts along.
  if (items.length === 0 && (newest.hasMore || known.size > 0)) {
    throw new Error("the board answered without its posts");
  }
  // After months away the newest page may hold new posts alone, with more of them behind it.
  const isMet = board.kind === null || items.some(({ id }) => known.has(id));
  const isFresh = walk !== null && isYoung(walk.at, now, board.walk);
  const goesOn = newest.hasMore && !older && isMet && isFresh;

  let next = goesOn ? walk.next : nextAfter(newest);
  let whole = !goesOn;
  for (let pages = 1; next !== null && pages < MAX_PAGES; pages++) {
    const before = await page(board, next).catch(error => void missed(error));
    if (!before || (before.hasMore && before.items.length === 0)) break;
    items.push(...before.items);
    next = nextAfter(before);
    // Nothing where posts were announced ends the walk, but proves none of them gone.
    whole &&= before.items.length > 0;
  }
  return {
    board,
    items,
    spanOldest: oldestOf(goesOn ? newest.items : items),
    whole: whole && next === null,
    walk: { next, at: goesOn ? walk.at : now, read: now },
  };
}

/** Where the page before begins; null after a board's last. */
function nextAfter({ items, hasMore }: BoardPage): string | null {
  return (hasMore && items.at(-1)?.id) || null;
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

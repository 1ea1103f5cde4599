import { useSyncExternalStore } from "react";
import { keptChoice } from "../choices/use-kept-choice";
import { onAnyChange } from "../records/any-change";

/** The way back from a press that took something away. */
export interface WayBack {
  /** What the press did to what. */
  readonly words: string;
  /** Whose it was, where the words alone would not tell it beside another tab. */
  readonly owner?: string;
  /**
   * What the undo would replace, read from its record or kept choice. While it is as the press left it the
   * way is open; once the player goes on with it there is something newer that the undo would cost.
   */
  readonly part: () => unknown;
  /** Puts back what was there. It may come from another tab. */
  readonly undo: () => void;
  /** Names what it belongs to, as an unsaved build: the way goes with that. */
  readonly keeper?: string;
}

export interface OpenWay extends WayBack {
  readonly id: number;
}

interface LeftWay extends OpenWay {
  readonly after: string | undefined;
}

const MOST = 20;
let count = 0;
const LEFT = keptChoice<readonly LeftWay[]>([]);

/** Called right after the change. The shell shows the way until it is taken or put away. */
export function leaveWayBack(way: WayBack): void {
  count++;
  const left = { ...way, id: count, after: JSON.stringify(way.part()) };
  LEFT.choose([left, ...LEFT.now()].slice(0, MOST));
}

export function takeWayBack(way: OpenWay): void {
  dropWayBack(way);
  way.undo();
}

export function dropWayBack({ id }: OpenWay): void {
  dropWaysBack(way => way.id === id);
}

export function dropWaysBack(isOver: (way: OpenWay) => boolean): void {
  LEFT.choose(LEFT.now().filter(way => !isOver(way)));
}

/** Those that are open, the newest first. */
export function useWaysBack(): readonly OpenWay[] {
  return useSyncExternalStore(onAnyChange, openWays);
}

let open: readonly LeftWay[] = [];

/** One that was closed by a change opens again when that is undone itself: several steps go back in turn. */
function openWays(): readonly LeftWay[] {
  const now = LEFT.now().filter(({ part, after }) => JSON.stringify(part()) === after);
  if (now.length !== open.length || now.some((way, at) => way !== open[at])) open = now;
  return open;
}

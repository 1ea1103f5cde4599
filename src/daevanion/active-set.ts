import type { BoardSet, OpenBoards } from "../../shared/daevanion/board-sets";
import type { DaevanionSettings } from "../../shared/daevanion/settings";

type Kept = Pick<DaevanionSettings, "classes">;

export function activeSet({ classes }: Kept, classKey: string): BoardSet | null {
  const { sets = [], active } = classes[classKey] ?? {};
  return sets.find(set => set.id === active) ?? null;
}

export function activeSetBoards(settings: Kept, classKey: string): OpenBoards {
  return activeSet(settings, classKey)?.boards ?? NO_BOARDS;
}

const NO_BOARDS: OpenBoards = {};

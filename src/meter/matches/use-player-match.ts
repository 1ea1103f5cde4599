import { useEffect, useEffectEvent, useSyncExternalStore } from "react";
import type { PlayerRow } from "../../../shared/meter/types";
import { bridge } from "../../bridge";
import { lookupRegion } from "../../lookup/region";
import type { PlayerMatch } from "../row-stats";
import { candidatesKey, matchCandidates } from "./match-candidates";
import { PlayerMatches } from "./player-matches";

/** One queue for the whole page: answers outlive the tab that asked. */
const matches = new PlayerMatches((...asked) => bridge.findPlayer(...asked));

/** Reads what the official site knows of a player, by name, and redraws with each new answer. */
export function usePlayerMatch(): (name: string | null) => PlayerMatch {
  useSyncExternalStore(matches.listen, () => matches.answered);
  const region = lookupRegion();
  return name => (name ? matches.answer(region, name) : undefined);
}

/** Has the players that a page shows looked up. The `teachers` only tell on which servers people are. */
export function useMatchedPlayers(
  shown: readonly PlayerRow[],
  yourName: string | null,
  teachers: readonly PlayerRow[] = NOBODY,
): void {
  const [candidates, known] = [matchCandidates(shown), matchCandidates(teachers)];
  const queue = useEffectEvent(() => matches.queue(candidates, yourName, known));
  const changes = [candidatesKey(candidates), candidatesKey(known), yourName].join("\n\n");
  const isAnyNamed = candidates.length > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the rows are new with each state.
  useEffect(() => {
    if (isAnyNamed) queue();
  }, [isAnyNamed, changes]);
}

const NOBODY: readonly PlayerRow[] = [];

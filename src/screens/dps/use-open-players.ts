import { useLayoutEffect, useRef } from "react";
import type { FightView } from "../../../shared/meter/types";
import { keptChoice, useKeptChoice } from "../../choices/use-kept-choice";
import { type PlayerKey, playerKey } from "./players/player-key";

const OPEN = keptChoice<ReadonlySet<PlayerKey>>(new Set());

/** The players whose skills are shown, in whatever fight they are met. */
export function useOpenPlayers(fight: FightView) {
  const [open, show] = useKeptChoice(OPEN);
  const before = useRef(fight);
  useLayoutEffect(() => {
    const named = nowNamed(OPEN.now(), before.current, fight);
    before.current = fight;
    if (named) show(named);
  }, [fight, show]);
  return [open, toggle] as const;
}

function toggle(player: PlayerKey) {
  const next = new Set(OPEN.now());
  if (!next.delete(player)) next.add(player);
  OPEN.choose(next);
}

/** Someone whose name has become known goes on under it; null while there is nobody such. */
function nowNamed(
  open: ReadonlySet<PlayerKey>,
  before: FightView,
  { id, players }: FightView,
): ReadonlySet<PlayerKey> | null {
  // In another fight the same id is somebody else's.
  if (id !== before.id) return null;
  const named = players.filter(
    ({ name, entity }) =>
      name !== null &&
      open.has(entity) &&
      before.players.some(row => row.entity === entity && row.name === null),
  );
  if (named.length === 0) return null;
  const next = new Set(open);
  for (const row of named) {
    next.delete(row.entity);
    next.add(playerKey(row));
  }
  return next;
}

import { useCallback, useLayoutEffect, useRef, useState } from "react";
import type { FightView } from "../../../shared/meter/types";
import { type PlayerKey, playerKey } from "./players/player-key";
import { tabMemory } from "./tab-memory";

/** The players whose skills are shown, in whatever fight they are met. */
export function useOpenPlayers(fight: FightView) {
  const [open, setOpen] = useState(tabMemory.open);
  const keep = useCallback((next: ReadonlySet<PlayerKey>) => {
    tabMemory.open = next;
    setOpen(next);
  }, []);

  const before = useRef(fight);
  useLayoutEffect(() => {
    const named = nowNamed(tabMemory.open, before.current, fight);
    before.current = fight;
    if (named) keep(named);
  }, [fight, keep]);

  const toggle = useCallback(
    (player: PlayerKey) => {
      const next = new Set(tabMemory.open);
      if (!next.delete(player)) next.add(player);
      keep(next);
    },
    [keep],
  );
  return [open, toggle] as const;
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

import type { DropsChunk } from "./drops";

export interface NpcDrop {
  readonly item: number;
  /** In percent; null where none is known. */
  readonly rate: number | null;
}

/** What each of these NPCs drops when killed, the likeliest first. */
export function dropsByNpc(
  { monsters, items }: Pick<DropsChunk, "monsters" | "items">,
  npcs: ReadonlySet<number>,
): ReadonlyMap<number, readonly NpcDrop[]> {
  const drops = new Map<number, NpcDrop[]>();
  // A reward cube belongs to the boss too, but killing it alone doesn't open it.
  const droppers = monsters.map(([npc, , , , hidden, reward]) =>
    npc !== null && npcs.has(npc) && hidden === 0 && reward === undefined ? npc : null,
  );
  for (const [item, pairs] of Object.entries(items)) {
    for (let at = 0; at + 1 < pairs.length; at += 2) {
      const npc = droppers[pairs[at] ?? -1];
      if (npc == null) continue;
      const list = drops.get(npc) ?? [];
      drops.set(npc, list);
      list.push({ item: Number(item), rate: pairs[at + 1] ?? null });
    }
  }
  for (const list of drops.values()) {
    list.sort((a, b) => (b.rate ?? -1) - (a.rate ?? -1) || a.item - b.item);
  }
  return drops;
}

import { KINDS } from "../../map/kinds";
import { joined } from "../words/words";
import { zoneName } from "../words/zone-names";
import type { NpcRecord } from "./npcs";

/** "Boss · Dungeon · Conquest [Normal]" */
export function npcKindLine(npc: NpcRecord): string {
  const { dummy, field, boss, category, tier } = npc;
  const rank = field ? KINDS[isOfAbyss(npc) ? "abyssBoss" : "fieldBoss"].label : boss && "Boss";
  return joined(dummy && "Stand-in", rank, category, tier, field?.title) || "Monster";
}

/** The map has a kind of its own for the bosses that come by the clock. */
function isOfAbyss({ map = [] }: NpcRecord): boolean {
  return map.some(({ row }) => row.startsWith("abyssBoss:"));
}

/** Where it stands: "Verteron", or a dungeon's name. The names of dungeons may not be there yet. */
export function npcPlace(
  { field, dungeon, map = [] }: NpcRecord,
  dungeonName: (variant: number) => string | null | undefined,
): string | null {
  if (field) return zoneName(field.zone);
  if (dungeon) return dungeonName(dungeon) ?? `Dungeon ${dungeon}`;
  return joined(...new Set(map.map(({ zone }) => zoneName(zone)))) || null;
}

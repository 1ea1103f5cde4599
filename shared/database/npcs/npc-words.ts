import { joined } from "../words/words";
import { zoneName } from "../words/zone-names";
import type { NpcRecord } from "./npcs";

/** "Boss · Dungeon · Conquest [Normal]" */
export function npcKindLine({ dummy, field, boss, category, tier }: NpcRecord): string {
  const rank = field ? "Field boss" : boss && "Boss";
  return joined(dummy && "Stand-in", rank, category, tier, field?.title) || "Monster";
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

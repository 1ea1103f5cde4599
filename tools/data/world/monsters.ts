import type { DungeonKind } from "../../../shared/database/dungeons/dungeons";
import type { NpcCategory } from "../../../shared/database/npcs/npcs";
import { AREAS, type Area } from "./areas";
import { type Floor, floorOf } from "./floors";
import { levelOfGate } from "./gates";
import { numberFrom } from "./ids";
import type { Instance } from "./instances";
import { lairOf } from "./lairs";
import { withLevelsApart } from "./levels";
import { lookUp } from "./look-up";
import type { Monster } from "./monster";
import { NIGHTMARE_ZONES } from "./nightmare";
import { NPCS, type Npc } from "./npcs";
import { petGivers } from "./pet-givers";

/** All other dungeons are no more than that. */
const CATEGORIES: Readonly<Partial<Record<DungeonKind, NpcCategory>>> = {
  raid: "Raid",
  ascension: "Ascension Trial",
  bosschallenge: "Nightmare",
};

/** The level of the Exhibit is as good as its name. */
const WITHOUT_LEVEL = "Exhibit Nought";

const PET_GIVERS = petGivers(NPCS);

/** By rising id, as `NPCS`. */
export const MONSTERS: readonly Monster[] = withLevelsApart(
  NPCS.map(npc => {
    const home = areaOf(npc);
    const lair = lairOf(npc, home);
    const area = lair ? null : home;
    const floor = lair ?? floorOf(npc);
    const { instance = null, variant = null } = floor ?? {};
    return {
      ...npc,
      category: npc.boss && instance ? categoryOf(instance) : null,
      level: levelOf(npc, area, floor),
      area,
      instance,
      variant,
      pet: PET_GIVERS.get(npc.id) ?? null,
    };
  }),
);

/** The bosses of `bosses.md`, each under the template of its first difficulty. */
const NAMED_BOSSES = [
  ...new Map(
    MONSTERS.filter(({ boss, family, place }) => boss && !family && place)
      .reverse()
      .map(monster => [monster.name, monster]),
  ).values(),
];
export const bossNamed = lookUp("boss", NAMED_BOSSES, boss => boss.name);

const monstersById = new Map(MONSTERS.map(monster => [monster.id, monster]));
export function monsterWithId(id: number): Monster {
  const monster = monstersById.get(id);
  if (!monster) throw new Error(`No monster ${id}`);
  return monster;
}

/**
 * A field boss stands where the table of areas says, whatever part its id falls into. One who guards
 * several areas has a template in each.
 */
function areaOf({ id, name, place, part }: Npc): Area | null {
  const guarded = AREAS.filter(area => area.place === place && area.fieldBoss === name);
  if (guarded.length > 0) {
    const templates = NPCS.filter(npc => npc.place === place && npc.name === name);
    return guarded[templates.findIndex(npc => npc.id === id)] ?? null;
  }
  const areas = AREAS.filter(area => area.place === place && area.part === part);
  return areas[id % areas.length] ?? null;
}

function categoryOf({ kind, category }: Instance): NpcCategory {
  if (category === "transcendence") return "Transcendence";
  return CATEGORIES[kind] ?? "Dungeon";
}

function levelOf({ boss, name, place }: Npc, area: Area | null, floor: Floor | null) {
  if (name === WITHOUT_LEVEL) return null;
  if (place?.kind === "nightmare") return NIGHTMARE_ZONES.get(name)?.level ?? null;
  if (floor) return Math.max(floor.instance.level, levelOfGate(floor.instance, floor.variant));
  if (!area) return place?.level ?? null;
  const [lowest, highest] = area.levels;
  return boss ? highest : numberFrom("levels", [area.name, name], lowest, highest);
}

import type { BossSchedule, MapRow } from "../../../shared/map/rows";
import { portraitOf } from "../monsters/portraits";
import { titleOfFieldBoss } from "../world/areas";
import type { Ground } from "../world/land/land";
import type { Monster } from "../world/monster";
import { petFact } from "../world/pets";
import { SPAWNS } from "../world/spawns";
import { isDry, type Suits } from "./room";
import { type RowMaker, row } from "./row";

interface BossTimes {
  readonly timer: string;
  readonly schedule: BossSchedule;
  /** Minutes until it returns, where players know it. */
  readonly respawn?: number;
}

const MARSHALS: BossTimes = {
  timer: "siege-bosses",
  schedule: { kind: "weekly", days: [4, 6], at: "21:30", openMinutes: 30 },
};

/** When a boss of the Abyss appears, as its timer has it. */
const TIMES: Readonly<Record<string, BossTimes>> = {
  "Watcher Kaira": {
    timer: "watcher-kaira",
    schedule: { kind: "cycle", base: "01:00", everyMinutes: 180, openMinutes: 30 },
    respawn: 180,
  },
  "Argo, the Spirit King": {
    timer: "argo-spirit-king",
    schedule: { kind: "cycle", base: "10:30", everyMinutes: 720, openMinutes: 30 },
  },
  "Guardian Lord Nahma": {
    timer: "guardian-nahma",
    schedule: { kind: "weekly", days: [5, 0], at: "21:00", openMinutes: 30 },
  },
  "Siege Marshal Ardothan": MARSHALS,
  "Siege Marshal Belisandra": MARSHALS,
  "Siege Marshal Coromund": MARSHALS,
};

/** On which ground each kind of country shows; where none is named, all dry land will do. */
const GROUNDS: Readonly<Record<string, readonly Ground[]>> = {
  forest: ["woods"],
  plain: ["meadow"],
  garden: ["meadow"],
  snow: ["meadow", "rock"],
  marsh: ["marsh"],
  coast: ["shore"],
  mountain: ["rock"],
  cave: ["rock"],
  fire: ["rock"],
  ruin: ["meadow", "rock"],
};

/** So many of a kind graze, hunt or stand guard together. */
const HERD = 3;

export const monsterRows: RowMaker = (zone, room) =>
  SPAWNS.filter(({ area }) => area.zone === zone).map((spawn): MapRow => {
    const { kind, marker: id, monster, area, spots } = spawn;
    const { name, level, pet } = monster;
    const wish = { id, area: area.name, suits: homeOf(monster) };
    const [at = [0, 0], ...others] = room.patches(wish, spots, kind === "pets" ? HERD : 1);
    const portrait = portraitOf(monster);
    const links = portrait ? { monster: portrait } : {};
    const told = { id, zone, at, name, level, links };
    const facts = { area: area.name, npc: monster.id };
    const petFacts = pet && { pet: petFact(pet) };
    switch (kind) {
      case "abyssBoss": {
        const times = TIMES[name];
        if (!times) throw new Error(`Nobody knows when ${name} appears`);
        const { timer, schedule, ...known } = times;
        return row(kind, {
          ...told,
          ...known,
          links: { ...links, timer },
          facts: { ...facts, schedule },
        });
      }
      case "pets": {
        if (!pet) throw new Error(`${name} gives no pet`);
        const points = [at, ...others];
        const spawnFacts = { npc: monster.id, monster: name, pet: petFact(pet), points };
        return row(kind, { ...told, level: null, facts: spawnFacts });
      }
      case "elite":
        return row(kind, { ...told, facts: { ...facts, ...petFacts } });
      default: {
        const title = titleOfFieldBoss(area);
        return row(kind, { ...told, facts: { ...facts, title, ...petFacts, spots: others } });
      }
    }
  });

/** Fish stay in the water, and everybody else on the kind of land that suits the family. */
function homeOf({ family }: Monster): Suits {
  if (family?.genus && family.body === "fish") return place => !isDry(place);
  const grounds = new Set(family?.lands.flatMap(land => GROUNDS[land] ?? []));
  return grounds.size === 0 ? isDry : ({ ground }) => grounds.has(ground);
}

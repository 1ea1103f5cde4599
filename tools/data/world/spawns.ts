import { grouped } from "../../../shared/grouped";
import type { ZoneKey } from "../../../shared/map/zones";
import { AREAS, type Area } from "./areas";
import { markerId, numberFrom } from "./ids";
import type { Monster } from "./monster";
import { bossNamed, MONSTERS, monsterWithId } from "./monsters";
import { factionOf } from "./zones";

/** A monster that the map shows. The terrain says where its spots lie. */
export interface Spawn {
  readonly kind: "fieldBoss" | "abyssBoss" | "elite" | "pets";
  /** The marker's id. */
  readonly marker: string;
  readonly monster: Monster;
  readonly area: Area;
  /** In how many places it may stand. */
  readonly spots: number;
}

const ABYSS_BOSSES = [2600068, 2600084, 2600089, 2600093, 2600094, 2600096, 2600097, 2600098].map(
  monsterWithId,
);
const OTHER_BOSSES = AREAS.flatMap(({ fieldBoss }) =>
  fieldBoss ? bossNamed(fieldBoss) : [],
).filter(boss => !ABYSS_BOSSES.includes(boss));

/** Who leads three of the peoples in Reshanta. */
const LEADERS = [2600311, 2600364, 2600512].map(monsterWithId);

/** How many markers of elites each map has; the others show no monsters. */
const ELITES: Readonly<Partial<Record<ZoneKey, number>>> = {
  verteron: 80,
  altgard: 67,
  "reshanta-lower": 132,
};

const GIVERS = MONSTERS.filter(
  ({ area, pet }) => area && area.zone in ELITES && pet && pet.from !== "elsewhere",
);
const LONE_ELITES = [
  ...OTHER_BOSSES.filter(({ area }) => area?.zone === "reshanta-lower"),
  ...LEADERS,
].map(monster => spawn("elite", monster));
const FURTHER_ELITES = furtherPlaces();
/** So many monsters are known as elites first, and only then for their pets. */
const FAMOUS = new Set([...new Set(FURTHER_ELITES.map(({ monster }) => monster))].slice(0, 10));

/** A monster's first marker comes first: links to the monster lead there. */
export const SPAWNS: readonly Spawn[] = [
  ...ABYSS_BOSSES.map(boss => spawn("abyssBoss", boss)),
  ...OTHER_BOSSES.filter(({ area }) => area?.zone !== "reshanta-lower").map(boss =>
    spawn("fieldBoss", boss, 3),
  ),
  ...LONE_ELITES,
  ...FURTHER_ELITES.filter(({ monster }) => FAMOUS.has(monster)),
  ...GIVERS.map(monster => spawn("pets", monster, spotsOf(monster))),
  ...FURTHER_ELITES.filter(({ monster }) => !FAMOUS.has(monster)),
];

/** In how many places of its area a common monster stands. */
export function spotsOf({ id }: Monster): number {
  return numberFrom("spots of monsters", [id], 3, 9);
}

/** The strongest giver of each area stands in other places as an elite, strongest first. */
function furtherPlaces(): Spawn[] {
  const strongest = [
    ...grouped(
      GIVERS.filter(({ boss }) => !boss),
      ({ area }) => area,
    ).values(),
  ]
    .flatMap(monsters => monsters.sort(byStrength).slice(0, 1))
    .sort((a, b) => Number(isOfAbyss(b)) - Number(isOfAbyss(a)) || byStrength(a, b));
  return [...grouped(strongest, ({ area }) => area?.zone)].flatMap(([zone, monsters]) => {
    const lone = LONE_ELITES.filter(({ area }) => area.zone === zone).length;
    const markers = ((zone && ELITES[zone]) ?? 0) - lone;
    return Array.from({ length: markers }, (_, i) => {
      const monster = monsters[i % monsters.length] as Monster;
      return spawn("elite", monster, 1, 1 + Math.floor(i / monsters.length));
    });
  });
}

/** Nowhere are they feared more. */
function isOfAbyss({ area }: Monster): boolean {
  return area !== null && factionOf(area.zone) === null;
}

/** The higher level first. */
function byStrength(a: Monster, b: Monster): number {
  return (b.level ?? 0) - (a.level ?? 0) || a.id - b.id;
}

function spawn(kind: Spawn["kind"], monster: Monster, spots = 1, place = 1): Spawn {
  const { area, name } = monster;
  if (!area) throw new Error(`Nobody knows where ${name} stands`);
  return { kind, marker: markerOf(kind, monster, area, place), monster, area, spots };
}

function markerOf(kind: Spawn["kind"], { id }: Monster, { zone }: Area, place: number): string {
  if (kind === "elite") return markerId("elite", zone, id, ...(place > 1 ? [place] : []));
  return kind === "pets" ? `pets:${zone}:${id}` : `${kind}:${id}`;
}

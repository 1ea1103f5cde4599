import type { Grade } from "../../../shared/database/words/grades";
import { grouped } from "../../../shared/grouped";
import { type Row, readRows } from "../tables";
import { BOSSES, COMMONERS, isExpedition, isSeenFalling, LAST_BOSSES } from "./droppers";
import type { Family } from "./families";
import { HIGHEST_LEVEL } from "./highest-level";
import { numberFrom } from "./ids";
import type { Item } from "./item";
import { ITEMS } from "./items";
import { lookUp } from "./look-up";
import type { Monster } from "./monster";
import { originIn } from "./origins";
import type { Place } from "./places";

/** An item that a monster leaves. */
export interface Drop {
  readonly monster: Monster;
  readonly item: Item;
  /** The chance in percent. */
  readonly rate: number;
  /** Null where it is the same in all. */
  readonly difficulty: string | null;
  /** Whether it lies in the cube that the boss leaves behind: that doesn't tell whose template fell. */
  readonly isReward: boolean;
}

const chancesOf = lookUp(
  "chance",
  readRows(new URL("./items.md", import.meta.url), "Chances", row => ({
    what: row.text("What"),
    Common: row.optionalNumber("Common"),
    Rare: row.optionalNumber("Rare"),
    Legend: row.optionalNumber("Epic"),
    Unique: row.optionalNumber("Unique"),
  })),
  ({ what }) => what,
);

/** Items that one row tells: the pieces of a line, a stone in its grades. Chests hold the bound ones. */
interface Lot {
  readonly row: Row;
  readonly items: readonly Item[];
  readonly from: readonly string[];
  /** Whose line it is. */
  readonly people: Family | null;
}

const LOTS: readonly Lot[] = [
  ...grouped(
    ITEMS.filter(({ gear }) => !gear?.copy.has("bound")),
    ({ row }) => row,
  ),
].map(([row, items]) => ({
  row,
  items,
  from: items[0]?.from ?? [],
  people: items[0]?.gear?.line?.people ?? null,
}));

/** From the items' own sources. */
const TOLD = LOTS.flatMap(lot =>
  lot.row.check(() => lot.from.flatMap(word => dropsFrom(lot, word))),
);

/** One stone in its grades each. */
const MANASTONES = [
  ...grouped(
    ITEMS.filter(({ category }) => category === "Manastone"),
    ({ name }) => name,
  ).values(),
];

/** The lines that a people drops, and where. */
const DROPPED_LINES = LOTS.filter(({ people }) => people).map(({ items, from }) => ({
  items,
  level: items[0]?.level ?? 1,
  places: from.flatMap(word => originIn(word).place ?? []),
}));

/** Who drops what: from the items' own sources, and from what a monster is. */
export const DROPS: readonly Drop[] = [
  ...TOLD,
  ...gifts(),
  ...leavings(),
  ...manastones(),
  ...hoards(),
];

function dropsFrom({ items, people }: Lot, word: string): Drop[] {
  const { chance, bosses, place, family, source } = originIn(word);
  if (source) return [];
  if (bosses) {
    return items.flatMap(item =>
      bosses.flatMap(boss => bossDrops(boss, item, whatOf(item), chance)),
    );
  }
  if (family) {
    return COMMONERS.filter(monster => monster.family === family).flatMap(monster =>
      items.map(item => drop(monster, item, chance ?? 0)),
    );
  }
  if (!place || items.some(isGift)) return [];
  if (!people) throw new Error(`Nothing says who in ${place.name} drops it`);
  const level = items[0]?.level ?? 1;
  const dwellers = COMMONERS.filter(
    monster => monster.family === people && monster.place === place && suits(monster, level),
  );
  const lesser = lesserBosses(place, dwellers);
  if (dwellers.length + lesser.length === 0) {
    throw new Error(`No ${people.name} near level ${level} lives in ${place.name}`);
  }
  return [
    ...peoplesDrops(items, dwellers),
    ...lesser.flatMap((boss, i) =>
      shareOf(items, i, lesser.length, 10).flatMap(item =>
        bossDrops(boss, item, "a lesser boss's line"),
      ),
    ),
  ];
}

function whatOf({ gear }: Item): string {
  if (!gear) return "a boss's materials";
  return gear.line ? "a boss's line" : "a boss's own piece";
}

/** Each of a people's monsters has a few pieces of its lines, always the same ones. */
function peoplesDrops(items: readonly Item[], dwellers: readonly Monster[]): Drop[] {
  const names = [...new Set(dwellers.map(({ name }) => name))];
  return dwellers.flatMap(monster =>
    shareOf(items, names.indexOf(monster.name), names.length, 2).map(item =>
      drop(monster, item, chanceOf("a people's line", item)),
    ),
  );
}

/** Nobody drops gear that is far from his own level. */
function suits(monster: Monster, gear: number): boolean {
  return reaches(monster, gear) && (gear === HIGHEST_LEVEL || (monster.level ?? 0) <= gear + 12);
}

function reaches({ level }: Monster, thing: number): boolean {
  return level !== null && level >= thing - 2;
}

/** Whoever stands before the last boss, who keeps to the line that is named after him. */
function lesserBosses(place: Place, dwellers: readonly Monster[]): Monster[] {
  if (place.kind === "zone") return [];
  const there = BOSSES.filter(boss => boss.place === place);
  if (place.parts === 1) return there.filter(boss => !LAST_BOSSES.includes(boss));
  const parts = new Set(dwellers.map(({ part }) => part));
  const isEmpty = !COMMONERS.some(monster => monster.place === place);
  return LAST_BOSSES.filter(boss => there.includes(boss) && (isEmpty || parts.has(boss.part)));
}

/** Deals things out to so many hands: each gets about as many as told, and nothing is left over. */
function shareOf<Thing>(things: readonly Thing[], hand: number, hands: number, about: number) {
  const shares = Math.min(hands, Math.ceil(things.length / about));
  return things.filter((_, i) => i % shares === hand % shares);
}

function isGift({ slot, category }: Item): boolean {
  return slot === "arcana" || category === "Theostone";
}

/** Arcana and theostones: the last boss of each dungeon of their level gives one, in all its grades. */
function gifts(): Drop[] {
  return [...grouped(ITEMS.filter(isGift), ({ slot }) => slot).values()].flatMap(items => {
    const names = [...new Set(items.map(({ name }) => name))];
    const places = new Set(items.flatMap(({ from }) => from.map(word => originIn(word).place)));
    const level = items[0]?.level ?? 1;
    const givers = LAST_BOSSES.filter(
      boss => boss.place && places.has(boss.place) && reaches(boss, level),
    );
    return givers.flatMap((boss, i) =>
      items
        .filter(({ name }) => name === names[i % names.length])
        .flatMap(item => bossDrops(boss, item, "a gift of the last boss")),
    );
  });
}

/** Creatures leave their remains, and peoples what they carry. */
function leavings(): Drop[] {
  const left = grouped(ITEMS, ({ family }) => family);
  return COMMONERS.flatMap(monster =>
    (left.get(monster.family) ?? []).map(item => {
      const what = monster.family?.genus ? "a creature's spoils" : "a people's goods";
      return drop(monster, item, chanceOf(isFind(item) ? "a rare find" : what, item));
    }),
  );
}

/** A people carries one kind of common manastone, a boss with a name has one in the better grades. */
function manastones(): Drop[] {
  return [
    ...COMMONERS.filter(({ family }) => family && !family.genus).flatMap(monster =>
      manastoneOf(monster.family?.name ?? "")
        .filter(({ grade }) => grade === "Common")
        .map(item => drop(monster, item, chanceOf("a people's manastone", item))),
    ),
    ...BOSSES.filter(({ family }) => !family).flatMap(boss =>
      manastoneOf(boss.name)
        .filter(({ grade }) => grade !== "Common")
        .map(item => ({
          ...drop(boss, item, chanceOf("a boss's manastone", item)),
          isReward: !isSeenFalling(boss),
        })),
    ),
  ];
}

function manastoneOf(name: string): readonly Item[] {
  return MANASTONES[numberFrom("manastones", [name], 0, MANASTONES.length - 1)] ?? [];
}

/** What makes a lesser boss worth the fight: a better manastone, his family's rare find, and gear. */
function hoards(): Drop[] {
  const finds = grouped(ITEMS.filter(isFind), ({ family }) => family);
  const armed = new Set(TOLD.flatMap(({ monster, item }) => (item.gear ? monster : [])));
  const worth = (boss: Monster, what: string, items: readonly Item[]) =>
    items.map(item => ({ ...drop(boss, item, chanceOf(what, item)), isReward: true }));
  return BOSSES.filter(({ family, place }) => family && place?.kind !== "awakening").flatMap(
    boss => [
      ...worth(boss, "a lesser boss's find", finds.get(boss.family) ?? []),
      ...worth(
        boss,
        "a boss's manastone",
        manastoneOf(boss.name).filter(({ grade }) => grade === "Rare"),
      ),
      ...worth(boss, "a lesser boss's line", armed.has(boss) ? [] : spareGear(boss)),
    ],
  );
}

/** Three pieces of a line that others on the same road drop, as near to the boss's level as there is one. */
function spareGear({ id, level, place }: Monster): Item[] {
  if (!place) return [];
  const isOnRoad = (other: Place) =>
    other.kind !== "raid" && isExpedition(other) === isExpedition(place);
  const distance = (line: { level: number }) => Math.abs(line.level - (level ?? place.level));
  const lines = DROPPED_LINES.filter(({ places }) => places.some(isOnRoad));
  const nearest = Math.min(...lines.map(distance));
  const near = lines.filter(line => distance(line) <= nearest + 2);
  const items = near[numberFrom("hoards", [id], 0, near.length - 1)]?.items ?? [];
  const first = numberFrom("hoards", [id, "first piece"], 0, items.length - 1);
  const step = Math.max(1, Math.floor(items.length / 3));
  return [0, 1, 2].flatMap(turn => items[(first + turn * step) % items.length] ?? []);
}

function isFind({ category }: Item): boolean {
  return category === "Find";
}

/** Expeditions are kinder in Conquest: there the better grades fall. */
function bossDrops(boss: Monster, item: Item, what: string, given: number | null = null): Drop[] {
  const rate = given ?? chanceOf(what, item);
  const all = { ...drop(boss, item, rate), isReward: !isSeenFalling(boss) };
  if (boss.instance?.category !== "expedition") return [all];
  if (!isBetter(item.grade)) return [{ ...all, difficulty: "Exploration and Conquest" }];
  const conquest = { ...all, difficulty: "Conquest" };
  if (what !== "a boss's line") return [conquest];
  return [conquest, { ...drop(boss, item, rate / 4), difficulty: "Exploration" }];
}

function isBetter(grade: Grade): boolean {
  return grade === "Legend" || grade === "Unique";
}

function drop(monster: Monster, item: Item, chance: number): Drop {
  const luck = numberFrom("luck", [monster.name, monster.part, item.id], 80, 120) / 100;
  const scarcity = item.gear?.line && item.category === "Greatsword" ? 0.5 : 1;
  const rate = chance >= 100 ? 100 : Number((chance * luck * scarcity).toPrecision(2));
  return { monster, item, rate, difficulty: null, isReward: false };
}

function chanceOf(what: string, { grade, name }: Item): number {
  const chances = chancesOf(what);
  const chance = grade in chances ? chances[grade as keyof typeof chances] : null;
  if (typeof chance !== "number") throw new Error(`No chance for ${what} of ${name}, ${grade}`);
  return chance;
}

/*
 * Feeds the readers of site answers with damaged copies of good answers and checks that each
 * result is either null or a record of the expected shape. Shapes are predicates, built up from
 * small ones such as text, list and maybe into one for each kind of record. The functions damaged
 * and damagedWithin call each other to walk a good answer and make generators that drop, repeat or
 * replace its parts. The table at the end ties each reader to its sample answers and its shape.
 */
import fc from "fast-check";
import { expect, test } from "vitest";
import type { Character, FullItem, GameInfo, SearchResult } from "../../shared/lookup/types";
import { toCharacter } from "./character";
import { toGameInfo } from "./game-info";
import { toItemCard } from "./item";
import { toSearchResult } from "./search-result";
import { CARD, EQUIPMENT, GAME_INFO, INFO, SEARCH } from "./test-answers";

type Shape = (value: unknown) => boolean;

const text: Shape = value => typeof value === "string";
/**
 * NaN is refused because typeof calls it a number too; Infinity passes.
 */
const number: Shape = value => typeof value === "number" && !Number.isNaN(value);
const flag: Shape = value => typeof value === "boolean";
const maybe =
  (shape: Shape): Shape =>
  value =>
    value === null || shape(value);
const list =
  (shape: Shape): Shape =>
  value =>
    Array.isArray(value) && value.every(shape);
/** Exactly these fields, each of its shape. */
const record =
  <T>(fields: Record<keyof T, Shape>): Shape =>
  value =>
    typeof value === "object" &&
    value !== null &&
    Object.keys({ ...value, ...fields }).every(
      key => key in fields && fields[key as keyof T](value[key as keyof typeof value]),
    );

/**
 * Kept as bare fields because the rows of a search result spread them among their own, while a
 * character holds them as a record.
 */
const ref = { region: text, serverId: number, characterId: text };
const stat = record({ type: text, name: text, value: number, effects: list(text) });
/**
 * Naming the type makes the compiler demand a shape for each of its fields, so a field added to
 * the type must be added here as well.
 */
const gear = record<Character["gear"][number]>({
  id: maybe(number),
  slotPos: maybe(number),
  slot: text,
  slotLabel: text,
  name: text,
  grade: maybe(text),
  enchant: number,
  exceed: number,
  icon: maybe(text),
});
const skills = list(
  record<Character["skills"]["active"][number]>({
    id: number,
    name: text,
    level: number,
    needLevel: maybe(number),
    icon: maybe(text),
    acquired: flag,
    equipped: flag,
  }),
);
const titleGroup = record<Character["titles"]["groups"][number]>({
  category: text,
  owned: number,
  total: number,
  equipped: maybe(record({ name: text, grade: maybe(text), effects: list(text) })),
});
const character = record<Character>({
  ref: record(ref),
  name: text,
  level: maybe(number),
  className: maybe(text),
  race: maybe(text),
  gender: maybe(text),
  serverName: text,
  legion: maybe(text),
  title: maybe(record({ name: text, grade: maybe(text) })),
  combatPower: maybe(number),
  itemLevel: maybe(number),
  portrait: maybe(text),
  mainStats: list(stat),
  moreStats: list(stat),
  gear: list(gear),
  skins: list(gear),
  pet: maybe(record({ name: text, level: maybe(number), icon: maybe(text) })),
  wing: maybe(record({ name: text, grade: maybe(text), enchant: number, icon: maybe(text) })),
  skills: record({ active: skills, passive: skills, stigma: skills }),
  daevanion: list(record({ name: text, open: number, total: number, percent: number })),
  titles: record({ owned: number, total: number, groups: list(titleGroup) }),
  officialUrl: text,
  partial: flag,
});
const itemStats = list(record({ name: text, value: text, min: maybe(text), extra: maybe(text) }));
const item = record<FullItem>({
  id: number,
  name: text,
  grade: maybe(text),
  category: maybe(text),
  icon: maybe(text),
  itemLevel: maybe(number),
  itemLevelBonus: number,
  equipLevel: maybe(number),
  enchant: number,
  maxEnchant: maybe(number),
  classes: list(text),
  mainStats: itemStats,
  imprint: itemStats,
  imprintRate: maybe(text),
  stones: list(record({ name: text, value: text, grade: maybe(text) })),
  stoneSlots: number,
  godStones: list(record({ name: text, desc: text, grade: maybe(text) })),
  skills: list(record({ name: text, level: maybe(number), icon: maybe(text) })),
  sources: list(text),
  tradable: maybe(flag),
  gradeName: maybe(text),
  type: maybe(text),
  race: maybe(text),
  maxExceed: number,
  godStoneSlots: number,
  imprintCount: number,
  imprintRandom: flag,
  tradablePersonal: maybe(flag),
  desc: maybe(text),
  coolTime: maybe(number),
  duration: maybe(record({ min: number, max: number })),
  set: maybe(
    record<NonNullable<FullItem["set"]>>({
      id: text,
      name: text,
      pieces: list(record({ id: number, name: text, grade: maybe(text) })),
      bonuses: list(record({ pieces: number, effects: list(text) })),
    }),
  ),
});
const searchResult = record<SearchResult>({
  rows: list(
    record({
      ...ref,
      name: text,
      level: maybe(number),
      className: maybe(text),
      race: maybe(text),
      serverName: text,
      portrait: maybe(text),
    }),
  ),
  total: number,
  page: number,
  pages: number,
});
const gameInfo = record<GameInfo>({
  region: text,
  servers: list(record({ id: number, name: text, race: maybe(text) })),
  // The keys are class ids that aren't known beforehand, so only the names are checked.
  classes: value => Object.values(value as object).every(text),
});

/** A good answer in which anything may be missing or something else. */
function damaged(good: unknown): fc.Arbitrary<unknown> {
  // The word constructor is a key that plain objects inherit, so a careless lookup by it would
  // yield a function instead of nothing. Infinity is a number that JSON can't carry but typeof
  // lets through.
  const junk = fc.oneof(fc.jsonValue({ maxDepth: 1 }), fc.constantFrom("constructor", Infinity));
  // Junk can strike at each level: a top-level field escapes it, together with the answer around
  // it, in about 0.9 × 0.9 = 81 of 100 cases.
  return fc.oneof({ weight: 9, arbitrary: damagedWithin(good) }, { weight: 1, arbitrary: junk });
}

function damagedWithin(good: unknown): fc.Arbitrary<unknown> {
  if (Array.isArray(good)) {
    // Up to four entries, each null or a damaged copy of some sample entry, so lists come out
    // empty, repeated or in another order.
    return fc.array(fc.oneof(fc.constant(null), ...good.map(damaged)), { maxLength: 4 });
  }
  if (typeof good !== "object" || good === null) return fc.constant(good);
  const fields = Object.entries(good).map(([key, value]) => [key, damaged(value)]);
  // With no required keys, any field may be absent.
  return fc.record(Object.fromEntries(fields), { requiredKeys: [] });
}

const REF = { region: "eu", serverId: 1301, characterId: "abcdefghijklmnop" } as const;

// Each row gives a name, the sample answers, the reader that takes them as arguments, and the
// shape of its result.
test.each<[string, readonly unknown[], (...sent: unknown[]) => unknown, Shape]>([
  ["a character", [INFO, EQUIPMENT], (...sent) => toCharacter(sent[0], sent[1], REF), character],
  ["an item", [CARD], toItemCard, item],
  ["a search", [SEARCH], sent => toSearchResult(sent, { 29: "Cleric" }, "eu"), searchResult],
  ["a region", GAME_INFO, (...sent) => toGameInfo("eu", sent[0], sent[1]), gameInfo],
])("whatever the site answers for %s becomes a sound record or none", (_, good, read, shape) => {
  // The undamaged answers must give a whole record, not null. Without this, a reader that gave
  // null for everything would pass the runs below.
  expect(shape(read(...good))).toBe(true);
  fc.assert(
    fc.property(fc.tuple(...good.map(damaged)), sent => maybe(shape)(read(...sent))),
    { numRuns: 400 },
  );
});

import { zoneName } from "../../../shared/database/words/zone-names";
import { cardWithId } from "../world/cards";
import { AREA_NAMES, type Checks, counted, having, section } from "./kit";

const titles = section("titles").rows;
const achievements = section("achievements");
const legion = section("legion");
const passes = section("passes").rows;
const store = section("store");
const products = store.rows.flatMap(({ items }) => items);
const lore = section("lore").rows;
const notes = section("lore-index").rows;

const decorations = legion.extra?.decorations ?? [];
const paid = achievements.rows.flatMap(({ rewards }) => rewards);

export const DEEDS: Checks = {
  tallies: [
    {
      of: "titles",
      counted: {
        rows: titles.length,
        visible: titles.filter(({ visible }) => visible).length,
        ...having(titles, "how", "equip"),
      },
      stated: { rows: 1434, visible: 734, how: 837, equip: 978 },
    },
    {
      of: "achievements",
      counted: {
        rows: achievements.rows.length,
        groups: achievements.extra?.sections.flatMap(({ groups }) => groups).length ?? 0,
        titleNames: achievements.rows.flatMap(({ titleNames }) => titleNames).length,
        rewards: paid.length,
        icons: paid.filter(({ icon }) => icon).length,
        ...having(achievements.rows, "tiers", "npcs", "unconfirmed", "season"),
        ...counted(achievements.rows.flatMap(({ faction, category }) => [faction, category])),
      },
      stated: {
        ...{ groups: 28, titleNames: 192, tiers: 287, npcs: 62, unconfirmed: 5, season: 70 },
        ...{ rows: 489, rewards: 921, icons: 350, Both: 293, Elyos: 99, Asmodian: 97 },
        ...{ Adventure: 162, Challenge: 61, Growth: 52, Items: 76, Dungeons: 68 },
      },
    },
    {
      of: "Legion levels and decorations",
      counted: {
        levels: legion.rows.length,
        decorations: decorations.length,
        ...having(decorations, "id", "icon"),
        ...counted(decorations.flatMap(({ slot, faction }) => [slot, faction])),
      },
      stated: {
        ...{ levels: 20, decorations: 116, id: 5, Colossus: 4, Statue: 20, Artwork: 92 },
        ...{ icon: 115, Both: 72, Elyos: 22, Asmodian: 22 },
      },
    },
    {
      of: "passes",
      counted: { rows: passes.length, ...counted(passes.map(({ type }) => type)) },
      stated: { rows: 194, pass: 2, track: 152, mission: 17, event: 2, attendance: 21 },
    },
    {
      of: "products of the in-game shops",
      counted: {
        rows: store.rows.length,
        shops: store.extra?.shops.length ?? 0,
        ...counted(store.rows.map(({ currency }) => currency)),
      },
      stated: {
        ...{ rows: 90, shops: 10, USD: 35, Quna: 25, Kina: 2, Mileage: 10 },
        "Daeva Pass Shop Coin: Season 1": 18,
      },
    },
    {
      of: "lore entries",
      counted: {
        rows: lore.length,
        ...counted(lore.flatMap(({ kind, faction }) => [kind, faction])),
      },
      stated: {
        ...{ rows: 25, faction: 2, lore: 9, zone: 10, dungeon: 4 },
        ...{ Elyos: 10, Asmodian: 10, Both: 1 },
      },
    },
    {
      of: "lore notes",
      counted: {
        rows: notes.length,
        ...having(notes, "quest", "series", "zone"),
        words: notes.reduce((sum, { words }) => sum + (words ?? 0), 0),
        ...counted(notes.map(({ region }) => region)),
      },
      stated: {
        ...{ rows: 227, quest: 120, series: 30, zone: 191, words: 29_107 },
        ...{ Verteron: 99, Altgard: 88, Ishalgen: 4 },
      },
    },
  ],
  references: [
    {
      from: "the areas of the kibelisks that achievements name",
      names: achievements.rows.flatMap(
        ({ how }) =>
          /^Kibelisk activated: .+, (.+)$/.exec(how)?.slice(1) ??
          (/^Kibelisk/.test(how) ? how : []),
      ),
      known: AREA_NAMES,
    },
    {
      from: "the chapters that titles name",
      names: titles.flatMap(({ how }) =>
        how?.startsWith("Chapter") ? how.replace(/ finished: .*/, "") : [],
      ),
      known:
        section("quests").extra?.chapters.map(
          ({ chapter, zone }) => `Chapter ${chapter} of ${zoneName(zone)}`,
        ) ?? [],
    },
    {
      from: "the sources of souls that the game's own shops sell",
      names: products.flatMap(({ pet, id }) => (pet && id ? cardWithId(id)?.item.sources : [])),
      known: ["Trade Shop"],
    },
    {
      from: "the levels of a pass that bring coins, every fifth",
      names: passes.flatMap(row =>
        row.type === "track" &&
        !row.repeat &&
        [...row.free, ...row.premium].some(({ name }) => name === "Daeva Pass Shop Coin")
          ? row.level % 5
          : [],
      ),
      known: [0],
    },
  ],
};

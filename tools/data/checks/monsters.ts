import type { MapName } from "../../../shared/checklist/types";
import type { DropsChunk } from "../../../shared/database/drops/drops";
import { npcKindLine, npcPlace } from "../../../shared/database/npcs/npc-words";
import { shipped } from "../shipped";
import { HIGHEST_LEVEL } from "../world/highest-level";
import { type Checks, counted, having, MARKERS, section } from "./kit";

const npcs = section("npcs").rows;
const pets = section("pets").rows;
const nightmare = section("nightmare").rows;
const towers = section("awakening").rows;
const dungeons = section("dungeons").rows;
const numbered = shipped<Record<string, MapName>>("maps.json");
const maps = Object.values(numbered);

const givers = pets.flatMap(pet =>
  pet.monsters.map(({ name = "" }) => ({ pet, name: name ?? "", family: familyOf(pet.key) })),
);
/** By name; whoever stands in a cube's list is found that way too. */
const droppers = new Set(
  shipped<DropsChunk>("database/drops.json").monsters.map(([, name]) => name),
);
const bosses = npcs.filter(({ boss, dummy }) => boss && !dummy);
const meterNpcs = shipped<Record<string, [string, number, null, string | null]>>("npcs.json");

const variants = dungeons.flatMap(({ variants }) => variants);
const dungeonBosses = dungeons.flatMap(({ bosses }) => bosses);
const tiers = towers.flatMap(({ tiers }) => tiers);

/** The level that each map's gate asks for. */
const gates = new Map<number | undefined, number>(
  variants.flatMap(({ id, gate }) => (gate ? [[id, gate.minLevel]] : [])),
);

const transcendence = new Set(
  dungeons
    .filter(({ category }) => category === "transcendence")
    .flatMap(({ variants }) => variants.map(({ id }) => id)),
);

const dungeonNames = new Map(
  dungeons.flatMap(({ name, variants }) => variants.map(({ id }) => [id, name] as const)),
);
/** What the list says of each, save for the drops, which its namesakes share. */
const readings = npcs
  .filter(({ dummy }) => !dummy)
  .map(npc =>
    [npc.name, npcKindLine(npc), npcPlace(npc, map => dungeonNames.get(map)), npc.level].join("|"),
  );

function namesOf(rows: readonly { readonly name: string | null }[]): string[] {
  return rows.map(({ name }) => name ?? "");
}

function repeated(names: readonly string[]): string[] {
  return names.filter((name, i) => names.indexOf(name) < i);
}

/** "BlackDragon" of "BlackDragon_02". */
function familyOf(key: string): string {
  return key.replace(/_.*/, "");
}

/** Whether both begin with the same word, and this isn't the family's own: or else share the whole name. */
function isNamedAfter(monster: string, pet: string, family: string): boolean {
  const word = pet.split(" ")[0] ?? "";
  return monster === pet || (!family.startsWith(word) && monster.startsWith(`${word} `));
}

export const MONSTERS: Checks = {
  slips: {
    "names that stand for two pets, or twice for one": repeated(givers.map(({ name }) => name)),
    "bosses that nobody finds": namesOf(bosses.filter(({ dungeon, map }) => !dungeon && !map)),
    "bosses that nobody wants to find": namesOf(bosses.filter(({ name }) => !droppers.has(name))),
    "NPCs that read like another one": repeated(readings),
    "who stands behind a gate for higher levels": namesOf(
      npcs.filter(({ dungeon, level }) => level && level < (gates.get(dungeon) ?? 0)),
    ),
    "who is above the highest level, or for whom it is too low": namesOf(
      [
        // The bosses of the Nightmare may be above it.
        ...npcs.filter(({ category }) => category !== "Nightmare"),
        ...MARKERS,
        ...dungeonBosses,
        ...variants.map(({ id, gate }) => ({ name: String(id), level: gate?.minLevel })),
      ].filter(({ level }) => (level ?? 0) > HIGHEST_LEVEL),
    ),
  },
  tallies: [
    {
      of: "NPCs",
      counted: {
        rows: npcs.length,
        ...having(
          npcs,
          "boss",
          "field",
          "dummy",
          "pic",
          "monsterIcon",
          "pet",
          "map",
          "unconfirmed",
        ),
      },
      stated: {
        ...{ rows: 12_959, boss: 1386, field: 61, dummy: 165, pic: 47, monsterIcon: 8121 },
        ...{ pet: 1977, map: 482, unconfirmed: 184 },
      },
    },
    {
      of: "pets",
      counted: {
        rows: pets.length,
        ...having(pets, "souls", "zones", "unconfirmed", "pic"),
        monsters: pets.flatMap(({ monsters }) => monsters).length,
        ...counted(pets.map(({ genus }) => genus)),
      },
      stated: {
        ...{ rows: 211, souls: 195, zones: 152, unconfirmed: 8, pic: 211, monsters: 1977 },
        ...{ Fera: 65, Natura: 48, Varian: 46, Cogni: 41, Special: 11 },
      },
    },
    {
      of: "Nightmare bosses",
      counted: {
        rows: nightmare.length,
        ids: nightmare.flatMap(({ ids }) => ids).length,
        ...having(nightmare, "zone", "level", "monsterIcon", "unconfirmed"),
      },
      stated: { rows: 30, ids: 300, zone: 7, level: 7, monsterIcon: 30, unconfirmed: 4 },
    },
    {
      of: "Awakening towers",
      counted: {
        rows: towers.length,
        tiers: tiers.length,
        ...having(tiers, "unconfirmed"),
        bosses: tiers.flatMap(({ bosses }) => bosses).length,
      },
      stated: { rows: 6, tiers: 38, unconfirmed: 14, bosses: 44 },
    },
    {
      of: "dungeons",
      counted: {
        rows: dungeons.length,
        ...counted(dungeons.flatMap(({ kind, category }) => [kind, category && `of ${category}`])),
        ...having(dungeons, "itemLevel", "bosses", "map", "checklist", "unconfirmed", "modes"),
        allBosses: dungeonBosses.length,
        bossesWithoutLevel: dungeonBosses.filter(({ level }) => !level).length,
      },
      stated: {
        ...{ rows: 249, party: 16, raid: 3, daily: 3, bosschallenge: 1, awaken: 6, ascension: 12 },
        ...{ growth: 2, guild: 2, seal: 121, quest: 74, matching: 9 },
        ...{ "of expedition": 11, "of transcendence": 5, "of sanctuary": 3, "of ascension": 6 },
        ...{ itemLevel: 7, map: 164, checklist: 147, unconfirmed: 24, modes: 1 },
        ...{ bosses: 249, allBosses: 870, bossesWithoutLevel: 31 },
      },
    },
    {
      of: "variants of dungeons",
      counted: {
        rows: variants.length,
        ...having(variants, "difficulty", "label", "tier", "gate", "unconfirmed"),
      },
      stated: { rows: 384, difficulty: 101, label: 115, tier: 16, gate: 19, unconfirmed: 14 },
    },
    {
      of: "names of maps",
      counted: {
        rows: maps.length,
        names: new Set(maps.map(({ name }) => name)).size,
        ...counted(maps.flatMap(({ type, difficulty }) => [type, difficulty])),
        ...having(maps, "type", "difficulty", "tier", "label"),
      },
      stated: {
        ...{ rows: 763, names: 574, type: 719, difficulty: 98, tier: 22, label: 77 },
        ...{ instancelayer: 206, seal: 162, quest: 103, fieldevent: 84, party: 55, awaken: 38 },
        ...{ matching: 23, ascension: 14, abyssartifact: 12, growth: 6, guild: 4, raid: 4 },
        ...{ abyss: 3, daily: 3, personalagit: 1, bosschallenge: 1 },
        ...{ hard: 31, normal: 25, easy: 23, extreme: 8, advanced: 6, despair: 2, hell: 2 },
      },
    },
  ],
  references: [
    {
      from: "the pets of monsters that bear a pet's name, or its first word",
      names: givers.flatMap(({ pet, name, family }) => {
        const namesake = pets.find(
          other => familyOf(other.key) === family && isNamedAfter(name, other.name, family),
        );
        return namesake ? `${name}: ${pet.name}` : [];
      }),
      known: givers
        .filter(({ pet, name, family }) => isNamedAfter(name, pet.name, family))
        .map(({ pet, name }) => `${name}: ${pet.name}`),
    },
    {
      from: "the pets of whoever bears a pet's whole name",
      names: npcs
        .filter(({ name, boss }) => !boss && pets.some(pet => pet.name === name))
        .map(({ name, pet }) => `${name}: ${pet}`),
      known: pets.map(({ id, name }) => `${name}: ${id}`),
    },
    {
      from: "the categories of the bosses of Transcendence",
      names: npcs
        .filter(({ boss, dungeon }) => boss && transcendence.has(dungeon ?? 0))
        .map(({ category }) => category),
      known: ["Transcendence"],
    },
    {
      from: "the categories of the meter's NPCs",
      names: Object.entries(meterNpcs).map(([id, [, , , category]]) => `${id} ${category}`),
      known: npcs.map(({ id, category = null }) => `${id} ${category}`),
    },
    {
      from: "the monsters of pets",
      names: pets.flatMap(({ id, monsters }) => monsters.map(monster => `${monster.id} ${id}`)),
      known: npcs.map(({ id, pet }) => `${id} ${pet}`),
    },
    {
      from: "the titles of field bosses, on their markers",
      names: npcs.flatMap(({ id, field, map = [] }) =>
        field && map.some(({ row }) => row.startsWith("fieldBoss")) ? `${id} ${field.title}` : [],
      ),
      known: MARKERS.flatMap(({ facts }) =>
        "title" in facts ? `${facts.npc} ${facts.title}` : [],
      ),
    },
    {
      from: "the bosses of towers",
      names: tiers.flatMap(({ bosses }) => bosses.map(({ id, name }) => `${id} ${name}`)),
      known: npcs.map(({ id, name }) => `${id} ${name}`),
    },
    {
      from: "the bosses of dungeons",
      names: dungeonBosses.flatMap(({ name, ids }) => ids.map(id => `${id} ${name}`)),
      known: npcs.map(({ id, name }) => `${id} ${name}`),
    },
    {
      from: "the bosses who live in a dungeon",
      names: npcs.flatMap(({ id, boss, dungeon }) => (boss && dungeon ? `${dungeon} ${id}` : [])),
      known: variants.flatMap(({ id, bosses }) => bosses.map(boss => `${id} ${boss}`)),
    },
  ],
};

import { PET_GENERA } from "../../../shared/catalog/pet-genera";
import type { MonsterZone, PetMonster, PetRecord } from "../../../shared/database/pets/pets";
import { grouped } from "../../../shared/grouped";
import { readRows } from "../tables";
import { MONSTERS } from "../world/monsters";
import { PETS, type Pet, petPicture, soulOf } from "../world/pets";
import { SPAWNS, spotsOf } from "../world/spawns";
import { writeChunk } from "./write-chunk";

/** What a pet gives, each word after its genus. */
const STATS = [
  "Attack",
  "Defense",
  "Accuracy",
  "Evasion",
  "Critical Hit",
  "Critical Hit Resist",
  "Block",
];

export function make(folder: string): void {
  const genera = readRows(new URL("../world/pets.md", import.meta.url), "Genera", row => {
    const key = row.oneOf("Key", Object.keys(PET_GENERA) as (keyof typeof PET_GENERA)[]);
    const word = PET_GENERA[key];
    return { key, word, stats: key === "Special" ? [] : STATS.map(stat => `${word} ${stat}`) };
  });
  const rows = PETS.map(recordOf);
  writeChunk(folder, "pets", {
    counts: {
      monsters: rows.flatMap(({ monsters }) => monsters).length,
      souls: rows.flatMap(({ souls }) => souls).length,
      withGlobalZone: rows.filter(({ zones }) => zones.length > 0).length,
      pictures: rows.filter(({ pic }) => pic).length,
    },
    extra: { genera },
    rows,
  });
}

function recordOf(pet: Pet): PetRecord {
  const givers = MONSTERS.filter(monster => monster.pet === pet);
  const map = SPAWNS.filter(({ kind, monster }) => kind === "pets" && monster.pet === pet);
  const monsters = givers.map((monster): PetMonster => {
    const { id, name, area } = monster;
    const points = area ? spotsOf(monster) : 0;
    const isElsewhere = pet.from === "elsewhere";
    return {
      id,
      name,
      zones: area && !isElsewhere ? [{ zone: area.zone, points }] : [],
      elsewhere: isElsewhere ? points : 0,
    };
  });
  return {
    id: pet.id,
    name: pet.name,
    key: pet.key,
    genus: PET_GENERA[pet.genus],
    genusKey: pet.genus,
    pic: petPicture(pet),
    souls: pet.soul ? [soulOf(pet)] : [],
    monsters,
    zones: busiestFirst(monsters.flatMap(({ zones }) => zones)),
    map: map.map(({ area, marker }) => ({ zone: area.zone, row: marker })),
    ...(pet.from === "elsewhere"
      ? { unconfirmed: "its monsters stand only in zones that the Global client lacks" }
      : {}),
  };
}

function busiestFirst(spots: readonly MonsterZone[]): PetRecord["zones"] {
  return [...grouped(spots, ({ zone }) => zone)]
    .map(([zone, there]) => ({ zone, points: there.reduce((sum, { points }) => sum + points, 0) }))
    .sort((a, b) => b.points - a.points)
    .map(({ zone }) => zone);
}

import { grouped } from "../../../shared/grouped";
import type { Monster } from "../world/monster";
import { MONSTERS } from "../world/monsters";
import type { Portrayed } from "./look";
import type { Silhouette } from "./silhouettes";

/** One portrait, and every monster that shows it. */
export interface MonsterPicture extends Portrayed {
  readonly monsters: readonly string[];
}

/** How many portraits each folder holds, and how many monsters they have to serve. */
const FOLDERS = {
  r: { pictures: 436, monsters: 1974 },
  f: { pictures: 194, monsters: 1261 },
} as const;
type Folder = keyof typeof FOLDERS;

const OWN_PICTURES = 314;
const FIRST_OWN_ID = 2100003;
const LAST_OWN_ID = 2702598;

/** Portraits that other files of the program name. */
const KNOWN_PICTURES: Readonly<Record<string, string>> = {
  "Watcher Kaira": "f/mob_beritrad_01",
  "Argo, the Spirit King": "f/mob_eleking_01_v02",
  "Guardian Lord Nahma": "f/mob_abboss_01",
  "Sealed Sura": "f/mob_darkleda_01",
  "Quagmire Agrint": "f/mob_agrint_03",
};

/** The database's own fallback portraits, which the tables of the meter don't know. */
const FALLBACKS: Readonly<Record<string, string>> = {
  "Red Spark Ignus": "nc/ut_256_mob_fireguard_01",
  "Black Smoke Murute": "nc/ut_256_mob_ashguard_01",
};

/** Monsters that share their portraits. */
interface Group {
  readonly picture: string;
  readonly npcs: readonly Monster[];
}

/** The first template of each name. Nobody looks at the targets of balance tests. */
const PORTRAYED = [...grouped(MONSTERS, npc => npc.name).values()]
  .flatMap(npcs => npcs.slice(0, 1))
  .filter(npc => !npc.name.includes("Test Target"));

export const FALLBACK_PICTURES: readonly MonsterPicture[] = PORTRAYED.filter(
  npc => FALLBACKS[npc.name],
).map((npc, variant) => ({ ...pictureOf(FALLBACKS[npc.name] as string, [npc]), variant }));

export const MONSTER_PICTURES: readonly MonsterPicture[] = assigned();

function assigned(): MonsterPicture[] {
  const bosses = PORTRAYED.filter(npc => npc.boss && !FALLBACKS[npc.name]);
  const own = bosses
    .filter(
      ({ place, id, name }) =>
        place && id >= FIRST_OWN_ID && id <= LAST_OWN_ID && !KNOWN_PICTURES[name],
    )
    .sort((a, b) => Number(a.family !== null) - Number(b.family !== null) || a.id - b.id)
    .slice(0, OWN_PICTURES);
  const others = bosses.filter(npc => !own.includes(npc));
  return [
    ...own.map(npc => pictureOf(String(npc.id), [npc])),
    ...sharedPictures("r", others),
    ...sharedPictures("f", others),
  ];
}

function sharedPictures(folder: Folder, bosses: readonly Monster[]): MonsterPicture[] {
  const wanted = FOLDERS[folder];
  const here = (npc: Monster) => stemOf(npc).startsWith(folder);
  const common = PORTRAYED.filter(npc => !npc.boss && here(npc)).sort(
    (a, b) => rankOf(a) - rankOf(b),
  );
  const shown = [...bosses.filter(here), ...common].slice(0, wanted.monsters);
  const groups = [...grouped(shown, stemOf)].map(([picture, npcs]) => ({ picture, npcs }));
  return [...shares(groups, wanted.pictures)].flatMap(([{ picture, npcs }, count]) => {
    // Those of one kind of content stand together, so that its colour suits them all.
    const ordered = [...grouped(npcs, npc => npc.category).values()].flat();
    return Array.from({ length: count }, (_, index) => {
      const from = Math.ceil((index * ordered.length) / count);
      const until = Math.ceil(((index + 1) * ordered.length) / count);
      const number = String(index + 1).padStart(2, "0");
      return pictureOf(picture.replace("#", number), ordered.slice(from, until));
    });
  });
}

/** Gives each group a portrait, and then always one more to where most monsters share one. */
function shares(groups: readonly Group[], pictures: number): Map<Group, number> {
  const counts = new Map(groups.map(group => [group, 1]));
  const crowd = (group: Group) => group.npcs.length / (counts.get(group) ?? 1);
  for (let left = pictures - groups.length; left > 0; left--) {
    const fullest = groups.reduce((a, b) => (crowd(b) > crowd(a) ? b : a));
    counts.set(fullest, (counts.get(fullest) ?? 1) + 1);
  }
  return counts;
}

/** The name of a monster's portraits, with "#" for their number. */
function stemOf({ name, family, place, boss, category }: Monster): string {
  const known = KNOWN_PICTURES[name];
  if (known) return known;
  if (!place) return "r/mob_trainingtarget_#";
  if (family) return `${family.picture}_#${boss ? "_cv01" : ""}`;
  const letters = name.toLowerCase().replace(/[^a-z]/g, "");
  return `${category === "Nightmare" ? "f" : "r"}/mob_${letters}_01`;
}

/** The most telling names of every family come first. */
function rankOf({ name, family }: Monster): number {
  return family?.monsterNames.indexOf(name) ?? 0;
}

function pictureOf(name: string, npcs: readonly Monster[]): MonsterPicture {
  const [{ body, family, place, boss, category } = MONSTERS[0] as Monster] = npcs;
  return {
    name,
    monsters: npcs.map(npc => npc.name),
    body: body as Silhouette,
    lands: family?.lands ?? place?.lands ?? [],
    category,
    boss,
    variant: Number(/[0-9]+/.exec(name) ?? 1) - 1,
  };
}

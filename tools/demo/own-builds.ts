import type { BuildItem, OwnBuild } from "../../shared/builds/build";
import { HOTBAR_KEYS, type HotbarKey } from "../../shared/builds/hotbar";
import type { Macro } from "../../shared/builds/macros";
import type { BuildsSettings } from "../../shared/builds/settings";
import { CLASS_LIST } from "../../shared/catalog/class-records";
import { className } from "../../shared/catalog/classes";
import type { DaevanionSettings } from "../../shared/daevanion/settings";
import { DAY } from "../../shared/units";
import { YSOLDE } from "../recording/players";

/** A skill by its name, with the condition under which it fires. */
type Placed = readonly [name: string, condition?: string];

const SKILLS: Readonly<Record<string, readonly [level: number, specs: number]>> = {
  Firestorm: [16, 3],
  "Flame Arrow": [16, 2],
  Blaze: [15, 3],
  "Winter's Shackles": [12, 1],
  "Frost Burst": [14, 2],
  Frost: [11, 0],
  "Ice Chain": [9, 1],
  Hellfire: [16, 3],
  "Bittercold Wind": [8, 0],
  "Fire Wall": [7, 0],
  "Flame Scattershot": [12, 2],
  "Element Enhancement": [14, 2],
  "Wish of Concentration": [12, 1],
  "Delayed Explosion": [10, 0],
  "Steel Barrier": [6, 0],
  "Robe of Flame": [14, 0],
  "Dry Tinder": [13, 0],
  Afterburn: [13, 0],
  "Clear Mind": [11, 0],
  "Scholar's Haste": [10, 0],
};

const RAID_BAR: Readonly<Partial<Record<HotbarKey, readonly Placed[]>>> = {
  "1": [["Fire Wall"]],
  "2": [["Flame Scattershot", "staggered target"]],
  "3": [["Steel Barrier"]],
  "5": [["Element Enhancement"], ["Wish of Concentration"]],
  "6": [["Ice Chain"], ["Frost"]],
  "7": [
    ["Blaze", "target with Fire Mark"],
    ["Frost Burst", "frozen target"],
  ],
  "8": [["Firestorm"], ["Winter's Shackles"], ["Delayed Explosion"]],
  Q: [["Hellfire"]],
  E: [["Bittercold Wind"]],
  LMB: [["Flame Arrow"]],
};

const MACROS: readonly Macro[] = [
  macro("Fire, held", ["8", "7"], 10, "Hold it with Flame Arrow once the boss stands still.", 1),
  macro("Open the fight", ["5", "2", "8"], 60, "One press while the tank pulls.", 2),
  macro("Crowds", ["6", "8"], 10, null, 3),
];

/** Spellbook, armour and cloak. */
const GEAR: readonly BuildItem[] = [
  [110530001, 15],
  [210130001, 12],
  [210230001, 12],
  [210330001, 10],
  [210430001, 11],
  [210530001, 10],
  [210630001, 10],
  [210720019, 8],
].map(([itemId = 0, enchant = 0]) => ({ itemId, enchant }));

/** Two builds of the main character's class: one for the boards that are planned, one from a friend's code. */
export function ownBuilds(
  now: number,
  { classes }: Partial<DaevanionSettings>,
): Partial<BuildsSettings> {
  const owner = CLASS_LIST.find(({ name }) => name === className(YSOLDE.classId));
  if (!owner) return {};
  const [raidSet] = classes?.[owner.key]?.sets ?? [];
  const idsOf = (names: readonly string[], category: string) =>
    owner.skills
      .filter(skill => skill.category === category && names.includes(skill.name))
      .sort((a, b) => names.indexOf(a.name) - names.indexOf(b.name))
      .map(({ id }) => id);
  const skillId = (name: string) => owner.skills.find(skill => skill.name === name)?.id ?? 0;
  const names = Object.keys(SKILLS);
  const raid: OwnBuild = {
    id: "own-raidnights",
    classKey: owner.key,
    name: "Raid nights",
    note: "For raids of ten and more: fire while the boss stands, frost on the way to it.",
    skills: Object.entries(SKILLS).map(([name, [level, specs]]) => ({
      id: skillId(name),
      level,
      specs,
    })),
    hotbar: HOTBAR_KEYS.map(key => ({
      key,
      stack: (RAID_BAR[key] ?? []).map(([name, condition = null]) => ({
        skillId: skillId(name),
        condition,
      })),
    })),
    priority: {
      active: idsOf(names, "Active"),
      stigma: idsOf(names, "Dp"),
      passive: idsOf(names, "Passive"),
    },
    macros: MACROS,
    boards: Object.entries(raidSet?.boards ?? {})
      .map(([id, nodeIds]) => ({ boardId: Number(id), nodeIds }))
      .filter(({ nodeIds }) => nodeIds.length > 0),
    items: GEAR,
    createdAt: new Date(now - 40 * DAY).toISOString(),
    updatedAt: new Date(now - 2 * DAY).toISOString(),
    from: "made",
  };
  const friends: OwnBuild = {
    ...raid,
    id: "own-quiethands",
    name: "Quiet hands, one macro",
    note: "",
    hotbar: raid.hotbar.map(({ key, stack }) => ({ key, stack: stack.slice(0, 1) })),
    macros: MACROS.slice(0, 1),
    boards: [],
    items: [],
    createdAt: new Date(now - 9 * DAY).toISOString(),
    updatedAt: new Date(now - 9 * DAY).toISOString(),
    from: "code",
  };
  return { favourites: [raid.id], mine: [raid, friends] };
}

function macro(
  name: string,
  keys: readonly HotbarKey[],
  delayMs: number,
  note: string | null,
  preset: Macro["preset"],
): Macro {
  return { name, delayMs, steps: keys.map(key => ({ key, delayMs })), note, preset, origin: null };
}

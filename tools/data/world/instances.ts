import { AWAKENING_DIFFICULTIES } from "../../../shared/database/dungeons/bosses";
import {
  DUNGEON_KINDS,
  type DungeonCategory,
  type DungeonKind,
  GATE_MODES,
  type GateMode,
} from "../../../shared/database/dungeons/dungeons";
import { NPC_TIERS, type NpcTier } from "../../../shared/database/npcs/npcs";
import { type Row, readRows } from "../tables";
import { type Area, areaNamed } from "./areas";
import { distinct, numberFrom } from "./ids";
import { PLACES, type Place, placeNamed } from "./places";

const FILE = new URL("./dungeons.md", import.meta.url);

/** A dungeon of any kind, with everything that one can enter under its name. */
export interface Instance {
  /** Frozen: links and lore name it. */
  readonly key: string;
  readonly name: string;
  readonly kind: DungeonKind;
  readonly category: DungeonCategory | null;
  readonly level: number;
  /** Where its entrances stand. */
  readonly areas: readonly Area[];
  /** "quest" where only a quest leads in, null where no way in is known. */
  readonly wayIn: "map" | "list" | "quest" | null;
  /** Whose inhabitants live there; null where nobody does. */
  readonly place: Place | null;
  readonly part: number;
  /** By rising id. */
  readonly variants: readonly Variant[];
}

/** A map of a dungeon, as the game's own table of maps tells it. */
export interface Variant {
  /** The game's number of the map. */
  readonly id: number;
  readonly difficulty?: string;
  readonly label?: string;
  readonly tier?: number;
  /** Whether the game's table leaves out what kind of map it is. */
  readonly isUntold?: true;
  /** Whose gate stands before it. */
  readonly mode?: GateMode;
  /** The word that its inhabitants are listed under. */
  readonly stage?: NpcTier;
}

/** Modes by the names that players read, with the game's words for them. */
const DIFFICULTIES: Readonly<Record<string, string>> = {
  Easy: "easy",
  Normal: "normal",
  Hard: "hard",
  Extreme: "extreme",
  Insane: "despair",
  Hell: "hell",
};

/** Where the numbers lie that follow from a dungeon's name. */
export const DUNGEON_NUMBERS = { seal: [310_001, 399_999], quest: [410_000, 499_999] } as const;

/** The dungeons that have more than one such number. */
const SEVERAL = new Map(
  readRows(FILE, "Several maps", row => [
    `${row.text("Kind")} ${row.text("Dungeon")}`,
    row.optional("Modes")
      ? row.list("Modes").map(name => ({ difficulty: difficultyNamed(name) }))
      : Array.from({ length: row.number("Maps") }, () => ({})),
  ]),
);

export const INSTANCES: readonly Instance[] = distinctVariants([
  ...readRows(FILE, "Party dungeons", row => {
    const category = row.oneOf("Category", ["expedition", "transcendence"]);
    const maps = mapsIn(row);
    return instance(row.text("Name"), "party", {
      category,
      areas: row.list("Entrances").map(areaNamed),
      place: placeNamed(row.text("Name")),
      variants: category === "expedition" ? expedition(maps, row.number("Tier")) : stages(maps),
    });
  }),
  ...raidsAndTrials(),
  ...readRows(FILE, "Awakening towers", (row, tower) =>
    instance(row.text("Name"), "awaken", {
      wayIn: "list",
      place: placeNamed("Awakening towers"),
      variants: AWAKENING_DIFFICULTIES.slice(0, row.number("Tiers")).map((label, tier) => ({
        id: 910_011 + tower * 10 + tier,
        label,
        ...stageNamed(label),
      })),
    }),
  ),
  ...readRows(FILE, "Sealed dungeons", (row, part) => {
    const areas = row.list("Area").map(areaNamed);
    const level = areas[0]?.levels[1] ?? 1;
    return instance(row.text("Name"), "seal", {
      areas,
      level,
      place: placeNamed("Sealed dungeons"),
      part,
      variants: numbered("seal", row.text("Name")),
    });
  }),
  ...readRows(FILE, "Quest instances", (row, part) =>
    instance(row.text("Name"), "quest", {
      areas: [areaNamed(row.text("Area"))],
      level: row.number("Level"),
      wayIn: row.ifAny("Way in", () => row.oneOf("Way in", ["map", "quest"])),
      place: placeNamed("Quest instances"),
      part,
      variants: numbered("quest", row.text("Name")),
    }),
  ),
]);

/** Of two dungeons with one name, the one that players know better. */
export function instanceNamed(name: string): Instance {
  const found = INSTANCES.find(instance => instance.name === name);
  if (!found) throw new Error(`No dungeon "${name}"`);
  return found;
}

/** The maps of an expedition, in the order of their numbers. */
function expedition(maps: readonly number[], tier: number): Variant[] {
  const label = `Conquest Tier ${tier}`;
  const exploration = { difficulty: "easy", label: "Exploration", mode: "explore" } as const;
  // The hard modes of the lower tiers are new: the game's table calls them as it does the normal ones.
  const hard = tier > 3 ? { difficulty: "advanced", label: `${label} · Hard` } : { label };
  const modes: readonly Omit<Variant, "id">[] = [
    { difficulty: "normal", label, tier, mode: "conquest", stage: "Conquest [Normal]" },
    { ...exploration, stage: "Exploration" },
    { isUntold: true, stage: "Ordeal" },
    { ...hard, tier, mode: "hard", stage: "Conquest [Hard]" },
    exploration,
  ];
  return maps.map((id, i) => ({ id, ...modes[i] }));
}

function stages(maps: readonly number[]): Variant[] {
  return maps.map((id, i) => ({
    id,
    difficulty: "hard",
    label: "Transcendence",
    ...stageNamed(`Stage ${i + 1}`),
  }));
}

function raidsAndTrials(): Instance[] {
  let trials = 0;
  return readRows(FILE, "Raids, trials and arenas", row => {
    const name = row.text("Name");
    const kind = row.oneOf("Kind", DUNGEON_KINDS);
    const isTrial = kind === "ascension";
    const modes = row.list("Modes");
    return instance(name, kind, {
      category: row.ifAny("Category", () => row.oneOf("Category", ["sanctuary", "ascension"])),
      level: row.number("Level"),
      wayIn: "list",
      place: isTrial
        ? placeNamed("Ascension Trials")
        : (PLACES.find(place => place.name === name) ?? null),
      part: isTrial ? trials++ : 0,
      variants: mapsIn(row).map((id, i) => ({ id, ...modeNamed(modes[i]) })),
    });
  });
}

function instance(name: string, kind: DungeonKind, told: Partial<Instance>): Instance {
  return {
    key: name.toLowerCase().replace(/[^a-z0-9]+/g, "-"),
    name,
    kind,
    category: null,
    level: told.place?.level ?? 1,
    areas: [],
    wayIn: "map",
    place: null,
    part: 0,
    variants: [],
    ...told,
  };
}

/** The numbers under "Maps", such as "901, 904-906". */
function mapsIn(row: Row): number[] {
  return row.list("Maps").flatMap(part => {
    const [from = Number.NaN, to = from] = part.split("-").map(Number);
    if (!(from <= to)) throw new Error(`"${part}" are no maps`);
    return Array.from({ length: to - from + 1 }, (_, i) => from + i);
  });
}

function modeNamed(label: string | undefined): Omit<Variant, "id"> {
  if (!label) return {};
  const difficulty = difficultyNamed(label);
  const mode = GATE_MODES.find(mode => mode === difficulty);
  return { difficulty, label, ...(mode && { mode }), ...stageNamed(label) };
}

function difficultyNamed(label: string): string {
  const difficulty = DIFFICULTIES[label];
  if (!difficulty) throw new Error(`No mode is called "${label}"`);
  return difficulty;
}

function stageNamed(label: string): Pick<Variant, "stage"> {
  const stage = NPC_TIERS.find(tier => tier === label);
  return stage ? { stage } : {};
}

function numbered(kind: keyof typeof DUNGEON_NUMBERS, name: string): Variant[] {
  const [from, to] = DUNGEON_NUMBERS[kind];
  const first = numberFrom(`maps of ${kind}`, [name], from, to);
  return (SEVERAL.get(`${kind} ${name}`) ?? [{}]).map((told, i) => ({ id: first + i, ...told }));
}

/** Gives the later of two dungeons with one name a key of its own. */
function distinctVariants(instances: readonly Instance[]): Instance[] {
  distinct(instances.flatMap(({ name, variants }) => variants.map(({ id }) => ({ id, name }))));
  const keys = new Set<string>();
  return instances.map(instance => {
    const key = keys.has(instance.key) ? `${instance.key}-${instance.kind}` : instance.key;
    keys.add(key);
    return { ...instance, key };
  });
}

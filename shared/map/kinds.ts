// A new kind of marker is a row of `KINDS` and its picture in `tools/data/marker-icons.ts`. Facts
// beyond its area have their type in `rows.ts`.

/** What the map asks of a kind of marker. */
interface KindOfMarker {
  readonly label: string;
  /** Also the name of its layer. */
  readonly plural: string;
  readonly group: LayerGroupId;
  readonly tone: Tone;
  /** The highest draws above the others, stands for a cluster and gets the room for a name. */
  readonly priority: number;
  /** The names of high ones show earlier, and may cover the plates of low ones. */
  readonly standing: "high" | "middle" | "low";
  /** Stands in crowds: they are grouped by their layer first. */
  readonly isCrowded: boolean;
  /** Its place among equally good hits of the search. */
  readonly searchPlace: number;
  /** Null for what no character can have done. */
  readonly done: DoneWords | null;
}

interface DoneWords {
  /** Its place in the zone's progress, and the label there. */
  readonly place: number;
  readonly label: string;
  /** What a button says to mark it, and what a marked one says. */
  readonly mark: string;
  readonly marked: string;
}

/** The side panel's groups of layers, in their order. */
export const LAYER_GROUP_LABELS = {
  travel: "Travel",
  bosses: "Bosses",
  collectibles: "Collectibles",
  exploration: "Exploration",
  gathering: "Gathering",
  pets: "Pets",
  quests: "Quests",
  pins: "My pins",
} as const;
export type LayerGroupId = keyof typeof LAYER_GROUP_LABELS;

/** The colours of markers, in the order of a mixed ring: those of the kinds of timers, and the accent's. */
export const TONES = ["event", "boss", "season", "pvp", "abyss", "shop", "reset", "pin"] as const;
export type Tone = (typeof TONES)[number];

/** In the order of their layers and of a link's kinds; the player's own pins come last. */
export const KINDS = {
  kibelisk: {
    label: "Kibelisk",
    plural: "Kibelisks",
    group: "travel",
    tone: "event",
    priority: 700,
    standing: "high",
    isCrowded: false,
    searchPlace: 4,
    done: null,
  },
  rift: {
    label: "Spacetime rift",
    plural: "Spacetime rifts",
    group: "travel",
    tone: "event",
    priority: 900,
    standing: "high",
    isCrowded: false,
    searchPlace: 1,
    done: null,
  },
  dungeon: {
    label: "Dungeon entrance",
    plural: "Dungeons",
    group: "travel",
    tone: "event",
    priority: 600,
    standing: "high",
    isCrowded: false,
    searchPlace: 6,
    done: null,
  },
  village: {
    label: "Village",
    plural: "Villages",
    group: "travel",
    tone: "event",
    priority: 650,
    standing: "high",
    isCrowded: false,
    searchPlace: 5,
    done: null,
  },
  fieldBoss: {
    label: "Field boss",
    plural: "Field bosses",
    group: "bosses",
    tone: "boss",
    priority: 800,
    standing: "high",
    isCrowded: false,
    searchPlace: 3,
    done: null,
  },
  abyssBoss: {
    label: "Abyss boss",
    plural: "Abyss bosses",
    group: "bosses",
    tone: "boss",
    priority: 900,
    standing: "high",
    isCrowded: false,
    searchPlace: 2,
    done: null,
  },
  elite: {
    label: "Elite monster",
    plural: "Elites",
    group: "bosses",
    tone: "boss",
    priority: 400,
    standing: "high",
    isCrowded: true,
    searchPlace: 9,
    done: null,
  },
  cube: {
    label: "Hidden cube spot",
    plural: "Hidden cubes",
    group: "collectibles",
    tone: "season",
    priority: 200,
    standing: "low",
    isCrowded: true,
    searchPlace: 11,
    done: { place: 4, label: "Cube spots", mark: "Mark found", marked: "Found" },
  },
  trace: {
    label: "Empyrean trace",
    plural: "Empyrean traces",
    group: "collectibles",
    tone: "season",
    priority: 100,
    standing: "low",
    isCrowded: true,
    searchPlace: 12,
    done: { place: 3, label: "Traces", mark: "Mark collected", marked: "Collected" },
  },
  seal: {
    label: "Sealed dungeon",
    plural: "Sealed dungeons",
    group: "exploration",
    tone: "pvp",
    priority: 500,
    standing: "middle",
    isCrowded: false,
    searchPlace: 7,
    done: { place: 1, label: "Seals", mark: "Mark cleared", marked: "Cleared" },
  },
  stronghold: {
    label: "Stronghold",
    plural: "Strongholds",
    group: "exploration",
    tone: "pvp",
    priority: 500,
    standing: "middle",
    isCrowded: false,
    searchPlace: 8,
    done: { place: 2, label: "Strongholds", mark: "Mark cleared", marked: "Cleared" },
  },
  battlefield: {
    label: "Battlefield",
    plural: "Battlefields",
    group: "exploration",
    tone: "pvp",
    priority: 300,
    standing: "middle",
    isCrowded: false,
    searchPlace: 10,
    done: null,
  },
  gather: {
    label: "Gathering node",
    plural: "Gathering",
    group: "gathering",
    tone: "abyss",
    priority: 0,
    standing: "low",
    isCrowded: true,
    searchPlace: 14,
    done: null,
  },
  pets: {
    label: "Pet spawn",
    plural: "Pets",
    group: "pets",
    tone: "shop",
    priority: 0,
    standing: "low",
    isCrowded: true,
    searchPlace: 13,
    done: null,
  },
  quest: {
    label: "Quest",
    plural: "Quests",
    group: "quests",
    tone: "reset",
    priority: 150,
    standing: "low",
    isCrowded: true,
    searchPlace: 15,
    done: null,
  },
  pin: {
    label: "My pin",
    plural: "My pins",
    group: "pins",
    tone: "pin",
    priority: 950,
    standing: "high",
    isCrowded: false,
    searchPlace: 0,
    done: null,
  },
} as const satisfies Readonly<Record<string, KindOfMarker>>;

/** A kind of marker, or a pin of the player's own. */
export type ItemKind = keyof typeof KINDS;
export type MapKind = Exclude<ItemKind, "pin">;

const ITEM_KINDS = Object.keys(KINDS) as ItemKind[];
export const MAP_KINDS = ITEM_KINDS.filter(kind => kind !== "pin");

export type CompletableKind = {
  [Kind in ItemKind]: (typeof KINDS)[Kind]["done"] extends null ? never : Kind;
}[ItemKind];

export function isCompletable(kind: ItemKind): kind is CompletableKind {
  return KINDS[kind].done !== null;
}

/** The kinds that a character can have done, in the order of the zone's progress. */
export const COMPLETABLE_KINDS = ITEM_KINDS.filter(isCompletable).sort(
  (a, b) => KINDS[a].done.place - KINDS[b].done.place,
);

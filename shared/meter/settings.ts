import { booleanOr, clamped, isId, isOneOf, listOf, recordOf } from "../untrusted";

/** The player's choices for the damage meter, and what the pages may ask of it. */
export interface MeterSettings {
  /** The master switch: while it is off no reading starts and controls do nothing. */
  readonly enabled: boolean;
  readonly favourites: readonly Favourite[];
  readonly groups: readonly string[];
  readonly fightEnd: FightEnd;
  /** Whole seconds without your damage that end a fight; 0 never does. */
  readonly idleCut: number;
  /** Read the live game as soon as the program has started. */
  readonly liveOnStart: boolean;
  /** The usage ping's switch. */
  readonly countUsage: boolean;
}

export interface Favourite {
  readonly name: string;
  /** Each is one of the settings' `groups`. */
  readonly groups: readonly string[];
}

/** How a fight without a boss ends: by quiet alone, or also once its enemies are dead. */
export type FightEnd = (typeof FIGHT_ENDS)[number];

const FIGHT_ENDS = ["quiet", "dead"] as const;

export type MeterControl =
  /** Without a path the player is asked for one. */
  | { readonly type: "open-file"; readonly path?: string }
  | { readonly type: "live" | "pause" | "resume" | "stop" | "reset" | "mark-start" }
  | { readonly type: "forget"; readonly id: number }
  /** 0 replays as fast as possible. */
  | { readonly type: "speed"; readonly value: number };

export const DEFAULT_METER_SETTINGS: MeterSettings = {
  enabled: true,
  favourites: [],
  groups: [],
  fightEnd: "quiet",
  idleCut: 15,
  liveOnStart: true,
  countUsage: true,
};

const IDLE_MIN = 0;
const IDLE_MAX = 600;

export const MOST_GROUPS = 50;
const MOST_FAVOURITES = 500;
const LONGEST_NAME = 40;
const LONGEST_PATH = 1023;
const FASTEST = 64;

/** The settings after a patch from a page or a file; a field that fails its test keeps its old value. */
export function sanitise(sent: unknown, base: MeterSettings): MeterSettings {
  const patch = recordOf<MeterSettings>(sent);
  const groups = Array.isArray(patch.groups)
    ? names(patch.groups).slice(0, MOST_GROUPS)
    : [...base.groups];
  const favourites = Array.isArray(patch.favourites) ? patch.favourites : base.favourites;
  return {
    enabled: booleanOr(patch.enabled, base.enabled),
    // A removed group leaves every favourite, so these follow the groups.
    favourites: favouritesOf(favourites, groups),
    groups,
    fightEnd: isOneOf(FIGHT_ENDS, patch.fightEnd) ? patch.fightEnd : base.fightEnd,
    idleCut: clamped(patch.idleCut, IDLE_MIN, IDLE_MAX) ?? base.idleCut,
    liveOnStart: booleanOr(patch.liveOnStart, base.liveOnStart),
    countUsage: booleanOr(patch.countUsage, base.countUsage),
  };
}

/** The settings as kept in the settings file. */
export function settingsFromDisk(raw: unknown): MeterSettings {
  const { idleCut, ...stored } = recordOf<MeterSettings>(raw);
  // A record older than `fightEnd` has an idle cut that nobody chose for this rule.
  const kept = "fightEnd" in stored ? { ...stored, idleCut } : stored;
  return sanitise(kept, DEFAULT_METER_SETTINGS);
}

/** What a page asks of the meter; null when there is no such control. */
export function meterControl(sent: unknown): MeterControl | null {
  const { type, path, id, value } = recordOf<MeterControl>(sent);
  switch (type) {
    case "open-file":
      if (path === undefined) return { type };
      return typeof path === "string" && path.length <= LONGEST_PATH ? { type, path } : null;
    case "live":
    case "pause":
    case "resume":
    case "stop":
    case "reset":
    case "mark-start":
      return { type };
    case "forget":
      return isId(id) ? { type, id } : null;
    case "speed":
      return typeof value === "number" && value >= 0 && value <= FASTEST ? { type, value } : null;
    default:
      return null;
  }
}

function favouritesOf(sent: readonly unknown[], groups: readonly string[]): Favourite[] {
  const kept = new Map<string, Favourite>();
  for (const favourite of sent.map(recordOf<Favourite>)) {
    const [name] = names([favourite.name]);
    if (name === undefined || kept.has(name)) continue;
    const own = names(listOf(favourite.groups));
    kept.set(name, { name, groups: own.filter(group => groups.includes(group)) });
  }
  return [...kept.values()].slice(0, MOST_FAVOURITES);
}

/** The texts that can name a group or a player, trimmed, each once. */
function names(sent: readonly unknown[]): string[] {
  const texts = sent.filter(text => typeof text === "string" && text.length <= LONGEST_NAME);
  return [...new Set(texts.map(text => (text as string).trim()))].filter(name => name !== "");
}

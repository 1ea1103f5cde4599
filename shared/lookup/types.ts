import type { RegionId } from "../regions";

/** The result of every question to the official site. */
export type Answer<T> =
  | {
      readonly ok: true;
      readonly data: T;
      /** When it was read from the site, in milliseconds. */
      readonly at: number;
    }
  | { readonly ok: false; readonly reason: LookupFailure };

export type LookupFailure =
  /** The site answered and has nothing under that name. */
  "not-found" | "failed" | "offline";

export type Race = "elyos" | "asmodian";

/** A character on the official site. */
export interface CharacterRef {
  readonly region: RegionId;
  readonly serverId: number;
  readonly characterId: string;
}

export interface SearchQuery {
  readonly region: RegionId;
  /** Null searches every server of the region. */
  readonly serverId: number | null;
  readonly keyword: string;
  /** Counted from 1. */
  readonly page: number;
}

/** An item as its wearer wears it. */
export interface ItemQuery {
  readonly id: number;
  readonly enchant: number;
  readonly slotPos: number;
}

export interface GameInfo {
  readonly region: RegionId;
  readonly servers: readonly GameServer[];
  /** The site's class number to the class's name. */
  readonly classes: Readonly<Record<number, string>>;
}

export interface GameServer {
  readonly id: number;
  readonly name: string;
  readonly race: Race | null;
}

export interface SearchResult {
  readonly rows: readonly SearchRow[];
  /** Matches over all pages. */
  readonly total: number;
  readonly page: number;
  readonly pages: number;
}

export interface SearchRow extends CharacterRef {
  readonly name: string;
  readonly level: number | null;
  readonly className: string | null;
  readonly race: Race | null;
  readonly serverName: string;
  readonly portrait: string | null;
}

export interface Character {
  readonly ref: CharacterRef;
  readonly name: string;
  readonly level: number | null;
  readonly className: string | null;
  readonly race: Race | null;
  readonly gender: string | null;
  readonly serverName: string;
  readonly legion: string | null;
  readonly title: { readonly name: string; readonly grade: string | null } | null;
  readonly combatPower: number | null;
  readonly itemLevel: number | null;
  readonly portrait: string | null;
  readonly mainStats: readonly CharacterStat[];
  readonly moreStats: readonly CharacterStat[];
  /** In slot order. */
  readonly gear: readonly Gear[];
  /** Worn cosmetic items, in slot order. */
  readonly skins: readonly Gear[];
  readonly pet: {
    readonly name: string;
    readonly level: number | null;
    readonly icon: string | null;
  } | null;
  readonly wing: {
    readonly name: string;
    readonly grade: string | null;
    readonly enchant: number;
    readonly icon: string | null;
  } | null;
  readonly skills: Readonly<Record<"active" | "passive" | "stigma", readonly Skill[]>>;
  readonly daevanion: readonly BoardProgress[];
  readonly titles: {
    readonly owned: number;
    readonly total: number;
    readonly groups: readonly TitleGroup[];
  };
  /** The character's page on the official site. */
  readonly officialUrl: string;
  /** The site sent its stat list without what the points give. */
  readonly partial: boolean;
}

export interface CharacterStat {
  /** The site's key of the stat. */
  readonly type: string;
  readonly name: string;
  readonly value: number;
  /** What the points give. */
  readonly effects: readonly string[];
}

export interface Gear {
  readonly id: number | null;
  /** Asked with the item's details. */
  readonly slotPos: number | null;
  /** The site's name of the slot. */
  readonly slot: string;
  readonly slotLabel: string;
  readonly name: string;
  readonly grade: string | null;
  readonly enchant: number;
  readonly exceed: number;
  readonly icon: string | null;
}

export interface Skill {
  readonly id: number;
  readonly name: string;
  readonly level: number;
  /** The character level that teaches it. */
  readonly needLevel: number | null;
  readonly icon: string | null;
  readonly acquired: boolean;
  readonly equipped: boolean;
}

export interface BoardProgress {
  readonly name: string;
  readonly open: number;
  readonly total: number;
  readonly percent: number;
}

export interface TitleGroup {
  readonly category: string;
  readonly owned: number;
  readonly total: number;
  readonly equipped: {
    readonly name: string;
    readonly grade: string | null;
    readonly effects: readonly string[];
  } | null;
}

export interface ItemDetail {
  readonly id: number;
  readonly name: string;
  readonly grade: string | null;
  readonly category: string | null;
  readonly icon: string | null;
  readonly itemLevel: number | null;
  readonly itemLevelBonus: number;
  /** The character level needed. */
  readonly equipLevel: number | null;
  readonly enchant: number;
  readonly maxEnchant: number | null;
  /** The classes that may wear it. */
  readonly classes: readonly string[];
  readonly mainStats: readonly ItemStat[];
  /** Soul imprint lines. */
  readonly imprint: readonly ItemStat[];
  readonly imprintRate: string | null;
  readonly stones: readonly {
    readonly name: string;
    readonly value: string;
    readonly grade: string | null;
  }[];
  readonly stoneSlots: number;
  readonly godStones: readonly {
    readonly name: string;
    readonly desc: string;
    readonly grade: string | null;
  }[];
  readonly skills: readonly {
    readonly name: string;
    readonly level: number | null;
    readonly icon: string | null;
  }[];
  readonly sources: readonly string[];
  readonly tradable: boolean | null;
}

export interface ItemStat {
  readonly name: string;
  readonly value: string;
  /** The low end of a range. */
  readonly min: string | null;
  /** A bonus on top. */
  readonly extra: string | null;
}

/** An item card, asked by the item's id and worn by nobody. */
export interface FullItem extends ItemDetail {
  /** The grade as shown. */
  readonly gradeName: string | null;
  readonly type: string | null;
  /** The faction that may use it, as the site writes it. */
  readonly race: string | null;
  /** The highest breakthrough level. */
  readonly maxExceed: number;
  readonly godStoneSlots: number;
  /** How many soul imprint lines it rolls. */
  readonly imprintCount: number;
  readonly imprintRandom: boolean;
  readonly tradablePersonal: boolean | null;
  readonly desc: string | null;
  readonly coolTime: number | null;
  readonly duration: { readonly min: number; readonly max: number } | null;
  readonly set: ItemSet | null;
}

export interface ItemSet {
  readonly id: string;
  readonly name: string;
  readonly pieces: readonly {
    readonly id: number;
    readonly name: string;
    readonly grade: string | null;
  }[];
  /** Fewest pieces first. */
  readonly bonuses: readonly { readonly pieces: number; readonly effects: readonly string[] }[];
}

/** The Daevanion nodes a character has opened. */
export interface CharacterBoards {
  readonly classId: number;
  readonly boards: readonly { readonly boardId: number; readonly open: readonly number[] }[];
}

/** A player found by name. */
export interface FoundPlayer {
  readonly row: SearchRow;
  readonly itemLevel: number | null;
}

/** The answer to a look-up that was refused before it was made. */
export const REFUSED: Answer<never> = { ok: false, reason: "failed" };

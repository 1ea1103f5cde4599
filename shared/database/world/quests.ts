import type { MapRowRef } from "../../map/rows";
import type { ForFaction } from "../words/factions";
import type { ZoneOfOrigin } from "../words/zone-names";

export interface QuestRecord {
  /** "HQ" or "DQ" and seven digits. */
  readonly id: string;
  readonly name: string;
  readonly level: number | null;
  readonly type: QuestType;
  readonly typeName: string;
  readonly zone: ZoneOfOrigin;
  readonly faction: ForFaction;
  readonly area: string | null;
  /** Null for regional quests. */
  readonly chapter: number | null;
  /** Its place in the story. */
  readonly order: number;
  readonly map?: MapRowRef;
  readonly unconfirmed?: string;
}

export type QuestType = "hero" | "district";

export interface QuestsExtra {
  readonly types: readonly QuestKind[];
  readonly chapters: readonly QuestChapter[];
}

export interface QuestKind {
  readonly type: QuestType;
  readonly word: string;
}

export interface QuestChapter {
  readonly zone: ZoneOfOrigin;
  readonly chapter: number;
  /** How many hero quests it has. */
  readonly quests: number;
  readonly levels: readonly [lowest: number, highest: number];
  readonly areas: readonly string[];
}

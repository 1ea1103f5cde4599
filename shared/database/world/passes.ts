import type { Faction } from "../words/factions";
import type { NoticeRef, PurchaseLimit, SaleWindow } from "./purchases";
import type { RewardRecord } from "./rewards";

/** The file holds five kinds of rows, told apart by `type`. */
export type PassRow = Pass | TrackLevel | PassMission | AttendanceLog | AttendanceDay;

export interface Pass {
  readonly type: "pass";
  readonly key: string;
  readonly name: string;
  /** Where the factions call it differently. */
  readonly names: Readonly<Record<Faction, string>> | null;
  /** How one gets there. */
  readonly where: string;
  /** When the Premium is sold. */
  readonly sale: SaleWindow;
  /** The day at whose maintenance it ends. */
  readonly until: string;
  readonly maxLevel: number;
  /** What a level costs, in Quna. */
  readonly levelCost: number;
  /** The most Pass EXP in a week. */
  readonly weeklyCap: number;
  readonly premium: {
    readonly price: number;
    readonly currency: string;
    /** Given at once. */
    readonly bonus: readonly RewardRecord[];
  };
  readonly limit: PurchaseLimit;
  /** The id of its timer. */
  readonly timer: string | null;
  readonly checklist: readonly string[];
  readonly ref: NoticeRef;
}

export interface TrackLevel {
  readonly type: "track";
  /** The pass's key. */
  readonly pass: string;
  readonly level: number;
  /** What every level past the last one gives. */
  readonly repeat?: true;
  readonly free: readonly RewardRecord[];
  readonly premium: readonly RewardRecord[];
  /** The coins among the Premium's rewards come from another source than the rest. */
  readonly coinFromRecord?: true;
  readonly ref: NoticeRef;
}

export interface PassMission {
  readonly type: "mission";
  readonly pass: string;
  readonly name: string;
  readonly exp: number;
  readonly ref: NoticeRef;
}

export interface AttendanceLog {
  readonly type: "event";
  readonly key: string;
  readonly name: string;
  /** The notice's own title. */
  readonly title: string;
  readonly days: number;
  readonly window: SaleWindow;
  /** When its day turns over, in words. */
  readonly resets: string;
  /** Whose claims count together, in a word. */
  readonly per: string;
  readonly checklist: readonly string[];
  readonly ref: NoticeRef;
}

export interface AttendanceDay {
  readonly type: "attendance";
  /** The log's key. */
  readonly event: string;
  readonly day: number;
  readonly rewards: readonly RewardRecord[];
  readonly ref: NoticeRef;
}

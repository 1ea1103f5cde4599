import file from "#data/classes.json";
import type { ClassKey } from "./classes";

/** "Dp" is a stigma skill. */
export type SkillCategory = "Active" | "Passive" | "Dp";

/** A class as the official pages describe it. */
export interface ClassRecord {
  readonly id: number;
  readonly name: string;
  readonly internalName: string;
  readonly key: ClassKey;
  readonly emblem: string;
  readonly pcIds: readonly number[];
  readonly weapons: readonly string[];
  readonly skillCount: number;
  readonly skills: readonly ClassSkillRecord[];
  /** The boards that the official pages list. The board file knows one more, and counts. */
  readonly boards: readonly ClassBoardRecord[];
  readonly from: string;
}

export interface ClassSkillRecord {
  readonly id: number;
  readonly name: string;
  /** Address of the skill's picture on the publisher's asset host. */
  readonly icon: string;
  readonly category: SkillCategory;
  /** The character level at which the skill is learnt; null when none is given. */
  readonly needLevel: number | null;
}

export interface ClassBoardRecord {
  readonly id: number;
  readonly name: string;
  readonly icon: string;
  /** Cells besides the start. */
  readonly nodes: number;
}

/** The eight classes with their skills, in the order of `PLAYABLE_CLASSES`. */
export const CLASS_LIST = (file as { classes: readonly ClassRecord[] }).classes;

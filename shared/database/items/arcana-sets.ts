import type { Grade, GradeName } from "../words/grades";

/** `database/arcana-sets.json`. */
export interface ArcanaSetFile {
  readonly sets: readonly ArcanaSet[];
}

export interface ArcanaSet {
  /** What an item's `set` holds: "Arcana_A_set_001". */
  readonly id: string;
  readonly name: string;
  /** The id of the first piece; `category` and `type` are that piece's too. */
  readonly seed: number;
  readonly category: string;
  readonly type: string;
  readonly pieces: readonly ArcanaPiece[];
  /** By rising number of pieces. */
  readonly bonuses: readonly SetBonus[];
}

/** A piece at one grade. */
export interface ArcanaGrade {
  readonly id: number;
  readonly name: string;
  readonly grade: Grade;
  readonly gradeName: GradeName;
}

/** A piece at its highest grade. */
export interface ArcanaPiece extends ArcanaGrade {
  /** Its lower grades, the highest first. */
  readonly grades: readonly ArcanaGrade[];
}

export interface SetBonus {
  /** How many pieces one has to wear. */
  readonly pieces: number;
  readonly effects: readonly string[];
}

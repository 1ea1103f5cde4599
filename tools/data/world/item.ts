import type { ItemRace, SlotGroup, StatLine } from "../../../shared/database/items/items";
import type { Grade } from "../../../shared/database/words/grades";
import type { Row } from "../tables";
import type { Family } from "./families";
import type { CopyWord, GearLine, GradeOfGear, Piece } from "./gear";

/** An item as its table tells it. Stats and sources follow by rule. */
export interface Item {
  readonly id: number;
  readonly name: string;
  readonly grade: Grade;
  readonly slot: SlotGroup;
  readonly type: string;
  /** Without "(Extend)". */
  readonly category: string;
  /** The level that a character needs for it. */
  readonly level: number;
  readonly itemLevel: number;
  readonly race: ItemRace;
  /** Path of its picture on the publisher's asset host. */
  readonly icon: string;
  /** Bosses, dungeons, zones and other sources, as its table names them. */
  readonly from: readonly string[];
  /** The creatures or the people whose remains or goods it is. */
  readonly family: Family | null;
  /** What it gives; that of gear follows by rule. */
  readonly stats: readonly StatLine[];
  /** What its card says of it. */
  readonly about: string | null;
  /** The id of its arcana set. */
  readonly set: string | null;
  /** The row that tells it, alone or with others: a failure that shows later can name it. */
  readonly row: Row;
  /** Null for what is neither weapon, armour nor jewellery. */
  readonly gear: Gear | null;
}

export interface Gear {
  readonly piece: Piece;
  readonly grade: GradeOfGear;
  /** Null for a piece that stands by itself. */
  readonly line: GearLine | null;
  readonly copy: ReadonlySet<CopyWord>;
}

import type { ItemRace } from "../../../shared/database/items/items";
import { PROFESSIONS, type Profession } from "../../../shared/database/recipes/recipes";
import { type Grade, SHOWN_GRADES } from "../../../shared/database/words/grades";
import { type Row, readRows } from "../tables";
import { type Family, familyNamed } from "./families";
import { lookUp } from "./look-up";

const FILE = new URL("./items.md", import.meta.url);

/** What a line is made as: a greatsword, a helm. */
export interface Piece {
  readonly name: string;
  readonly group: string | null;
  /** The first four digits of its items' ids. */
  readonly id: string;
  readonly type: "Equip" | "Accessory";
  /** Null when every class can use it. */
  readonly wielder: string | null;
  readonly craft: Profession | null;
  readonly recipeType: string | null;
  /** How much goes into it, and comes out of its first stat. */
  readonly size: number;
  readonly stats: readonly string[];
}

export const PIECES: readonly Piece[] = readRows(FILE, "Pieces", row => ({
  name: row.text("Piece"),
  group: row.optional("Group"),
  id: row.text("Id"),
  type: row.oneOf("Type", ["Equip", "Accessory"]),
  wielder: row.optional("Class"),
  craft: row.ifAny("Craft", () => row.oneOf("Craft", PROFESSIONS)),
  recipeType: row.optional("Recipe type"),
  size: row.number("Size"),
  stats: row.list("Stats"),
}));

export const pieceNamed = lookUp("piece", PIECES, piece => piece.name);

/** What a grade gives to the gear that has it. */
export interface GradeOfGear {
  readonly grade: Grade;
  readonly digit: number;
  /** What all stats are multiplied with. */
  readonly strength: number;
  readonly imprints: number;
  readonly manastones: number;
  readonly theostones: number;
  readonly enhancement: number;
  readonly breakthrough: number;
}

const GRADES = readRows(
  FILE,
  "Grades",
  (row): GradeOfGear => ({
    grade: row.oneOf("Word", Object.keys(SHOWN_GRADES) as Grade[]),
    digit: row.number("Digit"),
    strength: row.number("Strength"),
    imprints: row.number("Imprints"),
    manastones: row.number("Manastones"),
    theostones: row.number("Theostones"),
    enhancement: row.number("Enhancement"),
    breakthrough: row.number("Breakthrough"),
  }),
);

/** By the word that the game shows, as the tables write it. */
export const gearGrade = lookUp("grade of gear", GRADES, ({ grade }) => SHOWN_GRADES[grade]);

const COPIES = ["bound", "twins", "splendent", "extend"] as const;
export type CopyWord = (typeof COPIES)[number];

export const COPY_DIGITS = Object.fromEntries(
  readRows(FILE, "Copies", row => [row.oneOf("Word", COPIES), row.number("Digit")]),
) as Readonly<Record<CopyWord, number>>;

/** Gear of one kind: each of its pieces is an item. */
export interface GearLine {
  /** Frozen: the last three digits of its items' ids. */
  readonly number: number;
  /** What its pieces are called before their own name, for Elyos and for Asmodians. */
  readonly names: readonly [elyos: string, asmodians: string];
  /** Whose material and craft it shows; null where its boss's place says it. */
  readonly people: Family | null;
  readonly level: number;
  readonly itemLevel: number;
  readonly grade: GradeOfGear;
  readonly pieces: readonly Piece[];
  readonly race: ItemRace;
  readonly copies: readonly CopyWord[];
  /** Bosses, dungeons, zones and other sources, as the table names them. */
  readonly from: readonly string[];
  readonly row: Row;
}

export const LINES: readonly GearLine[] = [
  ...readRows(FILE, "Lines of peoples", (row): GearLine => {
    const people = familyNamed(row.text("People"));
    const name = `${people.name} ${row.text("Line")}`;
    return {
      ...lineIn(row),
      names: [name, name],
      people,
      pieces: piecesIn(row.list("Pieces")),
      race: row.ifAny("For", () => row.oneOf("For", ["Elyos", "Asmodians"])) ?? "All",
      copies: row.list("Copies").map(copyWord),
    };
  }),
  ...readRows(FILE, "Lines with a name of their own", (row): GearLine => {
    const [elyos = "", asmodians = elyos] = row.list("Line", " / ");
    return {
      ...lineIn(row),
      names: [elyos, asmodians],
      people: familyNamed(row.text("People")),
      pieces: piecesIn(row.list("Pieces")),
      race: "All",
      copies: row.list("Copies").map(copyWord),
    };
  }),
];

/** By the name that the tables write it with: "True Dragon Lord / Star Dragon Lord". */
export const lineNamed = lookUp("line", LINES, ({ names }) => [...new Set(names)].join(" / "));

/** Gear that stands by itself, under a whole name. */
export const SINGLE_PIECES = readRows(FILE, "Pieces with a name of their own", row => ({
  ...lineIn(row),
  name: row.text("Name"),
  piece: pieceNamed(row.text("Piece")),
}));

function lineIn(row: Row) {
  return {
    number: row.number("No."),
    level: row.number("Level"),
    itemLevel: row.number("Item level"),
    grade: gearGrade(row.text("Grade")),
    from: row.list("From", "; "),
    row,
  };
}

/** A cell names pieces one by one, or a whole group of them. */
export function piecesIn(words: readonly string[]): Piece[] {
  return words.flatMap(word => {
    const group = PIECES.filter(piece => piece.group === word);
    return group.length > 0 ? group : [pieceNamed(word)];
  });
}

function copyWord(word: string): CopyWord {
  const known = COPIES.find(copy => copy === word);
  if (!known) throw new Error(`No copy "${word}"`);
  return known;
}

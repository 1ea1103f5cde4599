import { basename } from "node:path";
import { fileURLToPath } from "node:url";
import { readText } from "./text-file";

/** The text between a Markdown heading and the next one of its level. */
export function sectionOf(text: string, marks: "##" | "###", title: string): string {
  const section = `\n${text}`.split(`\n${marks} `).find(part => part.startsWith(`${title}\n`));
  if (section === undefined) throw new Error(`No heading "${marks} ${title}"`);
  return section;
}

/** The rows of a text's Markdown table, each cell under its column's head. */
export function tableRows(text: string): Record<string, string>[] {
  return linesOfTable(text).map(({ cells }) => cells);
}

/**
 * What the rows of a file's table say, under its heading of the second level; a null title means
 * the file's only table. Whatever `read` throws is told with the file, the line and the row.
 * Name the file by `new URL("./table.md", import.meta.url)`, or a change to it makes nothing anew.
 */
export function readRows<T>(
  file: URL,
  title: string | null,
  read: (row: Row, place: number) => T,
): T[] {
  const name = basename(fileURLToPath(file));
  const text = readText(file);
  const start = title === null ? 0 : `\n${text}`.indexOf(`\n## ${title}\n`);
  if (start < 0) throw new Slip(`${name} has no heading "${title}"`);
  const end = title === null ? -1 : text.indexOf("\n## ", start + 1);
  const linesBefore = text.slice(0, start).split("\n").length;
  const section = text.slice(start, end < 0 ? undefined : end);
  return linesOfTable(section, name, linesBefore).map(({ line, cells }, place) => {
    const row = new Row(`${name}, line ${line}, "${Object.values(cells)[0]}"`, cells);
    return row.check(() => read(row, place));
  });
}

/** Something wrong in a table that was written by hand: its place and reason say it all. */
export class Slip extends Error {
  override stack = this.message;
}

export class Row {
  readonly #where: string;
  readonly #cells: Readonly<Record<string, string>>;

  constructor(where: string, cells: Readonly<Record<string, string>>) {
    this.#where = where;
    this.#cells = cells;
  }

  /** Does what rests on this row, perhaps long after it was read: a failure then names the row. */
  check<T>(work: () => T): T {
    try {
      return work();
    } catch (error) {
      if (error instanceof Slip) throw error;
      const reason = error instanceof Error ? error.message : error;
      throw new Slip(`${this.#where}: ${reason}`, { cause: error });
    }
  }

  /** Whether its table has that column at all. */
  has(column: string): boolean {
    return column in this.#cells;
  }

  /** What stands under a column's head; it may not be empty. */
  text(column: string): string {
    const cell = this.optional(column);
    if (cell === null) throw new Error(`"${column}" is empty`);
    return cell;
  }

  /** Null where the cell is empty. */
  optional(column: string): string | null {
    const cell = this.#cells[column];
    if (cell === undefined) throw new Error(`There is no column "${column}"`);
    return cell === "" ? null : cell;
  }

  /** What a cell means; null where it is empty. */
  ifAny<T>(column: string, meaning: (text: string) => T): T | null {
    const cell = this.optional(column);
    return cell === null ? null : meaning(cell);
  }

  number(column: string): number {
    return numberIn(this.text(column));
  }

  optionalNumber(column: string): number | null {
    return this.ifAny(column, numberIn);
  }

  /** Empty where the cell is. */
  list(column: string, divider = ", "): string[] {
    return this.optional(column)?.split(divider) ?? [];
  }

  oneOf<Word extends string>(column: string, words: readonly Word[]): Word {
    const cell = this.text(column);
    const word = words.find(word => word === cell);
    if (!word) throw new Error(`"${column}" is "${cell}", not one of ${words.join(", ")}`);
    return word;
  }

  /** Both ends of a cell such as "17-20". */
  range(column: string): readonly [from: number, to: number] {
    const [from = "", to = from] = this.text(column).split("-");
    return [numberIn(from), numberIn(to)];
  }

  /** The parts of a cell such as "2,000 Kina (Bound), 1 Wisdom Stone". */
  amounts(column: string, divider = ", "): Amount[] {
    return this.list(column, divider).map(part => {
      const [, count, name] = /^([\d,]+) (.+)$/.exec(part) ?? [];
      if (!count || !name) throw new Error(`"${part}" is no number and name`);
      return { count: numberIn(count), name };
    });
  }
}

export interface Amount {
  readonly count: number;
  readonly name: string;
}

function numberIn(text: string): number {
  const number = Number(text.replaceAll(",", ""));
  if (text === "" || Number.isNaN(number)) throw new Error(`"${text}" is no number`);
  return number;
}

function linesOfTable(text: string, file = "A table", linesBefore = 1) {
  const [head, , ...rows] = text
    .split("\n")
    .map((line, i) => ({ line: linesBefore + i, text: line }))
    .filter(({ text }) => text.startsWith("|"));
  const heads = cellsOf(head?.text ?? "");
  return rows.map(({ line, text }) => {
    const cells = cellsOf(text);
    if (cells.length !== heads.length) {
      throw new Slip(`${file}, line ${line}: a cell too many or too few: ${cells.join(" | ")}`);
    }
    return { line, cells: Object.fromEntries(heads.map((head, i) => [head, cells[i] as string])) };
  });
}

function cellsOf(line: string): string[] {
  return line
    .split("|")
    .slice(1, -1)
    .map(cell => cell.trim());
}

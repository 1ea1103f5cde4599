import type { PatchBlock, PatchCell } from "../../shared/patches/types";
import { attrOf, type Tag } from "./html-reader";
import type { PostRoom } from "./post-room";
import { isVisible, tidy } from "./text";

export const MAX_SPAN = 50;

interface Row {
  readonly cells: PatchCell[];
  /** None of its cells says anything that belongs under a head. */
  isHead: boolean;
}

/** A table of a post while it is read. The text of a table within it flows into the cell around it. */
export class PostTable {
  private readonly rows: Row[] = [];
  private row: Row | null = null;
  private cell: OpenCell | null = null;
  /** Of tables in tables, this one included. */
  private depth = 1;

  constructor(private readonly room: PostRoom) {}

  get isClosed(): boolean {
    return this.depth === 0;
  }

  /** Text between cells is dropped. */
  write(text: string, isBold: boolean): void {
    this.cell?.write(text, isBold);
  }

  /** Any tag that ends a line. */
  take(tag: Tag): void {
    const { role, isClosing } = tag;
    const isOwn = this.depth === 1;
    if (role === "row" && isOwn) {
      this.endRow();
      if (!isClosing) this.row = { cells: [], isHead: true };
    } else if (role === "cell" && isOwn) {
      this.endCell();
      if (!isClosing) this.cell = new OpenCell(tag);
    } else {
      this.breakLine();
      if (role === "table") this.depth += isClosing ? -1 : 1;
      else if (role === "item" && isOwn && !isClosing) this.cell?.beginItem();
    }
  }

  breakLine(): void {
    this.cell?.breakLine();
  }

  /** Null when no cell has text. */
  end(): PatchBlock | null {
    this.endRow();
    const hasText = ({ cells }: Row) => cells.some(({ text }) => text);
    if (!this.rows.some(hasText)) return null;
    const [first, second] = this.rows;
    const head = !!first && !!second && first.isHead && hasText(first);
    return { kind: "table", head, rows: this.rows.map(({ cells }) => cells) };
  }

  private endRow(): void {
    this.endCell();
    if (this.row && this.row.cells.length > 0) this.rows.push(this.row);
    this.row = null;
  }

  private endCell(): void {
    if (!this.cell) return;
    const { cell: whole, isHead } = this.cell.end();
    const cell = { ...whole, text: this.room.take(whole.text) };
    this.cell = null;
    // Some tables have cells without rows.
    this.row ??= { cells: [], isHead: true };
    this.row.cells.push(cell);
    this.row.isHead &&= isHead || cell.text === "";
  }
}

class OpenCell {
  private readonly lines: string[] = [];
  private line = "";
  private isPlain = false;
  private isItem = false;

  constructor(private readonly tag: Tag) {}

  write(text: string, isBold: boolean): void {
    this.line += text;
    this.isPlain ||= !isBold && isVisible(text);
  }

  /** The next line with text is an item of a list. */
  beginItem(): void {
    this.isItem = true;
  }

  breakLine(): void {
    const text = tidy(this.line);
    this.line = "";
    if (!text) return;
    this.lines.push(this.isItem ? `• ${text}` : text);
    this.isItem = false;
  }

  end(): { readonly cell: PatchCell; readonly isHead: boolean } {
    this.breakLine();
    const rowSpan = spanOf(attrOf(this.tag, "rowspan"));
    const colSpan = spanOf(attrOf(this.tag, "colspan"));
    return {
      cell: {
        text: this.lines.join("\n"),
        ...(rowSpan && { rowSpan }),
        ...(colSpan && { colSpan }),
      },
      isHead: this.tag.name === "th" || !this.isPlain,
    };
  }
}

/** Null for a cell that spans no more than itself. */
function spanOf(value: string | null): number | null {
  const span = Number.parseInt(value ?? "", 10);
  return span > 1 ? Math.min(span, MAX_SPAN) : null;
}

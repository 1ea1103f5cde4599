import type { PatchBlock } from "../../shared/patches/types";
import { cutText } from "./text";

/** A very long post has a tenth of them. An empty cell is a line too. */
const MOST_LINES = 10_000;
const MOST_LETTERS = 250_000;

/** How much more of a post is read. */
export class PostRoom {
  private lines = MOST_LINES;
  private letters = MOST_LETTERS;

  get isFull(): boolean {
    return this.lines === 0 || this.letters === 0;
  }

  /** As much of a line, an item or a cell as there is room for. */
  take(text: string): string {
    if (this.isFull) return "";
    const lines = cutText(text, this.letters).split("\n", this.lines);
    const taken = lines.join("\n");
    this.lines -= lines.length;
    this.letters -= taken.length;
    return taken;
  }
}

/** A kept post's blocks, up to where reading it anew would stop. */
export function blocksWithRoom(blocks: readonly PatchBlock[]): readonly PatchBlock[] {
  const room = new PostRoom();
  const fits = (text: string) => !room.isFull && room.take(text) === text;
  const end = blocks.findIndex(block => {
    if (block.kind === "bullets") return !block.items.every(fits);
    if (block.kind !== "table") return !fits(block.text);
    return !block.rows.every(row => row.every(cell => fits(cell.text)));
  });
  return end < 0 ? blocks : blocks.slice(0, end);
}

import type { PatchBlock } from "./types";

/** Every text of a block, as a search goes through them. */
export function blockLines(block: PatchBlock): readonly string[] {
  if (block.kind === "bullets") return block.items;
  if (block.kind !== "table") return [block.text];
  return block.rows.flat().flatMap(({ text }) => (text ? text.split("\n") : []));
}

/*
 * Draws the blocks of a post in their order, each by its kind, and marks the searched words in
 * them. Texts reach the page as React children or through components that take plain text and
 * words, not as markup. The whole is memoized, so it is drawn again only when the blocks, the
 * language or the list of words is another one.
 */
import { memo } from "react";
import type { PatchBlock } from "../../../../shared/patches/types";
import { Bullets } from "../kit/Bullets";
import { Highlighted } from "../kit/Highlighted";

interface NotesBlocksProps {
  readonly blocks: readonly PatchBlock[];
  readonly language: string | undefined;
  readonly words: readonly string[];
}

/** A post's text. Everything in it is drawn as letters, whatever the board sent. */
export const NotesBlocks = memo(function NotesBlocks({
  blocks,
  language,
  words,
}: NotesBlocksProps) {
  return (
    <div className="pn-text" lang={language}>
      {blocks.map((block, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a text's blocks never move.
        <Block key={place} block={block} words={words} />
      ))}
    </div>
  );
});

/**
 * Left to its default, the parameter admits every kind of block; BlockProps<"table"> narrows it to
 * the one with head and rows.
 */
interface BlockProps<Kind extends PatchBlock["kind"] = PatchBlock["kind"]> {
  readonly block: Extract<PatchBlock, { kind: Kind }>;
  readonly words: readonly string[];
}

/**
 * Each case narrows the block to its own fields. A new kind needs a case here, or nothing is drawn
 * for it.
 */
function Block({ block, words }: BlockProps) {
  switch (block.kind) {
    case "heading":
      return (
        <h3>
          <Highlighted text={withoutBrackets(block.text)} words={words} />
        </h3>
      );
    case "subheading":
      return (
        <h4>
          <Highlighted text={block.text} words={words} />
        </h4>
      );
    case "paragraph":
      return (
        <p>
          <Highlighted text={block.text} words={words} />
        </p>
      );
    case "bullets":
      return <Bullets items={block.items} words={words} />;
    case "table":
      return <NotesTable block={block} words={words} />;
  }
}

/** The boards write headings as "[Classes]", also as lines of a table's cells. */
function withoutBrackets(text: string): string {
  // With the m flag each line is matched by itself: "[Classes]" becomes "Classes", also between
  // other lines of a cell. "[New] Wings" stays as it is, because the bracket has to close at the
  // line's end, and so does "[A][B]", because no bracket may stand inside.
  return text.replace(/^\[([^[\]]*)\]$/gm, (_, heading: string) => heading.trim());
}

function NotesTable({ block: { head, rows }, words }: BlockProps<"table">) {
  return (
    <div className="pn-table">
      <table>
        <tbody>
          {rows.map((cells, row) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a table's rows never move.
            <tr key={row}>
              {cells.map(({ text, rowSpan, colSpan }, place) => {
                // Only the first row can hold header cells, and only if the table says that it has
                // a head.
                const Cell = head && row === 0 ? "th" : "td";
                return (
                  // biome-ignore lint/suspicious/noArrayIndexKey: nor do its cells.
                  <Cell key={place} rowSpan={rowSpan} colSpan={colSpan}>
                    <Highlighted text={withoutBrackets(text)} words={words} />
                  </Cell>
                );
              })}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}

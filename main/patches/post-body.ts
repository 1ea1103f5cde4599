import type { PatchBlock } from "../../shared/patches/types";
import { HtmlReader, type Tag } from "./html-reader";
import { PostRoom } from "./post-room";
import { PostTable } from "./post-table";
import { decodeEntities, isVisible, tidy } from "./text";

const LONGEST_SUBHEADING = 80;

/**
 * What a post says, in blocks of text. Nothing else gets out of the HTML that the board sends: no
 * tag, no link, no style. Far behind the end of any real post the rest is left unread.
 */
export function parseArticleBody(html: string): PatchBlock[] {
  const reader = new HtmlReader(html);
  const body = new PostBody();
  for (let part = reader.next(); part !== null && !body.isFull; part = reader.next()) {
    if (typeof part === "string") body.write(decodeEntities(part));
    else if (isSkipped(part)) {
      reader.skip(part);
      body.breakLine();
    } else body.take(part);
  }
  return body.end();
}

/** Pictures, videos and votes that the boards' editor puts between texts. */
const COMPONENT = /\bdata-contents-type\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+))/i;

/** These have no content, whether they close themselves or not. */
const VOID = /^(area|base|br|col|embed|hr|img|input|link|meta|source|track|wbr)$/;

/** Whether a tag opens an element that holds no text of the post. */
function isSkipped({ role, name, attributes, isClosing, isSelfClosed }: Tag): boolean {
  if (isClosing || isSelfClosed) return false;
  if (role === "skipped" || !attributes) return role === "skipped";
  const [found, double, single, bare] = COMPONENT.exec(attributes) ?? [];
  const type = double ?? single ?? bare;
  return found !== undefined && type?.toLowerCase() !== "text" && !VOID.test(name);
}

class PostBody {
  private readonly blocks: PatchBlock[] = [];
  private line = "";
  /** Some of the line isn't bold. */
  private isPlain = false;
  private boldDepth = 0;
  private item = "";
  private listDepth = 0;
  private list: { kind: "bullets"; items: string[] } | null = null;
  private table: PostTable | null = null;
  private readonly room = new PostRoom();

  get isFull(): boolean {
    return this.room.isFull;
  }

  write(text: string): void {
    const isBold = this.boldDepth > 0;
    if (this.table) {
      this.table.write(text, isBold);
    } else if (this.listDepth > 0) {
      this.item += text;
    } else {
      this.line += text;
      this.isPlain ||= !isBold && isVisible(text);
    }
  }

  take(tag: Tag): void {
    const { role, isClosing, isSelfClosed } = tag;
    const step = isClosing ? -1 : 1;
    if (!role || role === "skipped") return;
    if (role === "bold") {
      if (!isSelfClosed) this.boldDepth = Math.max(0, this.boldDepth + step);
    } else if (this.table) {
      this.table.take(tag);
      if (this.table.isClosed) this.endTable();
    } else if (role === "table" && !isClosing && this.listDepth === 0) {
      this.endLine();
      this.table = new PostTable(this.room);
    } else if (role === "list") {
      if (this.listDepth > 0) this.endItem();
      else if (!isClosing) this.endLine();
      this.listDepth = Math.max(0, this.listDepth + step);
    } else if (role === "item") {
      this.endItem();
    } else {
      this.breakLine();
    }
  }

  /** Ends a line, except in a list: its items have one each. */
  breakLine(): void {
    if (this.table) this.table.breakLine();
    else if (this.listDepth > 0) this.item += " ";
    else this.endLine();
  }

  end(): PatchBlock[] {
    this.endTable();
    this.endItem();
    this.endLine();
    return this.blocks;
  }

  private endLine(): void {
    const line = tidy(this.line);
    const isBold = !this.isPlain;
    this.line = "";
    this.isPlain = false;
    const text = line && this.room.take(line);
    if (!text) return;
    if (text.length > 2 && text.startsWith("[") && text.endsWith("]")) {
      this.blocks.push({ kind: "heading", text });
    } else {
      const isSubheading = isBold && text.length <= LONGEST_SUBHEADING && !text.endsWith(".");
      this.blocks.push({ kind: isSubheading ? "subheading" : "paragraph", text });
    }
  }

  /** Lists with nothing between them are one. */
  private endItem(): void {
    const item = tidy(this.item);
    this.item = "";
    const text = item && this.room.take(item);
    if (!text) return;
    if (!this.list || this.blocks.at(-1) !== this.list) {
      this.list = { kind: "bullets", items: [] };
      this.blocks.push(this.list);
    }
    this.list.items.push(text);
  }

  private endTable(): void {
    const block = this.table?.end();
    this.table = null;
    if (block) this.blocks.push(block);
  }
}

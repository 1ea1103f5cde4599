import { ROLES, type Role } from "./elements";

export interface Tag {
  /** In lower case. */
  readonly name: string;
  readonly role: Role | undefined;
  readonly isClosing: boolean;
  readonly isSelfClosed: boolean;
  readonly attributes: string;
}

const NAME = /<\/?[a-z][a-z\d:-]*/iy;

/**
 * Takes HTML apart into texts and tags, in a time that grows with its length alone, however broken it
 * is. Of a tag it knows no more than where it ends: a ">" in quotes doesn't end it.
 */
export class HtmlReader {
  private at = 0;
  private readonly tagEnds: Int32Array;
  private readonly lastCommentEnd: number;

  constructor(private readonly html: string) {
    this.tagEnds = tagEndsOf(html);
    this.lastCommentEnd = html.lastIndexOf("-->");
  }

  /** Null at the end. Comments are passed over; a "<" that begins nothing is text. */
  next(): string | Tag | null {
    const { html } = this;
    while (html.startsWith("<!--", this.at) && this.lastCommentEnd >= this.at + 4) {
      this.at = html.indexOf("-->", this.at + 4) + 3;
    }
    if (this.at >= html.length) return null;
    const tag = this.tagAt(this.at);
    if (tag) return tag;
    const from = this.at;
    this.at = this.nextBracket(from + 1);
    return html.slice(from, this.at);
  }

  /** Goes on behind the element that a tag has just opened, or to the end when nothing closes it. */
  skip({ name }: Tag): void {
    let depth = 1;
    while (depth > 0 && this.at < this.html.length) {
      // Scripts are full of "<": a tag of another name is none here, and may hold the one that counts.
      const tag = this.tagAt(this.at, name);
      if (tag) depth += tag.isClosing ? -1 : 1;
      else this.at = this.nextBracket(this.at + 1);
    }
  }

  /** The tag that begins here, if there is one and it has that name; the reader then stands behind it. */
  private tagAt(from: number, wanted?: string): Tag | null {
    const { html } = this;
    NAME.lastIndex = from;
    if (!NAME.test(html)) return null;
    const nameEnd = NAME.lastIndex;
    const end = this.tagEnds[nameEnd];
    const isClosing = html[from + 1] === "/";
    const name = html.slice(from + (isClosing ? 2 : 1), nameEnd).toLowerCase();
    if (!end || (wanted !== undefined && !this.isNamed(wanted, name, nameEnd))) return null;
    this.at = end;
    const attributes = html.slice(nameEnd, end - 1);
    const isSelfClosed = attributes !== "" && attributes.trimEnd().endsWith("/");
    return { name, role: ROLES.get(name), isClosing, isSelfClosed, attributes };
  }

  /** Whether a name is the wanted one, or goes on after it with a "-" or ":". */
  private isNamed(wanted: string, name: string, nameEnd: number): boolean {
    const after = this.html[nameEnd - name.length + wanted.length] ?? "";
    return name.startsWith(wanted) && !/\w/.test(after);
  }

  private nextBracket(from: number): number {
    const found = this.html.indexOf("<", from);
    return found < 0 ? this.html.length : found;
  }
}

const [GREATER, DOUBLE_QUOTE, SINGLE_QUOTE] = [0x3e, 0x22, 0x27];

/**
 * For each place outside of quotes, where a tag that goes on there ends; 0 where no ">" follows.
 * Looked for from each "<" anew, the ends of a broken post of a megabyte would take minutes.
 *
 * It reads backwards and holds, for each state that a reader could be in, where the tag would end. A
 * quote turns "outside" into "inside" and back, so just before it the two answers change places.
 */
function tagEndsOf(html: string): Int32Array {
  const ends = new Int32Array(html.length + 1);
  let outside = 0;
  let inDouble = 0;
  let inSingle = 0;
  for (let i = html.length - 1; i >= 0; i--) {
    const unit = html.charCodeAt(i);
    if (unit === GREATER) outside = i + 1;
    else if (unit === DOUBLE_QUOTE) [outside, inDouble] = [inDouble, outside];
    else if (unit === SINGLE_QUOTE) [outside, inSingle] = [inSingle, outside];
    ends[i] = outside;
  }
  return ends;
}

const ATTRIBUTE = /([^\s"'>/=]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+)))?/g;

/** An attribute's value as it is written, empty when it has none; null without the attribute. */
export function attrOf({ attributes }: Tag, wanted: string): string | null {
  if (!attributes) return null;
  for (const [, name, double, single, bare] of attributes.matchAll(ATTRIBUTE)) {
    if (name?.toLowerCase() === wanted) return double ?? single ?? bare ?? "";
  }
  return null;
}

/** What the posts' entities stand for, by their names in lower case. */
const NAMED: ReadonlyMap<string, string> = new Map([
  ["amp", "&"],
  ["lt", "<"],
  ["gt", ">"],
  ["quot", '"'],
  ["apos", "'"],
  ["nbsp", " "],
  ["ndash", "–"],
  ["mdash", "—"],
  ["lsquo", "‘"],
  ["rsquo", "’"],
  ["ldquo", "“"],
  ["rdquo", "”"],
  ["hellip", "…"],
  ["middot", "·"],
  ["bull", "•"],
  ["times", "×"],
  ["laquo", "«"],
  ["raquo", "»"],
  ["copy", "©"],
  ["reg", "®"],
  ["trade", "™"],
  ["deg", "°"],
]);

const ENTITY = /&(?:#x([\da-f]+)|#(\d+)|([a-z][a-z\d]*));/gi;
const LAST_CODE_POINT = 0x10ffff;

/** What is no entity stays as it is written. */
export function decodeEntities(text: string): string {
  return text.replace(ENTITY, (written, hex?: string, decimal?: string, name = "") => {
    if (name) return NAMED.get(name.toLowerCase()) ?? written;
    const code = hex ? Number.parseInt(hex, 16) : Number(decimal);
    return code >= 1 && code <= LAST_CODE_POINT ? String.fromCodePoint(code) : written;
  });
}

const INVISIBLE = /[\u200b-\u200d\u2060\ufeff]/g;

/** On one line, without spare white space and what can't be seen. */
export function tidy(text: string): string {
  if (!text) return "";
  // The spaces around it make it a text of its own: a mere part would keep the whole post in memory.
  return ` ${text.replace(INVISIBLE, "")} `.replace(/\s+/g, " ").slice(1, -1);
}

/** Whether anything is left of a text once it is tidy. */
export function isVisible(text: string): boolean {
  return /[^\s\u200b-\u200d\u2060\ufeff]/.test(text);
}

/** A text's beginning, never with half an emoji at its end. */
export function cutText(text: string, most: number): string {
  if (text.length <= most) return text;
  return text.slice(0, most).replace(/[\ud800-\udbff]$/, "");
}

export const MAX_TITLE = 200;

/** A post's title or a card's line; empty for what is no text. */
export function titleOf(value: unknown): string {
  return typeof value === "string" ? cutText(tidy(value), MAX_TITLE).trim() : "";
}

import { isRecord } from "./untrusted";

/** One kind of record that travels as a line of text. */
export interface ShareCodeKind {
  /** Capital letters and digits, ending in a colon. */
  readonly prefix: string;
  readonly version: number;
  /** What to say of a text without such a code, and of one whose record is of no use. */
  readonly none: string;
  readonly unusable: string;
}

export type SharedRecord =
  { readonly record: Readonly<Record<string, unknown>> } | { readonly error: string };

export const DAMAGED_CODE = "The code is damaged: ask for it again.";
export const NEWER_CODE = "This code comes from a newer Corvanta: update the app.";

/** The prefix, the record's bytes in base64url, a colon and their check. */
export function writeShareCode(prefix: string, record: object): string {
  const payload = toBase64Url(Uint8Array.from(asciiJson(record), unit => unit.charCodeAt(0)));
  return `${prefix}${payload}:${codeChecksum(payload)}`;
}

/**
 * More letters than any code or list of timers has: the fullest build takes a quarter of them. A
 * longer text would stop the page, in a field as well as in a reader.
 */
export const LONGEST_PASTE = 100_000;

/** Finds the first code of a kind in a text, which may say more around it. */
export function readShareCode(text: string, kind: ShareCodeKind): SharedRecord {
  const found = new RegExp(`${kind.prefix}([A-Za-z0-9_-]+):([a-z0-9]{4})`).exec(text);
  const [, payload = "", check] = found ?? [];
  if (!found || payload.length > LONGEST_PASTE) return { error: kind.none };
  if (codeChecksum(payload) !== check) return { error: DAMAGED_CODE };
  const record = jsonOf(fromBase64Url(payload));
  if (!isRecord(record) || typeof record.v !== "number") return { error: kind.unusable };
  if (record.v > kind.version) return { error: NEWER_CODE };
  return record.v === kind.version ? { record } : { error: kind.unusable };
}

/** JSON that survives any text channel: no character beyond ASCII, none that chats rewrite. */
function asciiJson(record: object): string {
  return JSON.stringify(record).replace(
    /[>?~\u007f-\uffff]/g,
    unit => `\\u${unit.charCodeAt(0).toString(16).padStart(4, "0")}`,
  );
}

const BASE64URL = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";

export function toBase64Url(bytes: Uint8Array): string {
  let text = "";
  let held = 0;
  let bits = 0;
  for (const byte of bytes) {
    held = ((held << 8) | byte) & 0xffff;
    for (bits += 8; bits >= 6; bits -= 6) text += BASE64URL[(held >> (bits - 6)) & 63];
  }
  return bits > 0 ? text + BASE64URL[(held << (6 - bits)) & 63] : text;
}

/** Null for a text that no bytes are written as. */
export function fromBase64Url(text: string): Uint8Array | null {
  if (text.length % 4 === 1) return null;
  const bytes: number[] = [];
  let held = 0;
  let bits = 0;
  for (const character of text) {
    const value = BASE64URL.indexOf(character);
    if (value < 0) return null;
    held = ((held << 6) | value) & 0xffff;
    bits += 6;
    if (bits < 8) continue;
    bits -= 8;
    bytes.push((held >> bits) & 0xff);
  }
  return Uint8Array.from(bytes);
}

/** Four base-32 digits of the text's 32-bit FNV-1a hash. */
export function codeChecksum(text: string): string {
  let hash = 2166136261;
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 16777619);
  }
  return (hash >>> 0).toString(32).padStart(7, "0").slice(-4);
}

// Pages and the main process both have it, though the language's own library doesn't.
declare const TextDecoder: new (
  label: string,
  options: { readonly fatal: boolean },
) => { decode(bytes: Uint8Array): string };

/** Undefined for bytes that are not the UTF-8 text of a JSON value. */
function jsonOf(bytes: Uint8Array | null): unknown {
  try {
    return bytes ? JSON.parse(new TextDecoder("utf-8", { fatal: true }).decode(bytes)) : undefined;
  } catch {
    return undefined;
  }
}

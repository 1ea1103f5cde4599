import { HOUR } from "../units";
import { isRecord, listOf, mergedById, recordOf } from "../untrusted";
import { type Instants, instant } from "./instants";
import { COMPLETABLE_KINDS } from "./kinds";

/** A character of the checklist: the server's id and the name. */
const CHARACTER_KEY = /^[1-9][0-9]{3}:[^:]{1,40}$/;
const DONE_ID = new RegExp(`^(${COMPLETABLE_KINDS.join("|")}):[0-9a-f]{12}$`);
const CUBE_ID = /^cube:[0-9a-f]{12}$/;

export const MAX_DONE_CHARACTERS = 20;
/** Marks that one character may hold. */
const MAX_DONE_ROWS = 5000;
const CHECK_KEEP_MS = 48 * HOUR;

export function isCharacterKey(value: unknown): value is string {
  return typeof value === "string" && CHARACTER_KEY.test(value);
}

/** Each character's done marks, with the sent ones set and those sent as null removed. */
export function mergedDone(
  kept: Readonly<Record<string, Instants>>,
  sent: unknown,
): Record<string, Instants> {
  const done = { ...kept };
  for (const [character, rows] of Object.entries(recordOf(sent))) {
    if (!isCharacterKey(character) || !isRecord(rows)) continue;
    const known = Object.hasOwn(done, character);
    if (!known && Object.keys(done).length >= MAX_DONE_CHARACTERS) continue;
    const marks = mergedById(done[character] ?? {}, rows, DONE_ID, instant, MAX_DONE_ROWS);
    if (Object.keys(marks).length > 0) done[character] = marks;
    else delete done[character];
  }
  return done;
}

export function withoutCharacters(
  done: Readonly<Record<string, Instants>>,
  forget: unknown,
): Readonly<Record<string, Instants>> {
  const gone = new Set(listOf(forget));
  return Object.fromEntries(Object.entries(done).filter(([character]) => !gone.has(character)));
}

/** The stamps of hidden cube spots, less those that have grown too old to tell anything. */
export function mergedChecks(kept: Instants, sent: unknown, now: number): Instants {
  const checked = mergedById(kept, recordOf(sent), CUBE_ID, instant);
  return Object.fromEntries(Object.entries(checked).filter(([, at]) => now - at <= CHECK_KEEP_MS));
}

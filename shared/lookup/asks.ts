/*
 * Turns values of unknown shape into typed questions for a look-up, or into null when a part
 * doesn't fit. The readers of records build a new object from the fields they checked, so anything
 * else that was sent is dropped. Numbers aren't converted from text, and their ranges include both
 * ends.
 */
import { isRegion } from "../regions";
import { isRecord, isWhole } from "../untrusted";
import type { CharacterRef, ItemQuery, SearchQuery } from "./types";

const ITEM_ID_MAX = 2_000_000_000;
const ENCHANT_MAX = 99;

/** A search as a page sent it, or null. */
export function searchQuery(sent: unknown): SearchQuery | null {
  if (!isRecord(sent)) return null;
  const { region, serverId, page } = sent;
  // What isn't a text becomes an empty keyword, which the length check below refuses along with
  // blanks.
  const keyword = typeof sent.keyword === "string" ? sent.keyword.trim() : "";
  if (!isRegion(region) || keyword.length < 1 || keyword.length > 40) return null;
  // Null is let through because it asks for the whole region. A missing server is undefined, not
  // null, and is refused.
  if (serverId !== null && !isServerId(serverId)) return null;
  if (!isWhole(page, 1, 500)) return null;
  return { region, serverId, keyword, page };
}

export function characterRef(sent: unknown): CharacterRef | null {
  if (!isRecord(sent)) return null;
  const { region, serverId, characterId } = sent;
  if (!isRegion(region) || !isServerId(serverId) || !isCharacterId(characterId)) return null;
  return { region, serverId, characterId };
}

export function itemQuery(sent: unknown): ItemQuery | null {
  if (!isRecord(sent)) return null;
  const { id, enchant, slotPos } = sent;
  // The id may be 0 here, unlike in `isItemId`.
  if (!isCount(id, ITEM_ID_MAX) || !isEnchant(enchant) || !isCount(slotPos, 999)) return null;
  return { id, enchant, slotPos };
}

/** An item asked by its id alone; no item has the id 0. */
export function isItemId(value: unknown): value is number {
  return isWhole(value, 1, ITEM_ID_MAX);
}

export function isEnchant(value: unknown): value is number {
  return isCount(value, ENCHANT_MAX);
}

export function isServerId(value: unknown): value is number {
  return isWhole(value, 1000, 9999);
}

/** The number the official site gives a class. */
export function isClassId(value: unknown): value is number {
  return isWhole(value, 1, 99);
}

/** A player's name to look for, trimmed, or null. */
export function playerName(sent: unknown): string | null {
  // The length is taken before trimming, unlike in `searchQuery`, so blanks count towards the 40.
  // A name of blanks alone ends as null.
  if (typeof sent !== "string" || sent.length > 40) return null;
  return sent.trim() || null;
}

export function isClassName(value: unknown): value is string {
  return typeof value === "string" && value.length >= 1 && value.length <= 24;
}

function isCharacterId(value: unknown): value is string {
  // The anchors make the whole text fit; without them, 16 good characters anywhere in a longer
  // text would be enough.
  return typeof value === "string" && /^[A-Za-z0-9_\-+/=]{16,128}$/.test(value);
}

function isCount(value: unknown, max: number): value is number {
  return isWhole(value, 0, max);
}

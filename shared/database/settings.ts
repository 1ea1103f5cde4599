import { clamped, isOneOf, mergedById, recordOf } from "../untrusted";

export const DATABASE_SUBTABS = [
  "items",
  "recipes",
  "sets",
  "titles",
  "pets",
  "wings",
  "skins",
  "monoliths",
  "nightmare",
  "awakening",
  "npcs",
  "gathering",
  "dungeons",
  "calculators",
  "world",
] as const;
export type DatabaseSub = (typeof DATABASE_SUBTABS)[number];

export interface DatabaseSettings {
  /** The sub-tab open last. */
  readonly sub: DatabaseSub;
  /** The user's own unit prices in kinah, by item id. */
  readonly prices: Readonly<Record<string, number>>;
}

export interface DatabasePatch {
  readonly sub?: string;
  /** Null forgets the item's price. */
  readonly prices?: Readonly<Record<string, number | null>>;
}

export const DEFAULT_DATABASE: DatabaseSettings = { sub: "items", prices: {} };

/** Sub-tabs that are gone, with the one that took their place. */
const MOVED_SUBTABS: ReadonlyMap<unknown, DatabaseSub> = new Map([["classes", "items"]]);

export const ITEM_ID = /^[1-9][0-9]{0,9}$/;
export const MAX_PRICE = 1e12;
const MAX_PRICES = 2000;

export function isDatabaseSub(value: unknown): value is DatabaseSub {
  return isOneOf(DATABASE_SUBTABS, value);
}

export function readDatabaseSettings(stored: unknown): DatabaseSettings {
  return sanitiseDatabase(stored, DEFAULT_DATABASE);
}

export function sanitiseDatabase(sent: unknown, base: DatabaseSettings): DatabaseSettings {
  const patch = recordOf<DatabasePatch>(sent);
  return {
    sub: isDatabaseSub(patch.sub) ? patch.sub : (MOVED_SUBTABS.get(patch.sub) ?? base.sub),
    // An object gives its numeric keys in rising order, so the lowest ids win the last places.
    prices: mergedById(base.prices, recordOf(patch.prices), ITEM_ID, price, MAX_PRICES),
  };
}

/** The kinah value of one entry of a patch, or null when it is no price. */
function price(value: unknown): number | null {
  return typeof value === "number" && value >= 0 ? clamped(value, 0, MAX_PRICE) : null;
}

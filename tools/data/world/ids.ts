import { createHash } from "node:crypto";
import type { MapKind } from "../../../shared/map/kinds";
import type { ZoneKey } from "../../../shared/map/zones";

/**
 * Saved prices, builds and marks name things by these ids, so an id follows from its own row's key
 * alone: never from the row's place in its table, nor from where it lies on the map. What shares
 * its key with others takes a number that stays its own.
 */
type Key = readonly (string | number)[];

/** The id of a marker that has no NPC: "kind:12 hex digits". */
export function markerId(kind: MapKind, zone: ZoneKey, ...key: Key): string {
  return `${kind}:${digest(`marker ${kind}`, [zone, ...key]).slice(0, 12)}`;
}

/** A whole number of a range, both ends included. Every table names its own. */
export function numberFrom(table: string, key: Key, from: number, to: number): number {
  return from + (Number.parseInt(digest(table, key).slice(0, 12), 16) % (to - from + 1));
}

/** For `chanceFrom`, so that a thing's luck follows from its id alone. */
export function seedOf(id: string): number {
  return numberFrom("seeds", [id], 0, 2 ** 32 - 1);
}

/** The things themselves, if no two have the same id. Otherwise one of them needs an id of its own. */
export function distinct<Thing extends { readonly id: number | string; readonly name: unknown }>(
  things: readonly Thing[],
): readonly Thing[] {
  const owners = new Map<number | string, Thing>();
  for (const thing of things) {
    const owner = owners.get(thing.id);
    if (owner) throw new Error(`"${owner.name}" and "${thing.name}" share the id ${thing.id}`);
    owners.set(thing.id, thing);
  }
  return things;
}

function digest(table: string, key: Key): string {
  return createHash("sha256")
    .update([table, ...key].join("\n"))
    .digest("hex");
}

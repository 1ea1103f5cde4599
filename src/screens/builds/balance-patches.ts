/*
 * Reads the bundled balance patches into checked records and finds the one that makes a build out
 * of date. The list is read once, as the module loads, and sorted newest first. `staleOf` relies
 * on that order, since it takes the first patch of a class for its newest; `staleWords` puts the
 * result into words.
 */
import patches from "#data/balance-patches.json";
import type { BuildView } from "../../../shared/builds/build-view";
import { textOf } from "../../../shared/builds/derived-notes";
import { isRecord, listOf } from "../../../shared/untrusted";
import { buildDayWords, dayOf } from "./days";

/** A patch of the game that changed classes. */
export interface BalancePatch {
  readonly day: string;
  /** Class keys. */
  readonly classes: "all" | readonly string[];
  /** May be empty. */
  readonly what: string;
}

/** The newest first. */
export const balancePatches: readonly BalancePatch[] = balancePatchesFrom(patches);

export function balancePatchesFrom(sent: unknown): BalancePatch[] {
  // Takes a bare list or a record that holds it as `patches`.
  const list = isRecord(sent) ? sent.patches : sent;
  return listOf(list)
    .flatMap(patch => {
      if (!isRecord(patch)) return [];
      const day = dayOf(textOf(patch.day));
      const classes = classesOf(patch.classes);
      // Without a day or classes a patch is dropped; without words it stays.
      return day && classes ? [{ day, classes, what: textOf(patch.what) }] : [];
    })
    .sort((a, b) => Number(a.day < b.day) - Number(a.day > b.day));
}

/** The patch that made a build out of date: the newest of its class, when the build is older. */
export function staleOf(
  { origin, patch, classKey }: Pick<BuildView, "origin" | "patch" | "classKey">,
  patches: readonly BalancePatch[],
): BalancePatch | null {
  const day = dayOf(patch);
  const newest = patches.find(({ classes }) => classes === "all" || classes.includes(classKey));
  // A build from the patch's own day is not stale, nor is one without a day.
  return origin !== "own" && day && newest && day < newest.day ? newest : null;
}

export function staleWords({ patch }: Pick<BuildView, "patch">, { day, what }: BalancePatch) {
  const about = what && ` (${what})`;
  return `Made on ${buildDayWords(patch)}, before the balance patch of ${buildDayWords(day)}${about}. Skills or numbers may have changed since.`;
}

function classesOf(sent: unknown): BalancePatch["classes"] | null {
  if (sent === "all") return sent;
  // Of `["cleric", 5]` only `"cleric"` stays.
  return Array.isArray(sent) ? sent.filter(key => typeof key === "string") : null;
}

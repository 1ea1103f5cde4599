import { foldText } from "../../search";
import type { DropBosses, DropMonster, DropSource, DropsChunk } from "./drops";

/** Who drops what, ready to be asked. */
export interface DropsIndex {
  readonly chunk: DropsChunk;
  /** By item id the names of the monsters that drop it, folded for a search. */
  readonly names: ReadonlyMap<number, readonly string[]>;
  readonly of: DropsOf;
}

/** Who drops any of these items, the likeliest first. The same ids get the same list again. */
export type DropsOf = (ids: readonly number[]) => readonly DropSource[];

const NO_DROPS: readonly DropSource[] = [];

/** What is known while the drops load, and when they can't be had. */
export const noDrops: DropsOf = () => NO_DROPS;

export function makeDropsIndex(chunk: DropsChunk, { ids: bosses }: DropBosses): DropsIndex {
  const bossIds = new Set<number | null>(bosses);
  const known = new Map<string, readonly DropSource[]>();
  let names: DropsIndex["names"] | null = null;
  return {
    chunk,
    // Only a search needs them, and the list has to show first.
    get names() {
      names ??= foldedNames(chunk);
      return names;
    },
    of(ids) {
      if (!ids.some(id => chunk.items[id])) return NO_DROPS;
      const key = ids.join();
      let drops = known.get(key);
      if (!drops) {
        drops = mergeDrops(chunk, ids, bossIds);
        known.set(key, drops);
      }
      return drops;
    },
  };
}

/** Tells one source of an item and its copies from all others, whatever its chance. */
export function dropKey({ npcId, name, place, difficulty, reward }: DropSource): string {
  return JSON.stringify([npcId, name, place, difficulty, reward]);
}

function foldedNames(chunk: DropsChunk): DropsIndex["names"] {
  const folded = new Map(chunk.monsters.map(([, name]) => [name, foldText(name)]));
  return new Map(
    Object.entries(chunk.items).map(([id, list]) => {
      const names = Array.from(dropsIn(chunk, list), ([[, name]]) => folded.get(name) ?? "");
      return [Number(id), [...new Set(names)]];
    }),
  );
}

/** Copies of an item drop from the same monsters: of each source the best chance stands for all. */
function mergeDrops(
  chunk: DropsChunk,
  ids: readonly number[],
  bossIds: ReadonlySet<number | null>,
): readonly DropSource[] {
  const merged = new Map<string, DropSource>();
  for (const id of ids) {
    for (const [monster, rate] of dropsIn(chunk, chunk.items[id])) {
      const [npcId, name, place, difficulty, , reward = null] = monster;
      const isBoss = bossIds.has(npcId);
      const drop = { item: id, npcId, name, place, difficulty, rate, reward, isBoss };
      const key = dropKey(drop);
      if ((rate ?? -1) > (merged.get(key)?.rate ?? -2)) merged.set(key, drop);
    }
  }
  return [...merged.values()].sort(compareDrops);
}

/** The monsters of an item's list with their chances. Those that are hidden stay so everywhere. */
export function* dropsIn(
  { monsters }: Pick<DropsChunk, "monsters">,
  list: DropsChunk["items"][string] = [],
): Generator<readonly [DropMonster, rate: number | null]> {
  for (let i = 0; i + 1 < list.length; i += 2) {
    const monster = monsters[list[i] ?? -1];
    const isHidden = monster?.[4] === 1;
    if (monster && !isHidden) yield [monster, list[i + 1] ?? null];
  }
}

const LAST_TEXT = "\uffff";

/** What decides the order, the first difference first; texts go by their characters' codes. */
const ORDER: readonly ((drop: DropSource) => number | string)[] = [
  drop => -(drop.rate ?? -1),
  drop => drop.name,
  drop => drop.place ?? LAST_TEXT,
  drop => drop.npcId ?? Number.MAX_SAFE_INTEGER,
  drop => drop.difficulty ?? LAST_TEXT,
  drop => drop.reward ?? "",
];

function compareDrops(one: DropSource, other: DropSource): number {
  for (const part of ORDER) {
    const [a, b] = [part(one), part(other)];
    if (a !== b) return a < b ? -1 : 1;
  }
  return 0;
}

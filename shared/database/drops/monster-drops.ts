import { grouped } from "../../grouped";
import { remembered } from "../../remembered";
import type { NpcTier } from "../npcs/npcs";
import { difficultiesOf } from "./drop-words";
import type { DropMonster, DropSource, DropsChunk } from "./drops";
import { dropsIn } from "./drops-index";

/** An item that a monster drops. */
export interface MonsterDrop extends Pick<DropSource, "rate" | "reward"> {
  readonly item: number;
}

/** The same as it was reported, for one place and difficulty. */
interface Report extends MonsterDrop, Pick<DropSource, "difficulty"> {
  readonly monster: DropMonster;
}

/** What is reported of each monster. */
export interface MonsterDrops {
  readonly byId: ReadonlyMap<number | null, readonly Report[]>;
  /** By the name in lower case. */
  readonly byName: ReadonlyMap<string, readonly Report[]>;
}

type DropTable = Pick<DropsChunk, "monsters" | "items">;

/** Turns the table of who drops what round. */
export const dropsByMonster = remembered((chunk: DropTable): MonsterDrops => {
  const reports = Object.entries(chunk.items).flatMap(([item, pairs]) =>
    Array.from(dropsIn(chunk, pairs), ([monster, rate]): Report => {
      const [, , , difficulty, , reward = null] = monster;
      return { monster, item: Number(item), rate, difficulty, reward };
    }),
  );
  // Monster by monster: of equal chances, the one of the monster that came first counts.
  const inOrder = [...grouped(reports, ({ monster }) => monster).values()].flat();
  return {
    byId: grouped(inOrder, ({ monster: [npcId] }) => npcId),
    byName: grouped(inOrder, ({ monster: [, name] }) => name.toLowerCase()),
  };
});

interface Dropper {
  readonly id: number;
  readonly name: string;
  /** The difficulty that it is met at. */
  readonly tier?: NpcTier;
}

const NO_DROPS: readonly MonsterDrop[] = [];

/** What an NPC drops: kills before rewards, the likeliest first. The same NPC gets the same list again. */
export function npcDrops(drops: MonsterDrops | null, npc: Dropper): readonly MonsterDrop[] {
  const reports = reportsOf(drops, npc);
  return reports ? bestOfEach(reports) : NO_DROPS;
}

/** Only what killing it gives: a reward cube is the boss's too, but his death alone doesn't open it. */
export function killDrops({ byId }: MonsterDrops, npc: number): readonly MonsterDrop[] {
  const reports = byId.get(npc);
  return reports ? bestOfKills(reports) : NO_DROPS;
}

export function hasDrops(drops: MonsterDrops | null, npc: Dropper): boolean {
  return reportsOf(drops, npc) !== undefined;
}

/**
 * Of an NPC that nobody has reported, what others of its name drop. Where its own difficulty was
 * reported, the others say nothing of it: a harder one gives more, and other things.
 */
function reportsOf(
  drops: MonsterDrops | null,
  { id, name, tier }: Dropper,
): readonly Report[] | undefined {
  const reports = drops?.byId.get(id) ?? drops?.byName.get(name.toLowerCase());
  // Reports know no steps within one: "Conquest" is also "Conquest [Hard]".
  const [difficulty] = tier?.split(" [") ?? [];
  return (reports && difficulty && reportsAt(reports).get(difficulty)) || reports;
}

/** What holds at each difficulty that the reports name. */
const reportsAt = remembered((reports: readonly Report[]) => {
  const holdingAt = (difficulty: string) =>
    reports.filter(report => !report.difficulty || difficultiesOf(report).includes(difficulty));
  const named = new Set(reports.flatMap(difficultiesOf));
  return new Map([...named].map(difficulty => [difficulty, holdingAt(difficulty)]));
});

/** Of each item the best chance stands for all. */
const bestOfEach = remembered((reports: readonly Report[]): readonly MonsterDrop[] => {
  const best = new Map<number, Report>();
  for (const report of reports) {
    const known = best.get(report.item);
    if (!known || rateOf(report) > rateOf(known)) best.set(report.item, report);
  }
  return [...best.values()].sort(
    (one, other) =>
      Number(one.reward !== null) - Number(other.reward !== null) ||
      rateOf(other) - rateOf(one) ||
      one.item - other.item,
  );
});

const bestOfKills = remembered((reports: readonly Report[]) =>
  bestOfEach(reports.filter(({ reward }) => reward === null)),
);

const rateOf = ({ rate }: MonsterDrop) => rate ?? -1;

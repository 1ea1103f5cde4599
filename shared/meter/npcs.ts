import npcs from "#data/npcs.json";
import { isDummy } from "./dummies";

/** What the shipped table says of an NPC template. */
export interface NpcInfo {
  readonly name: string;
  readonly boss: boolean;
  readonly level: number | null;
  /** The kind of content it belongs to, such as "Raid". */
  readonly category: string | null;
  /** A training target: never a boss, whatever `boss` says. */
  readonly dummy: boolean;
}

export type NpcRow = readonly [
  name: string,
  boss: number,
  level: number | null,
  category: string | null,
];

const TABLE = npcs as Readonly<Record<string, NpcRow | undefined>>;

export function npcName(template: number): NpcInfo | null {
  const row = TABLE[String(template)];
  if (!row) return null;
  const [name, boss, level, category] = row;
  return { name, boss: boss === 1, level, category, dummy: isDummy(template, name) };
}

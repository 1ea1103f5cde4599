import type { NodeStat } from "../catalog/board";
import type { BuildsCatalog } from "../catalog/builds";
import { isOneOf, isRecord, listOf, oneLine } from "../untrusted";
import { statKey } from "./effects";

/** What a fill opens nodes for: the most damage, what top players take, or the user's picks. */
export type FillGoal = { readonly kind: "dps" } | { readonly kind: "top" } | PickGoal;

export interface PickGoal {
  readonly kind: "pick";
  readonly stats: readonly PickedStat[];
  /** Of all classes: each looks at its own. */
  readonly skills: readonly PickedSkill[];
}

/** A stat is known by its name and unit together. */
export interface PickedStat extends Pick<NodeStat, "name" | "unit"> {
  readonly weight: PickWeight;
}

export interface PickedSkill {
  readonly id: number;
  readonly weight: PickWeight;
}

const WEIGHTS = [1, 2, 4] as const;
export type PickWeight = (typeof WEIGHTS)[number];

const STAT_NAME_MAX = 60;
const UNITS: readonly NodeStat["unit"][] = ["%", ""];

export function goalFrom(sent: unknown, catalog: BuildsCatalog): FillGoal | null {
  if (!isRecord<FillGoal>(sent)) return null;
  if (sent.kind === "dps" || sent.kind === "top") return { kind: sent.kind };
  if (sent.kind !== "pick") return null;
  // Each pick stands once and on a board, which bounds how many there can be.
  const onBoards = goalCatalogOf(catalog);

  const stats = new Map<string, PickedStat>();
  for (const entry of listOf(sent.stats)) {
    if (!isRecord<PickedStat>(entry) || !isOneOf(UNITS, entry.unit)) continue;
    const stat = { name: oneLine(entry.name, STAT_NAME_MAX), unit: entry.unit };
    const key = statKey(stat);
    if (!onBoards.stats.has(key) || stats.has(key)) continue;
    stats.set(key, { ...stat, weight: weightOf(entry.weight) });
  }

  const skills = new Map<number, PickedSkill>();
  for (const entry of listOf(sent.skills)) {
    if (!isRecord<PickedSkill>(entry) || typeof entry.id !== "number") continue;
    if (!onBoards.skills.has(entry.id) || skills.has(entry.id)) continue;
    skills.set(entry.id, { id: entry.id, weight: weightOf(entry.weight) });
  }

  if (stats.size + skills.size === 0) return null;
  return { kind: "pick", stats: [...stats.values()], skills: [...skills.values()] };
}

function weightOf(value: unknown): PickWeight {
  return isOneOf(WEIGHTS, value) ? value : 2;
}

/** What can be picked at all. */
export interface GoalCatalog {
  /** By `statKey`. */
  readonly stats: ReadonlySet<string>;
  readonly skills: ReadonlySet<number>;
}

const goalCatalogs = new WeakMap<BuildsCatalog, GoalCatalog>();

/** The stats and skills that stand on any board of any class. */
function goalCatalogOf(catalog: BuildsCatalog): GoalCatalog {
  let known = goalCatalogs.get(catalog);
  if (!known) {
    const nodes = [...catalog.classes.values()]
      .flatMap(({ boards }) => [...boards.values()])
      .flatMap(board => board.nodes);
    known = {
      stats: new Set(nodes.flatMap(node => node.stats.map(statKey))),
      skills: new Set(nodes.flatMap(node => node.skill?.id ?? [])),
    };
    goalCatalogs.set(catalog, known);
  }
  return known;
}

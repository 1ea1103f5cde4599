import type { NodeStat } from "../../../shared/catalog/board";
import { statKey } from "../../../shared/daevanion/effects";
import type { FillGoal, PickedSkill, PickedStat, PickWeight } from "../../../shared/daevanion/goal";

type StatName = Pick<NodeStat, "name" | "unit">;

export interface PickLists {
  readonly stats: readonly PickedStat[];
  readonly skills: readonly PickedSkill[];
}

const NO_PICKS: PickLists = { stats: [], skills: [] };
const FIRST_WEIGHT: PickWeight = 2;

export function pickListsOf(goal: FillGoal | null): PickLists {
  return goal?.kind === "pick" ? goal : NO_PICKS;
}

export function sameStat(a: StatName, b: StatName): boolean {
  return statKey(a) === statKey(b);
}

/** A goal of another kind gives way to the first pick; the last pick taken back leaves none. */
export function toggleStatPick(goal: FillGoal | null, { name, unit }: StatName): FillGoal | null {
  const { stats, skills } = pickListsOf(goal);
  const others = stats.filter(pick => !sameStat(pick, { name, unit }));
  const isPicked = others.length < stats.length;
  return pickGoal({
    stats: isPicked ? others : [...stats, { name, unit, weight: FIRST_WEIGHT }],
    skills,
  });
}

export function toggleSkillPick(goal: FillGoal | null, id: number): FillGoal | null {
  const { stats, skills } = pickListsOf(goal);
  const others = skills.filter(pick => pick.id !== id);
  const isPicked = others.length < skills.length;
  return pickGoal({ stats, skills: isPicked ? others : [...skills, { id, weight: FIRST_WEIGHT }] });
}

export function setStatWeight(
  goal: FillGoal | null,
  stat: StatName,
  weight: PickWeight,
): FillGoal | null {
  if (goal?.kind !== "pick") return goal;
  const stats = goal.stats.map(pick => (sameStat(pick, stat) ? { ...pick, weight } : pick));
  return { ...goal, stats };
}

export function setSkillWeight(
  goal: FillGoal | null,
  id: number,
  weight: PickWeight,
): FillGoal | null {
  if (goal?.kind !== "pick") return goal;
  return {
    ...goal,
    skills: goal.skills.map(pick => (pick.id === id ? { ...pick, weight } : pick)),
  };
}

/** The one goal of all classes, without the skills that this class's boards don't have. */
export function goalForClass(
  goal: FillGoal | null,
  skillIds: ReadonlySet<number>,
): FillGoal | null {
  if (goal?.kind !== "pick") return goal;
  return pickGoal({ ...goal, skills: goal.skills.filter(pick => skillIds.has(pick.id)) });
}

function pickGoal({ stats, skills }: PickLists): FillGoal | null {
  return stats.length + skills.length > 0 ? { kind: "pick", stats, skills } : null;
}

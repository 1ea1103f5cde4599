import type { NodeStat } from "../../../shared/catalog/board";
import { statKey } from "../../../shared/daevanion/effects";
import type { FillGoal, PickedSkill, PickGoal, PickWeight } from "../../../shared/daevanion/goal";
import type { ClassPlan } from "../../../shared/daevanion/settings";

type StatName = Pick<NodeStat, "name" | "unit">;
type PickLists = Pick<PickGoal, "stats" | "skills">;

/** A class's goal, with the picks that wait while another one is chosen. */
export type KeptGoal = Pick<ClassPlan, "goal" | "picks">;

const NO_PICKS: PickLists = { stats: [], skills: [] };
const FIRST_WEIGHT: PickWeight = 2;

export function pickListsOf(goal: FillGoal | null): PickLists {
  return goal?.kind === "pick" ? goal : NO_PICKS;
}

export function sameStat(a: StatName, b: StatName): boolean {
  return statKey(a) === statKey(b);
}

/** The last pick taken back leaves no goal. Under another goal a press calls all picks back, and this one too. */
export function toggleStatPick(
  kept: KeptGoal,
  { name, unit }: StatName,
  weight: PickWeight = FIRST_WEIGHT,
): FillGoal | null {
  const { stats, skills } = kept.picks ?? NO_PICKS;
  const isSame = (pick: StatName) => sameStat(pick, { name, unit });
  return pickGoal({
    stats: toggled(kept, stats, isSame, { name, unit, weight }),
    skills,
  });
}

export function toggleSkillPick(
  kept: KeptGoal,
  id: number,
  weight: PickWeight = FIRST_WEIGHT,
): FillGoal | null {
  const { stats, skills } = kept.picks ?? NO_PICKS;
  const isSame = (pick: PickedSkill) => pick.id === id;
  return pickGoal({ stats, skills: toggled(kept, skills, isSame, { id, weight }) });
}

function toggled<Pick>(
  { goal }: KeptGoal,
  picks: readonly Pick[],
  isSame: (pick: Pick) => boolean,
  added: Pick,
): readonly Pick[] {
  if (!picks.some(isSame)) return [...picks, added];
  return goal?.kind === "pick" ? picks.filter(pick => !isSame(pick)) : picks;
}

export function setStatWeight(
  { goal }: KeptGoal,
  stat: StatName,
  weight: PickWeight,
): FillGoal | null {
  if (goal?.kind !== "pick") return goal;
  const stats = goal.stats.map(pick => (sameStat(pick, stat) ? { ...pick, weight } : pick));
  return { ...goal, stats };
}

export function setSkillWeight(
  { goal }: KeptGoal,
  id: number,
  weight: PickWeight,
): FillGoal | null {
  if (goal?.kind !== "pick") return goal;
  return {
    ...goal,
    skills: goal.skills.map(pick => (pick.id === id ? { ...pick, weight } : pick)),
  };
}

/** A goal without the skills that a class's boards don't have. */
export function goalForClass<Goal extends FillGoal>(
  goal: Goal | null,
  skillIds: ReadonlySet<number>,
): Goal | PickGoal | null {
  if (goal?.kind !== "pick") return goal;
  return pickGoal({ ...goal, skills: goal.skills.filter(pick => skillIds.has(pick.id)) });
}

function pickGoal({ stats, skills }: PickLists): PickGoal | null {
  return stats.length + skills.length > 0 ? { kind: "pick", stats, skills } : null;
}

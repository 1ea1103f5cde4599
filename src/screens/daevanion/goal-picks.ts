/*
 * Edits the stats and skills a player picks as a fill goal. Each function takes the current goal
 * and returns the next one without changing what it was given. Toggling and filtering end in
 * pickGoal, which turns an empty pick into null, so a pick goal made there has at least one entry.
 */
import type { NodeStat } from "../../../shared/catalog/board";
import { statKey } from "../../../shared/daevanion/effects";
import type { FillGoal, PickedSkill, PickGoal, PickWeight } from "../../../shared/daevanion/goal";

type StatName = Pick<NodeStat, "name" | "unit">;
type PickLists = Pick<PickGoal, "stats" | "skills">;

/**
 * Shared by all callers, which holds because the lists are rebuilt and never added to in place.
 */
const NO_PICKS: PickLists = { stats: [], skills: [] };
const FIRST_WEIGHT: PickWeight = 2;

export function pickListsOf(goal: FillGoal | null): PickLists {
  // Any other kind of goal, or none, reads as empty lists; a toggle therefore starts afresh from
  // it.
  return goal?.kind === "pick" ? goal : NO_PICKS;
}

export function sameStat(a: StatName, b: StatName): boolean {
  return statKey(a) === statKey(b);
}

/** Under another goal a pick becomes the only one; the last one taken back leaves no goal. */
export function toggleStatPick(goal: FillGoal | null, { name, unit }: StatName): FillGoal | null {
  const { stats, skills } = pickListsOf(goal);
  const isSame = (pick: StatName) => sameStat(pick, { name, unit });
  return pickGoal({ stats: toggled(stats, isSame, { name, unit, weight: FIRST_WEIGHT }), skills });
}

export function toggleSkillPick(goal: FillGoal | null, id: number): FillGoal | null {
  const { stats, skills } = pickListsOf(goal);
  const isSame = (pick: PickedSkill) => pick.id === id;
  return pickGoal({ stats, skills: toggled(skills, isSame, { id, weight: FIRST_WEIGHT }) });
}

/**
 * Takes out every match if there is one, else adds the new pick at the end. Picked again later, an
 * entry is back at its first weight and in last place.
 */
function toggled<Pick>(
  picks: readonly Pick[],
  isSame: (pick: Pick) => boolean,
  added: Pick,
): readonly Pick[] {
  return picks.some(isSame) ? picks.filter(pick => !isSame(pick)) : [...picks, added];
}

export function setStatWeight(
  goal: FillGoal | null,
  stat: StatName,
  weight: PickWeight,
): FillGoal | null {
  // Weights exist only in a pick goal; another goal comes back as it is. A stat that isn't picked
  // is not added.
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

/** A goal without the skills that a class's boards don't have. */
export function goalForClass(
  goal: FillGoal | null,
  skillIds: ReadonlySet<number>,
): FillGoal | null {
  if (goal?.kind !== "pick") return goal;
  // With skills 11 and 12 picked and only 12 on the boards, 12 stays. If none stays and no stat is
  // picked, the goal becomes null.
  return pickGoal({ ...goal, skills: goal.skills.filter(pick => skillIds.has(pick.id)) });
}

function pickGoal({ stats, skills }: PickLists): PickGoal | null {
  return stats.length + skills.length > 0 ? { kind: "pick", stats, skills } : null;
}

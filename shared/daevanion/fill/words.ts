import type { Board, Pool } from "../../catalog/board";
import { numberText } from "../../words/numbers";
import { statKey } from "../effects";
import type { FillGoal, PickWeight } from "../goal";
import type { FillFacts, FillFailure, FillSkill } from "./request";

export const POOL_WORDS: Readonly<Record<Pool, string>> = {
  points: "Daevanion points",
  ariel: "Ariel points",
  azphel: "Azphel points",
};

/** How much a picked stat or skill counts. */
export const WEIGHT_WORDS: Readonly<Record<PickWeight, string>> = {
  1: "Low",
  2: "Normal",
  4: "High",
};

/** "A, B and C"; of more than `limit` the last are only counted: "A, B and 2 more". */
function joinNames(names: readonly string[], word = "and", limit = 3): string {
  const shown =
    names.length > limit
      ? [...names.slice(0, limit - 1), `${numberText(names.length - limit + 1)} more`]
      : names;
  const last = shown.at(-1) ?? "";
  return shown.length > 1 ? `${shown.slice(0, -1).join(", ")} ${word} ${last}` : last;
}

export function goalWords(goal: FillGoal, skills: readonly FillSkill[]): string {
  if (goal.kind === "dps") return "Max DPS";
  if (goal.kind === "top") return "Like top players";
  const names = [
    ...goal.stats.map(stat => stat.name),
    ...goal.skills.map(({ id }) => skills.find(skill => skill.id === id)?.name ?? "a skill"),
  ];
  return joinNames([...new Set(names)]) || "nothing";
}

/** The goal without the picks that none of the boards has. */
export function goalOnBoards(goal: FillGoal, boards: readonly Board[]): FillGoal {
  if (goal.kind !== "pick") return goal;
  const nodes = boards.flatMap(board => board.nodes);
  const stats = new Set(nodes.flatMap(node => node.stats.map(statKey)));
  const skills = new Set(nodes.map(node => node.skill?.id));
  return {
    kind: "pick",
    stats: goal.stats.filter(pick => stats.has(statKey(pick))),
    skills: goal.skills.filter(pick => skills.has(pick.id)),
  };
}

/** What a pool's plan does, in a sentence without its full stop. */
export function poolWords(facts: FillFacts): string {
  const { goal, then, pool, boards, mode, budget, primaryCost, secondaryCost, cost, maxed } = facts;
  if (facts.unread) return `No top players' data on ${joinNames(boards)} yet: left as it is`;
  if (facts.primaryZero) return `Nothing on ${joinNames(boards, "or", 4)} raises ${goal}`;

  const kept = mode === "add" ? facts.keptCost : 0;
  const spent = primaryCost - kept;
  const clauses = [];
  if (spent > 0) {
    const points = kept > 0 ? `${numberText(spent)} more` : numberText(spent);
    clauses.push(
      `${goal}${maxed ? " maxed" : ""} with ${points} ${spent === 1 ? "point" : "points"}`,
    );
  } else if (maxed) clauses.push(`${goal} already maxed`);
  else if (budget <= kept) {
    clauses.push(`No points left to spend: raise the ${POOL_WORDS[pool]} bar`);
  } else clauses.push(`No node within reach raises ${goal}`);

  const after = secondaryCost - primaryCost;
  if (then && after > 0) clauses.push(`${numberText(after)} more on ${then}`);
  const keeping = cost - secondaryCost;
  if (keeping > 0) clauses.push(`${numberText(keeping)} more keep nodes you had open`);
  if (budget > cost) clauses.push(`${numberText(budget - cost)} left`);
  return clauses.join("; ");
}

/** Why boards can't be filled, and what to do about it. `names` are theirs. */
export function refusalWords(failure: FillFailure, names: readonly string[]): string {
  switch (failure.reason) {
    case "kept-over-budget": {
      const whose =
        names.length === 1 ? `Your ${names[0]} board already spends` : "Your boards already spend";
      const { keptCost, budget } = failure;
      return `${whose} ${numberText(keptCost)} points, more than the bar's ${numberText(budget)}: raise the bar or start from scratch`;
    }
    case "bad-budget":
      return "The points must be a whole number of 0 or more";
    case "bad-keep":
      return "Some open nodes do not join the start: open the nodes between them or start from scratch";
    case "too-large":
      return "This board is too large to fill exactly";
    default:
      return "This board cannot be filled";
  }
}

import { type BoardNode, effectText } from "../../../shared/catalog/board";
import { statKey } from "../../../shared/daevanion/effects";
import type { FillRequest } from "../../../shared/daevanion/fill/request";
import { DPS_TABLE, dpsValueOf, secondaryGoalOf } from "../../../shared/daevanion/fill/worths";
import type { FillGoal } from "../../../shared/daevanion/goal";
import { sameStat } from "./goal-picks";

/** What a plan was made with. */
export type PlanInputs = Pick<FillRequest, "goal" | "then" | "skills" | "shares">;

/** Why a plan takes a node; null for one that only lies on the way. */
export function previewReason(node: BoardNode, inputs: PlanInputs): string | null {
  const { goal, then } = inputs;
  const reason = nodeReason(node, goal, inputs);
  if (reason) return reason;
  const second = secondaryGoalOf(goal, then);
  const later = second && nodeReason(node, second, inputs);
  return later && `Then ${later}`;
}

function nodeReason(
  node: BoardNode,
  goal: FillGoal,
  { skills, shares }: Pick<PlanInputs, "skills" | "shares">,
): string | null {
  if (node.kind === "start") return null;
  const { skill, stats } = node;
  switch (goal.kind) {
    case "top": {
      const share = shares?.nodes[node.id] ?? 0;
      return share > 0 ? `Like top players: ${share} % of them took it` : null;
    }
    case "dps": {
      if (dpsValueOf(node, skills, shares) <= 0) return null;
      if (skill) {
        const share = Math.round(shares?.skills[skill.id] ?? 0);
        return `Max DPS: ${skillText(skill)}, used by ${share} % of top players`;
      }
      if (node.grade === "Unique") return "Max DPS: a damage Unique";
      const counted = stats.filter(stat => DPS_TABLE.some(row => statKey(row) === statKey(stat)));
      return `Max DPS: ${counted.map(effectText).join(" and ")}`;
    }
    case "pick": {
      const picked = stats.filter(stat => goal.stats.some(pick => sameStat(pick, stat)));
      const isSkillPicked = goal.skills.some(pick => pick.id === skill?.id);
      const gains = picked.map(effectText);
      if (skill && isSkillPicked) gains.push(skillText(skill));
      return gains.join(", ") || null;
    }
  }
}

function skillText({ name, plus }: { name: string; plus: number }): string {
  return effectText({ name, value: plus });
}

import { type GradeName, gradeRank } from "../../../../shared/database/words/grades";
import { LEVEL } from "../../../recording/players";
import { pick } from "../chance";

/** What somebody of a level has come by and is proud of: of two finds within reach, the rarer. */
export function bestFind<Row extends { readonly gradeName: GradeName }>(
  rows: readonly Row[],
  level: number,
  chance: () => number,
): Row | null {
  const rarest = 4 - Math.floor((4 * Math.min(level, LEVEL)) / LEVEL);
  const within = rows.filter(({ gradeName }) => gradeRank(gradeName) >= rarest);
  if (within.length === 0) return null;
  const [one, other] = [pick(within, chance), pick(within, chance)];
  return gradeRank(other.gradeName) < gradeRank(one.gradeName) ? other : one;
}

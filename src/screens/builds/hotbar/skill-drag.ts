import { isId } from "../../../../shared/untrusted";

/** What a dragged skill is known by. */
const SKILL_DRAG_TYPE = "application/x-corvanta-skill";

type DragData = Pick<DataTransfer, "setData" | "getData" | "effectAllowed">;

export function putSkillDrag(drag: DragData, skillId: number): void {
  drag.setData(SKILL_DRAG_TYPE, String(skillId));
  drag.setData("text/plain", String(skillId));
  drag.effectAllowed = "move";
}

/** The id of a dragged skill, also of one dragged in as plain text; null for anything else. */
export function skillFromDrag(drag: Pick<DragData, "getData">): number | null {
  const id = Number(drag.getData(SKILL_DRAG_TYPE) || drag.getData("text/plain"));
  return isId(id) && Number.isFinite(id) ? id : null;
}

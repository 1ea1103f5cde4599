import type { ClassKey } from "../../../shared/catalog/classes";
import { firstSetId } from "../../../shared/daevanion/board-sets";
import { activeSet, activeSetBoards } from "../../daevanion/active-set";
import { useDaevanion } from "../../daevanion/daevanion-store";

/** The class's set of boards that the planner shows; the first change makes one where there is none. */
export function useBoardSet(classKey: ClassKey) {
  const settings = useDaevanion().value;
  const set = activeSet(settings, classKey);
  const setId = set?.id ?? firstSetId(classKey);
  return {
    set,
    setId,
    open: activeSetBoards(settings, classKey),
  };
}

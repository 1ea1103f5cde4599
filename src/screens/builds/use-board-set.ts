import type { ClassKey } from "../../../shared/catalog/classes";
import { FIRST_SET, firstSetId, type OpenBoards } from "../../../shared/daevanion/board-sets";
import { activeSet, activeSetBoards } from "../../daevanion/active-set";
import { changeDaevanion, useDaevanion } from "../../daevanion/daevanion-store";

/** The class's set of boards that the planner shows; the first change makes one where there is none. */
export function useBoardSet(classKey: ClassKey) {
  const settings = useDaevanion().value;
  const set = activeSet(settings, classKey);
  const setId = set?.id ?? firstSetId(classKey);
  return {
    set,
    setId,
    open: activeSetBoards(settings, classKey),
    /** Replaces the open nodes of some boards. */
    change: (boards: OpenBoards) =>
      void changeDaevanion({ boards: { classKey, setId, name: FIRST_SET, boards } }),
  };
}

import { type Grade, SHOWN_GRADES } from "../../../shared/database/words/grades";
import { lookUp } from "./look-up";

/** The stored word of a grade, by the one that the game shows and the tables write. */
export const gradeShown = lookUp(
  "grade",
  Object.keys(SHOWN_GRADES) as Grade[],
  grade => SHOWN_GRADES[grade],
);

import { GRADE_COST, GRADES } from "../../../shared/catalog/board";
import { iconOf } from "../../../shared/catalog/board-file";
import { boardPicture } from "../../daevanion/board-pictures";

/** What a node of each grade looks like and costs. */
export function BoardCosts() {
  const grades = GRADES.filter(grade => GRADE_COST[grade] > 0);
  return (
    <ul className="dv-costs" aria-label="Points that a node costs">
      {grades.map(grade => (
        <li key={grade}>
          <img src={boardPicture(iconOf("stat", grade, ""), true)} alt="" draggable={false} />
          {grade} {GRADE_COST[grade]}
          {grade === grades.at(-1) && " points"}
        </li>
      ))}
    </ul>
  );
}

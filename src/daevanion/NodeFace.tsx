import type { BoardNode } from "../../shared/catalog/board";
import { Strokes } from "../controls/Icon";
import { SkillIcon } from "../skill-card/SkillIcon";
import { boardPicture } from "./board-pictures";
import { statMarkOf } from "./stat-marks";

interface NodeFaceProps {
  readonly node: BoardNode;
  readonly isLit: boolean;
}

/** The grade is the frame, what the node gives is the mark inside. */
export function NodeFace({ node: { icon, skill, stats }, isLit }: NodeFaceProps) {
  const [stat] = stats;
  return (
    <>
      <img src={boardPicture(icon, isLit)} alt="" draggable={false} />
      {skill && (
        <span className="board-node-skill">
          <SkillIcon id={skill.id} size={20} />
        </span>
      )}
      {stat && <Strokes strokes={statMarkOf(stat)} className="board-node-mark" />}
    </>
  );
}

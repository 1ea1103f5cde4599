import type { Board, BoardNode } from "../../shared/catalog/board";
import { SKILL_PREFIX } from "../../shared/catalog/board-file";
import { counted } from "../../shared/words/numbers";
import { CardHead } from "../controls/CardHead";
import { SkillIcon } from "../skill-card/SkillIcon";
import { boardPicture } from "./board-pictures";
import type { BoardNotes, BoardPreview } from "./board-view";
import type { NodeState, OpenNodes } from "./node-rules";
import { nodeCostWords, nodeKindLine, nodeStateWords, nodeTitle } from "./node-words";

export interface NodeCardProps {
  readonly node: BoardNode;
  readonly state: NodeState;
  readonly isEditable: boolean;
  readonly board: Board;
  readonly open: OpenNodes;
  readonly notes: BoardNotes;
  readonly preview: BoardPreview | null;
}

/** What a node gives, costs and waits for. */
export function NodeCard(props: NodeCardProps) {
  const { node, state, isEditable, board, open, notes, preview } = props;
  const { skill } = node;
  const { word, more } = nodeStateWords(node, state, isEditable, board, open);
  const plan = preview && planWords(node, state, preview);
  const rate = notes.rates?.[node.id];
  return (
    <div className="board-node-card">
      <CardHead
        pic={
          skill ? (
            <SkillIcon id={skill.id} size={40} />
          ) : (
            <img src={boardPicture(node.icon, state === "open")} alt="" width={40} height={40} />
          )
        }
        name={nodeTitle(node)}
        about={nodeKindLine(node)}
      />
      {node.kind !== "start" && (
        <>
          <p className="board-node-effect">
            {skill ? `${skill.name} +${counted(skill.plus, "skill level")}` : node.effect}
          </p>
          {skill && node.name !== SKILL_PREFIX + skill.name && <p>On the board: {node.name}</p>}
          <p>{nodeCostWords(node)}</p>
        </>
      )}
      <p>{more ? `${word} · ${more}` : word}</p>
      {plan && <p className="board-node-plan">{plan}</p>}
      {rate !== undefined && (
        <p className="hv-note">
          Taken by {Math.round(rate * 10) / 10} % of {notes.who ?? "top players"} with a board read
        </p>
      )}
      {notes.bridges?.has(node.id) && (
        <p className="hv-note">
          Fewer than half took it: it joins the nodes most took to the start
        </p>
      )}
    </div>
  );
}

function planWords(node: BoardNode, state: NodeState, preview: BoardPreview): string | null {
  if (preview.refund.has(node.id)) return "Refunded in the preview · the goal does not keep it";
  const why = preview.why(node);
  if (preview.add.has(node.id)) {
    return `Opens in the preview · ${why ?? "on the way to the nodes the plan values"}`;
  }
  return state === "open" && why ? `Kept · ${why}` : null;
}

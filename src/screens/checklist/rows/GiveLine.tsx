import type { TaskGive } from "../../../../shared/checklist/types";
import { PicturedLine } from "../../../controls/PicturedLine";
import { rewardPicturesOf } from "./reward-pictures";

interface GiveLineProps {
  readonly task: string;
  /** A plain text rests on a post. */
  readonly give: TaskGive | string;
}

export function GiveLine({ task, give }: GiveLineProps) {
  const { text, post } = typeof give === "string" ? { text: give, post: "" } : give;
  return (
    <li>
      <PicturedLine line={text} pictures={rewardPicturesOf(task)} />
      {post === null && (
        <em title="As the community reports it: no NC post states it"> Community</em>
      )}
    </li>
  );
}

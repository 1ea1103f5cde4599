import { memo, useState } from "react";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { ClassBoards } from "../../../daevanion/ClassBoards";
import { useFirstShown } from "./use-first-shown";
import type { ChangeBuild, WorkingBuild } from "./working-build";

interface BoardsEditorProps {
  readonly owner: Pick<ClassRecord, "id" | "key" | "name">;
  readonly edited: WorkingBuild;
  readonly onChange: ChangeBuild;
}

export const BoardsEditor = memo(({ owner, edited, onChange }: BoardsEditorProps) => {
  const [{ boards }, change] = useFirstShown(edited, onChange);
  const [at, setAt] = useState(0);
  return (
    <div className="card be-boards">
      <ClassBoards
        owner={owner}
        setId="edited"
        open={Object.fromEntries(boards.map(({ boardId, nodeIds }) => [boardId, nodeIds]))}
        onSet={(boardId, nodeIds) =>
          change(({ boards }) => {
            const others = boards.filter(board => board.boardId !== boardId);
            return { boards: nodeIds.length > 0 ? [...others, { boardId, nodeIds }] : others };
          })
        }
        at={at}
        onAt={setAt}
      />
    </div>
  );
});

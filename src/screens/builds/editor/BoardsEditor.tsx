import { memo } from "react";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { keptChoices, useKeptChoice } from "../../../choices/use-kept-choice";
import { ClassBoards } from "../../../daevanion/ClassBoards";
import { unsavedBuildOf } from "../unsaved-builds";
import { useFirstShown } from "./use-first-shown";
import type { ChangeBuild, WorkingBuild } from "./working-build";

interface BoardsEditorProps {
  readonly owner: Pick<ClassRecord, "id" | "key" | "name">;
  /** The editor's address. */
  readonly path: string;
  readonly edited: WorkingBuild;
  readonly onChange: ChangeBuild;
}

/** By the editor's address the place of the board shown last. */
const shownPlaceOf = keptChoices(0);

export const BoardsEditor = memo(({ owner, path, edited, onChange }: BoardsEditorProps) => {
  const [{ boards }, change] = useFirstShown(edited, onChange);
  const [at, show] = useKeptChoice(shownPlaceOf(path));
  return (
    <div className="card be-boards">
      <ClassBoards
        owner={owner}
        open={openOf(boards)}
        keeper={{
          name: path,
          title: edited.name.trim() || "new build",
          now() {
            const unsaved = unsavedBuildOf(path).now();
            return unsaved ? openOf(unsaved.boards) : undefined;
          },
          set: changed =>
            change(({ boards }) => ({
              boards: Object.entries({ ...openOf(boards), ...changed })
                .filter(([, nodeIds]) => nodeIds.length > 0)
                .map(([id, nodeIds]) => ({ boardId: Number(id), nodeIds })),
            })),
        }}
        at={at}
        onAt={show}
      />
    </div>
  );
});

const openOf = (boards: WorkingBuild["boards"]) =>
  Object.fromEntries(boards.map(({ boardId, nodeIds }) => [boardId, nodeIds]));

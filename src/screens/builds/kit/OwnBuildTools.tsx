import { useState } from "react";
import { useNavigate } from "react-router";
import type { BuildView } from "../../../../shared/builds/build-view";
import { editPath } from "../../../builds/routes";
import { useKeptChoice } from "../../../choices/use-kept-choice";
import { firstPress } from "../../../controls/first-press";
import { KeepButton } from "../../../controls/Question";
import { changeBuilds, useBuildSettings } from "../builds-store";
import { endUnsavedBuild, unsavedBuildOf } from "../unsaved-builds";
import { ShareBuildButton } from "./ShareBuildButton";

interface OwnBuildToolsProps {
  readonly build: Pick<BuildView, "id" | "classKey">;
  /** On the build's card in a list: small, and without the others while it asks. */
  readonly isOnCard?: boolean;
  /** Called before the build goes. */
  readonly onDelete?: () => void;
}

/** Shares, changes and deletes one of the user's own builds; draws nothing for others. */
export function OwnBuildTools({ build, isOnCard = false, onDelete }: OwnBuildToolsProps) {
  const { id, classKey } = build;
  const navigate = useNavigate();
  const editor = editPath(classKey, id);
  const [unsaved] = useKeptChoice(unsavedBuildOf(editor));
  const own = useBuildSettings().value.mine.find(build => build.id === id);
  const [isAsked, setAsked] = useState(false);
  if (!own) return null;

  function remove() {
    onDelete?.();
    endUnsavedBuild(editor);
    void changeBuilds({ mine: { remove: id } });
  }
  const look = isOnCard ? "btn btn-s btn-quiet" : "btn";
  return (
    <>
      {!(isOnCard && isAsked) && (
        <>
          <ShareBuildButton build={own} className={look} />
          <button type="button" className={look} onClick={() => void navigate(editor)}>
            {unsaved ? "Go on editing" : "Edit"}
          </button>
        </>
      )}
      {isAsked ? (
        <>
          <button
            type="button"
            className={`${look} btn-danger`}
            // The second half of a double click on "Delete" has not read the question.
            onClick={firstPress(remove)}
          >
            {isOnCard ? "Delete it" : "Delete it for good"}
          </button>
          <KeepButton className={look} autoFocus onKeep={() => setAsked(false)}>
            {isOnCard ? "Keep" : "Keep it"}
          </KeepButton>
        </>
      ) : (
        <button type="button" className={look} onClick={() => setAsked(true)}>
          Delete
        </button>
      )}
    </>
  );
}

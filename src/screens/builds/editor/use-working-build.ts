import { useCallback, useRef, useState } from "react";
import type { OwnBuild } from "../../../../shared/builds/build";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { editPath, newBuildPath } from "../../../builds/routes";
import { unsavedBuildOf } from "../unsaved-builds";
import { type ChangeBuild, changedBuild, newWorkingBuild, workingBuildOf } from "./working-build";

/** The build on the editor's table: as it was left unsaved, or else a copy of the kept one. */
export function useWorkingBuild(owner: ClassRecord, own: OwnBuild | null) {
  const unsaved = unsavedBuildOf(own ? editPath(owner.key, own.id) : newBuildPath(owner.key));
  const [edited, setEdited] = useState(
    () => unsaved.now() ?? (own ? workingBuildOf(own) : newWorkingBuild(owner)),
  );
  /** An undo may come from an earlier drawing. */
  const newest = useRef(edited);

  const change = useCallback<ChangeBuild>(
    part => {
      newest.current = changedBuild(newest.current, part);
      unsaved.choose(newest.current);
      setEdited(newest.current);
    },
    [unsaved],
  );
  return {
    edited,
    /** The same with a change that has not been drawn yet. */
    newest: () => newest.current,
    change,
    isUnsaved: () => unsaved.now() !== null,
    /** Once it is saved or given up. */
    clear: () => unsaved.choose(null),
  };
}

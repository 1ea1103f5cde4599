import { useCallback, useEffect, useState } from "react";
import type { OwnBuild } from "../../../../shared/builds/build";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { editPath, newBuildPath } from "../../../builds/routes";
import { useKeptChoice } from "../../../choices/use-kept-choice";
import { endUnsavedBuild, unsavedBuildOf } from "../unsaved-builds";
import { type ChangeBuild, changedBuild, newWorkingBuild, workingBuildOf } from "./working-build";

/** The build on the editor's table: as it was left unsaved, or else a copy of the kept one. */
export function useWorkingBuild(owner: ClassRecord, own: OwnBuild | null) {
  const path = own ? editPath(owner.key, own.id) : newBuildPath(owner.key);
  const unsaved = unsavedBuildOf(path);
  const [start] = useState(() =>
    own ? workingBuildOf(own) : newWorkingBuild(owner, unsaved.now()?.id),
  );
  const [written] = useKeptChoice(unsaved);
  const [edited, setEdited] = useState(written ?? start);
  // Saved or given up it stays in view until its page has gone.
  if (written && written !== edited) setEdited(written);

  /** With a change that has not been drawn yet. An undo may come when the page is long gone. */
  const newest = useCallback(() => unsaved.now() ?? start, [unsaved, start]);
  const change = useCallback<ChangeBuild>(
    part => unsaved.choose(changedBuild(newest(), part)),
    [unsaved, newest],
  );

  const isUnsaved = useCallback(
    () => JSON.stringify(newest()) !== JSON.stringify(start),
    [newest, start],
  );
  // Else the button that leads here would say "Not saved yet" of a build whose changes were all taken back.
  useEffect(
    () => () => {
      // One that is being saved stays stored meanwhile.
      if (unsaved.now() && !isUnsaved()) unsaved.choose(null);
    },
    [isUnsaved, unsaved],
  );

  return {
    edited,
    path,
    newest,
    change,
    isUnsaved,
    /** Once it is saved or given up. */
    clear: (saved?: Promise<unknown>) => endUnsavedBuild(path, saved),
  };
}

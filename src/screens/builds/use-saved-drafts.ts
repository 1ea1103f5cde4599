import { useEffect, useEffectEvent } from "react";
import { editPath, newBuildPath } from "../../builds/routes";
import { useBuildSettings } from "./builds-store";
import { endUnsavedBuild, unsavedBuildOf } from "./unsaved-builds";

/**
 * A program that was killed as it saved a build may have it twice at its next start: kept, and as one that is
 * still being written. Saved again, it would be a second one, or take back what was changed last.
 */
export function useSavedDrafts(): void {
  const { value, status } = useBuildSettings();
  const drop = useEffectEvent(() => {
    for (const { classKey, id, updatedAt } of value.mine) {
      for (const path of [newBuildPath(classKey), editPath(classKey, id)]) {
        const written = unsavedBuildOf(path).now();
        if (written?.id !== id || written.updatedAt >= updatedAt) continue;
        // The main process may have it, and the disk not yet.
        endUnsavedBuild(path, Promise.resolve());
      }
    }
  });
  useEffect(() => {
    if (status === "ready") drop();
  }, [status]);
}

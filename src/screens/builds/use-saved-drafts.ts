import { useEffect, useEffectEvent } from "react";
import { useLocation } from "react-router";
import { buildFieldsFrom } from "../../../shared/builds/build";
import { BUILDS_CATALOG } from "../../../shared/catalog/builds-catalog";
import { useOwnAddress } from "../../address/use-own-address";
import { buildPath, editPath, newBuildPath } from "../../builds/routes";
import { keptChoice } from "../../choices/use-kept-choice";
import { useBuildSettings } from "./builds-store";
import { workingBuildOf } from "./editor/working-build";
import { endUnsavedBuild, unsavedBuildOf } from "./unsaved-builds";

const IS_DONE = keptChoice(false);

/**
 * A program that was killed as it saved a build may have it twice at its next start: kept, and as one that is
 * still being written. Saved again, it would be a second one. Later on, two builds may well read alike.
 */
export function useSavedDrafts(): void {
  const { value, status } = useBuildSettings();
  const { pathname } = useLocation();
  const readdress = useOwnAddress();
  const drop = useEffectEvent(() => {
    if (IS_DONE.now()) return;
    IS_DONE.choose(true);
    for (const own of value.mine) {
      const { classKey, id } = own;
      const kept = JSON.stringify(workingBuildOf(own));
      for (const path of [newBuildPath(classKey), editPath(classKey, id)]) {
        const written = unsavedBuildOf(path).now();
        if (JSON.stringify(buildFieldsFrom(written, BUILDS_CATALOG)) !== kept) continue;
        // The main process may have it, and the disk not yet.
        endUnsavedBuild(path, Promise.resolve());
        if (path === pathname) readdress(buildPath(classKey, id), { replace: true });
      }
    }
  });
  useEffect(() => {
    if (status === "ready") drop();
  }, [status]);
}

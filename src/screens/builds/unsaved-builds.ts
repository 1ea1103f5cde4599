import { type BuildFields, unfinishedBuildFrom } from "../../../shared/builds/build";
import { BUILDS_CATALOG } from "../../../shared/catalog/builds-catalog";
import { storedDrafts } from "../../choices/use-draft";
import { endBoardChanges } from "../../daevanion/use-board-changes";

/** Builds that lack something yet. They outlive the program. */
const unfinishedBuildsOf = (kind: string) =>
  storedDrafts<BuildFields>(kind, stored => unfinishedBuildFrom(stored, BUILDS_CATALOG));

/** By the editor's address what is being written there, until it is saved or given up; then it is null. */
export const unsavedBuildOf = unfinishedBuildsOf("build");

/**
 * By the editor's address the build as it would be with every skill that was left out, each as it stood:
 * taken again, it comes back so.
 */
export const wholeBuildOf = unfinishedBuildsOf("whole-build");

/** Once it is saved, given up or deleted: nothing of it is left for the next one. `saved` is as in `choose`. */
export function endUnsavedBuild(path: string, saved?: Promise<unknown>): void {
  unsavedBuildOf(path).choose(null, saved);
  wholeBuildOf(path).choose(null, saved);
  endBoardChanges(path);
}

import { unfinishedBuildFrom } from "../../../shared/builds/build";
import { BUILDS_CATALOG } from "../../../shared/catalog/builds-catalog";
import { storedDrafts } from "../../choices/use-draft";
import { keptChoices } from "../../choices/use-kept-choice";
import { endBoardChanges } from "../../daevanion/use-board-changes";
import type { SuggestedSections } from "./editor/working-build";

/** By the editor's address what is being written there, until it is saved or given up; then it is null. */
export const unsavedBuildOf = storedDrafts("build", stored =>
  unfinishedBuildFrom(stored, BUILDS_CATALOG),
);

/** By the editor's address each section as it was before the build rules filled it last. */
export const replacedSectionsOf = keptChoices<SuggestedSections>({});

/** Once it is saved, given up or deleted: nothing of it is left for the next one. `saved` is as in `choose`. */
export function endUnsavedBuild(path: string, saved?: Promise<unknown>): void {
  unsavedBuildOf(path).choose(null, saved);
  replacedSectionsOf(path).choose({});
  endBoardChanges(path);
}

import { type BuildFields, unfinishedBuildFrom } from "../../../shared/builds/build";
import { BUILDS_CATALOG } from "../../../shared/catalog/builds-catalog";
import { storedDrafts } from "../../choices/use-draft";

/**
 * By the editor's address what is being written there. It stays until it is saved or given up, also
 * after the program's end; then it is null.
 */
export const unsavedBuildOf = storedDrafts<BuildFields>("build", stored =>
  unfinishedBuildFrom(stored, BUILDS_CATALOG),
);

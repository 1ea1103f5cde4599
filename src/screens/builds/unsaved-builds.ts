import { type BuildFields, unfinishedBuildFrom } from "../../../shared/builds/build";
import { BUILDS_CATALOG } from "../../../shared/catalog/builds-catalog";
import { storedDrafts } from "../../choices/use-draft";

/** Builds that lack something yet. They outlive the program. */
export const unfinishedBuildsOf = (kind: string) =>
  storedDrafts<BuildFields>(kind, stored => unfinishedBuildFrom(stored, BUILDS_CATALOG));

/** By the editor's address what is being written there, until it is saved or given up; then it is null. */
export const unsavedBuildOf = unfinishedBuildsOf("build");

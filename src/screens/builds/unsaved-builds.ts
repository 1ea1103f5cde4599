import type { BuildFields } from "../../../shared/builds/build";
import { keptChoices } from "../../choices/use-kept-choice";

/**
 * By the editor's address what is being written there. It stays until it is saved or given up, also
 * while other pages are open; then it is null.
 */
export const unsavedBuildOf = keptChoices<BuildFields | null>(null);

import type { BuildFields } from "../../../shared/builds/build";

/**
 * What is being written, by the editor's address. It stays until it is saved or given up, also while
 * other pages are open.
 */
export const unsavedBuilds = new Map<string, BuildFields>();

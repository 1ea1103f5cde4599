import { ALL_BOARDS } from "./all-boards";
import { type BuildsCatalog, makeCatalog } from "./builds";
import { CLASS_LIST } from "./class-records";

/** The shipped catalog, which any item may belong to. */
export const BUILDS_CATALOG: BuildsCatalog = makeCatalog(CLASS_LIST, ALL_BOARDS);

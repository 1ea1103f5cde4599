import type { ZoneRows } from "./rows";
import type { ZoneKey } from "./zones";

/** The zones' markers as far as they have come: a zone is missing while it loads. */
export type ZoneTable = Readonly<Partial<Record<ZoneKey, ZoneRows | "failed">>>;

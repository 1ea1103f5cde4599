import { useEffect, useMemo, useState } from "react";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import { loadDropsIndex } from "../../../database/drops/use-drops";
import { loadItemIndex } from "../../../database/item-index";
import { loadOnce } from "../../../records/load-once";
import { type Drops, type DropTables, dropsIn } from "./drops-in-zones";

const TABLES = loadOnce(async (): Promise<DropTables> => {
  const [{ chunk }, { byId }] = await Promise.all([loadDropsIndex(), loadItemIndex()]);
  return { chunk, items: byId };
});

/** The tables are large, and the zone on screen comes first. */
const DELAY_MS = 600;

export function useDrops(zones: ZoneTable): Drops {
  const [tables, setTables] = useState<DropTables | "failed" | null>(TABLES.held);
  useEffect(() => {
    let isShown = true;
    const start = setTimeout(async () => {
      const outcome = await TABLES.load().catch(() => "failed" as const);
      if (isShown) setTables(outcome);
    }, DELAY_MS);
    return () => {
      isShown = false;
      clearTimeout(start);
    };
  }, []);
  return useMemo(() => dropsIn(zones, tables), [zones, tables]);
}

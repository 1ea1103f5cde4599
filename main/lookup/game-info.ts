/*
 * Joins the servers and the class names of a region, each from its own answer, into one record,
 * leaving out rows without an id or a name.
 */
import type { GameInfo } from "../../shared/lookup/types";
import type { RegionId } from "../../shared/regions";
import { recordOf } from "../../shared/untrusted";
import { number, race, rows, text } from "./values";

export function toGameInfo(region: RegionId, servers: unknown, pcData: unknown): GameInfo {
  const classes: Record<number, string> = {};
  for (const row of rows(recordOf(pcData).pcDataList)) {
    const [id, name] = [number(row.id), text(row.classText)];
    // An id of 0 counts. Of two rows with the same id, the later name stays.
    if (id !== null && name) classes[id] = name;
  }
  return {
    region,
    servers: rows(recordOf(servers).serverList).flatMap(row => {
      const [id, name] = [number(row.serverId), text(row.serverName)];
      return id !== null && name ? { id, name, race: race(row.raceId) } : [];
    }),
    classes,
  };
}

import type { GameInfo, SearchResult, SearchRow } from "../../shared/lookup/types";
import type { RegionId } from "../../shared/regions";
import { recordOf } from "../../shared/untrusted";
import { PAGE_SIZE } from "./addresses";
import { image, number, present, type Row, race, rows, text } from "./values";

export function toSearchResult(
  answer: unknown,
  classes: GameInfo["classes"],
  region: RegionId,
): SearchResult {
  const { list, pagination } = recordOf(answer);
  const found = present(rows(list, PAGE_SIZE).map(row => toSearchRow(row, classes, region)));
  const { total, page, endPage } = recordOf(pagination);
  return {
    rows: found,
    total: number(total) ?? found.length,
    page: number(page) ?? 1,
    pages: number(endPage) ?? 1,
  };
}

/** Whether an answer without rows says that there are none, and not merely something unknown. */
export function isNobody(answer: unknown, page: number): boolean {
  const { list, pagination } = recordOf(answer);
  if (Array.isArray(list) && list.length > 0) return false;
  const total = number(recordOf(pagination).total);
  // Counting more than the pages before it hold, it has lost its rows.
  return total === null ? Array.isArray(list) : total <= (page - 1) * PAGE_SIZE;
}

function toSearchRow(row: Row, classes: GameInfo["classes"], region: RegionId): SearchRow | null {
  const characterId = text(row.characterId);
  const serverId = number(row.serverId);
  const name = text(unmarked(row.name));
  if (!characterId || serverId === null || !name) return null;
  const classId = number(row.pcId);
  return {
    region,
    serverId,
    characterId: decoded(characterId),
    name,
    level: number(row.level),
    className: classId === null ? null : (classes[classId] ?? null),
    race: race(row.race),
    serverName: text(row.serverName) ?? String(serverId),
    portrait: image(row.profileImageUrl),
  };
}

/** The search sends ids percent-encoded; a "+" stays one. */
function decoded(id: string): string {
  try {
    return decodeURIComponent(id);
  } catch {
    return id;
  }
}

/** A name without the tags around the letters that were searched for. */
function unmarked(name: unknown): unknown {
  if (typeof name !== "string") return name;
  // Behind the last ">" no tag ends: looking there from each "<" takes minutes for a hostile name.
  const end = name.lastIndexOf(">") + 1;
  return name.slice(0, end).replace(/<[^>]*>/g, "") + name.slice(end);
}

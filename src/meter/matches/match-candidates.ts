import { className } from "../../../shared/catalog/classes";
import type { PlayerRow } from "../../../shared/meter/types";

/** A player whom the official site may know. */
export interface MatchCandidate {
  readonly name: string;
  readonly cls: string | null;
  readonly server: number | null;
  /** The meter knows the player's item level. */
  readonly stats: boolean;
}

export type CandidateRow = Pick<PlayerRow, "name" | "classId" | "server" | "itemLevel">;

export function matchCandidates(rows: readonly CandidateRow[]): MatchCandidate[] {
  return rows.flatMap(({ name, classId, server, itemLevel }) =>
    name ? [{ name, cls: className(classId), server, stats: itemLevel !== null }] : [],
  );
}

/** The same text for the same candidates: what an effect depends on. */
export function candidatesKey(candidates: readonly MatchCandidate[]): string {
  return candidates
    .map(({ name, cls, server, stats }) => [name, cls, server, stats].join("\t"))
    .join("\n");
}

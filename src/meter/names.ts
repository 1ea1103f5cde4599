import type { PlayerRow } from "../../shared/meter/types";
import { isOneOf } from "../../shared/untrusted";

const NAMES_MODES = ["shown", "stars", "initials"] as const;

/** How the DPS Meter tab shows the names of other players: your own is never hidden. */
export type NamesMode = (typeof NAMES_MODES)[number];

type Named = Pick<PlayerRow, "name" | "you">;

export function isNamesMode(value: unknown): value is NamesMode {
  return isOneOf(NAMES_MODES, value);
}

export function rowName({ name }: Pick<PlayerRow, "name">): string {
  return name || "Unknown";
}

/** The only form of a player's name that may reach the tab, its tooltips and labels included. */
export function shownName(row: Named, mode: NamesMode): string {
  return isMasked(row, mode) ? maskName(rowName(row), mode) : rowName(row);
}

export function isMasked({ name, you }: Named, mode: NamesMode): boolean {
  return mode !== "shown" && Boolean(name) && you === false;
}

export function maskName(name: string, mode: NamesMode): string {
  const characters = [...name];
  switch (mode) {
    case "shown":
      return name;
    case "stars":
      return "*".repeat(Math.min(MOST_STARS, characters.length));
    case "initials":
      return `${characters[0] ?? ""}…`;
  }
}

/** A long row of stars would tell long names from each other. */
const MOST_STARS = 8;

import type { Favourite } from "../../../shared/meter/settings";
import type { PlayerRow } from "../../../shared/meter/types";
import { type FavouriteShow, passesShow } from "../../meter/favourites";
import type { TabMetric } from "../../meter/metrics";
import { isYou } from "../../meter/own-facts";

export type PlayersScope = "me" | "party" | "everyone";

export interface PlayerFilters {
  readonly metric: TabMetric;
  readonly scope: PlayersScope;
  readonly show: FavouriteShow;
}

export interface PlayerList {
  readonly rows: readonly PlayerRow[];
  /** The best player's value, whether a filter hides him or not: bars keep their scale. */
  readonly top: number;
  /** Why the list is empty. */
  readonly nobody: string | null;
}

/** The players of a fight that pass the filters, the highest value first. */
export function listPlayers(
  players: readonly PlayerRow[],
  filters: PlayerFilters,
  favourites: readonly Favourite[],
): PlayerList {
  const { metric, scope, show } = filters;
  const counted = metric === "healing" ? players.filter(row => row.healing > 0) : players;
  const ranked = counted.toSorted((a, b) => b[metric] - a[metric]);
  const rows = ranked.filter(row => isInScope(row, scope) && passesShow(row, show, favourites));
  return {
    rows,
    top: ranked[0]?.[metric] ?? 0,
    nobody: rows.length > 0 ? null : nobodyWords(ranked, filters),
  };
}

/** The party filter rests while you are in none, and works again once you are. */
export function scopeInForce(chosen: PlayersScope, isInParty: boolean): PlayersScope {
  return chosen === "party" && !isInParty ? "everyone" : chosen;
}

function isInScope(row: PlayerRow, scope: PlayersScope): boolean {
  return scope === "everyone" || isYou(row) || (scope === "party" && row.party);
}

function nobodyWords(ranked: readonly PlayerRow[], { metric, scope, show }: PlayerFilters): string {
  const isHealing = metric === "healing";
  if (isHealing && ranked.length === 0) return "Nobody has healed yet.";
  if (scope === "me" && !ranked.some(isYou)) {
    return isHealing ? "You have not healed yet." : "You are not in the list yet.";
  }
  if (scope === "party" && show === "everyone") {
    return isHealing ? "Your party has not healed yet." : "Your party is not in the list yet.";
  }
  return "Nobody matches these filters.";
}

import type { Favourite } from "../../../shared/meter/settings";
import type { FightView, MeterState, PlayerRow } from "../../../shared/meter/types";
import { periodWords } from "../../../shared/words/spans";
import { type FavouriteShow, passesShow } from "../../meter/favourites";
import { healingTotal, isCounted, type TabMetric, tabNumbers } from "../../meter/metrics";
import { isMasked, type NamesMode, shownName } from "../../meter/names";
import { formatInt, formatRate, NO_NUMBER, percentOf } from "../../meter/numbers";
import { isYou } from "../../meter/own-facts";
import { hasNow } from "../../meter/reading";

export type PlayersScope = "me" | "party" | "everyone";

/** Whom the table lists, by what, and how it calls them. */
export interface PlayerFilters {
  readonly metric: TabMetric;
  readonly scope: PlayersScope;
  readonly show: FavouriteShow;
  readonly names: NamesMode;
}

/** What the table's columns of numbers say of a player: `player-columns.ts` has a column for each. */
export interface PlayerNumbers {
  readonly total: string;
  readonly dps: string;
  readonly now: string;
  readonly crit: string;
  readonly taken: string;
}

/** A player as the table draws him. Flat: his row is drawn anew only when it says something else. */
export interface ListedPlayer extends PlayerNumbers {
  readonly player: PlayerRow;
  /** The name as it may be shown. */
  readonly name: string;
  /** Another name than his own. */
  readonly isMasked: boolean;
  readonly isFavourite: boolean;
  /**
   * His value as a part of the best player's, from 0 to 1. Whether a filter hides that one or not:
   * bars keep their scale.
   */
  readonly bar: number;
  readonly share: string;
  /** How long ago he was seen last, once that is a while. */
  readonly unseen: string | null;
}

export interface PlayerList {
  readonly rows: readonly ListedPlayer[];
  /** Why the list is empty. */
  readonly nobody: string | null;
}

/** The players of a fight that pass the filters, the highest value first. */
export function listPlayers(
  fight: Pick<FightView, "players" | "end">,
  filters: PlayerFilters,
  favourites: readonly Favourite[],
  state: Pick<MeterState, "status" | "clock">,
): PlayerList {
  const { metric, scope, show, names } = filters;
  const { players } = fight;
  const ranked = players
    .filter(row => isCounted(row, metric))
    .sort((a, b) => b[metric] - a[metric]);
  const top = ranked[0]?.[metric] ?? 0;
  const allHealing = healingTotal(players);
  const listed = ranked.filter(row => isInScope(row, scope) && passesShow(row, show, favourites));
  const isMoving = hasNow(state, fight);
  const rows = listed.map(player => {
    const { value, share, rate, now, crit } = tabNumbers(player, metric, allHealing);
    return {
      player,
      name: shownName(player, names),
      isMasked: isMasked(player, names),
      isFavourite: favourites.some(({ name }) => name === player.name),
      bar: top > 0 ? Math.min(1, value / top) : 0,
      share: percentOf(share, 1),
      unseen: isMoving && player.outOfRange ? unseenWords(state.clock - player.lastSeen) : null,
      total: formatInt(value),
      dps: formatRate(rate),
      now: now !== null && isMoving ? formatRate(now) : NO_NUMBER,
      crit,
      taken: formatRate(player.taken),
    };
  });
  return { rows, nobody: rows.length > 0 ? null : nobodyWords(ranked, filters) };
}

/** In steps, so that a raid's rows aren't drawn anew each second. */
function unseenWords(seconds: number): string {
  const STEP = 5;
  return seconds < 60 ? `${Math.floor(seconds / STEP) * STEP} s` : periodWords(1000 * seconds);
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
  // What players heal on themselves isn't counted.
  const healed = "healed another player yet.";
  if (ranked.length === 0) return `Nobody has ${isHealing ? healed : "dealt damage yet."}`;
  if (scope === "me" && !ranked.some(isYou)) {
    return isHealing ? `You have not ${healed}` : "You are not in the list yet.";
  }
  if (scope === "party" && show === "everyone") {
    return isHealing ? `Nobody in your party has ${healed}` : "Your party is not in the list yet.";
  }
  return "Nobody matches these filters.";
}

import type { MeterSettings } from "../../../../shared/meter/settings";
import type { PlayerRow } from "../../../../shared/meter/types";
import {
  OVERLAY_ROWS,
  OVERLAY_ROWS_EXPANDED,
  type OverlayMetric,
  type OverlayShow,
} from "../../../../shared/overlays/meter-overlay";
import type { ListBoxChoice, ListBoxGroup } from "../../../controls/ListBox";
import { groupChoices, passesShow, showInForce } from "../../../meter/favourites";
import { isYou } from "../../../meter/own-facts";
import { NOT_IN_PARTY_WORDS } from "../../../meter/party";
import {
  metricValue,
  type OverlayRowNumbers,
  overlayRowNumbers,
  type PlateTotals,
} from "../plate-metrics";

/** A player as the plate draws him. */
export interface PlateRowPick {
  readonly player: PlayerRow;
  readonly numbers: OverlayRowNumbers;
  /** From 1. */
  readonly rank: number;
  /** The row's value as a part of the highest, from 0 to 1. */
  readonly bar: number;
  /** Your row, standing below the top. */
  readonly extra: boolean;
}

interface PlateRowOptions {
  readonly metric: OverlayMetric;
  readonly expanded: boolean;
  readonly show: OverlayShow;
  readonly settings: MeterSettings | null;
  readonly totals: PlateTotals;
  /** You are in a party. */
  readonly party: boolean;
  /** The numbers still change: there is a "now". */
  readonly isMoving: boolean;
}

/** The players whom the plate lists, the highest value first. */
export function plateRows(rows: readonly PlayerRow[], options: PlateRowOptions): PlateRowPick[] {
  const { metric, expanded, settings, totals, party, isMoving } = options;
  const rankedBy = metric === "now" && !isMoving ? "damage" : metric;
  const show = showOf(options.show, settings, party);
  const ranked = rows
    .filter(row => isYou(row) || isShown(row, show, settings))
    .map(player => ({ player, value: metricValue(player, rankedBy) }))
    .sort((a, b) => b.value - a.value);
  const top = ranked[0]?.value ?? 0;
  const picks = ranked.map(({ player, value }, i) => ({
    player,
    rank: i + 1,
    bar: top > 0 ? Math.min(1, Math.max(0, value / top)) : 0,
    extra: false,
  }));
  const room = expanded ? OVERLAY_ROWS_EXPANDED : OVERLAY_ROWS;
  const listed = picks.filter((_, i) => (ranked[i]?.value ?? 0) > 0).slice(0, room);
  const isListed = listed.some(({ player }) => isYou(player));
  const own = isListed ? undefined : picks.find(({ player }) => isYou(player));
  return [...listed, ...(own ? [{ ...own, extra: true }] : [])].map(pick => ({
    ...pick,
    numbers: overlayRowNumbers(pick.player, metric, totals, isMoving),
  }));
}

function isShown(row: PlayerRow, show: OverlayShow, settings: MeterSettings | null): boolean {
  if (show === "you") return false;
  if (show === "party") return row.party;
  return passesShow(row, show, settings?.favourites ?? []);
}

/** The chosen Show as far as it can be had now. */
export function showOf(
  show: OverlayShow,
  settings: MeterSettings | null,
  inParty = false,
): OverlayShow {
  if (show === "you" || (show === "party" && inParty)) return show;
  return showInForce(show, settings?.groups ?? []);
}

export interface ShowChoice extends ListBoxChoice<OverlayShow> {
  /** Why it can't be chosen now. */
  readonly off?: string;
}

export interface ShowChoices extends ListBoxGroup<OverlayShow> {
  readonly choices: readonly ShowChoice[];
}

export function overlayShowChoices(settings: MeterSettings | null, inParty = false): ShowChoices[] {
  const off = inParty ? undefined : NOT_IN_PARTY_WORDS;
  const fixed: ShowChoices = {
    choices: [
      { value: "everyone", label: "Everyone" },
      { value: "you", label: "Just you" },
      { value: "party", label: "Party", off },
      { value: "favourites", label: "Favourites" },
    ],
  };
  return [fixed, ...groupChoices(settings?.groups ?? [])];
}

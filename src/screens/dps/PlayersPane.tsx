import { useCallback } from "react";
import type { MeterSettings } from "../../../shared/meter/settings";
import { EMPTY_FIGHT, type MeterState } from "../../../shared/meter/types";
import type { OverlayView } from "../../../shared/overlays/meter-overlay";
import { meterCopyText } from "../../meter/copy-text";
import { starPressed } from "../../meter/favourites";
import { fightTitle } from "../../meter/fight-words";
import { healingTotal } from "../../meter/metrics";
import type { NamesMode } from "../../meter/names";
import { withYouFacts, youFacts } from "../../meter/own-facts";
import { meterEmptyWords } from "../../meter/status-words";
import type { ControlMeter } from "../../meter/use-meter";
import type { ViewPick } from "../../meter/views";
import type { ChangeSettings } from "../../use-settings";
import { PlayersHead } from "./PlayersHead";
import { listPlayers, type PlayerFilters } from "./player-list";
import { PlayerTable } from "./players/PlayerTable";
import { useOpenPlayers } from "./use-open-players";
import "./PlayersPane.css";

interface PlayersPaneProps {
  readonly state: MeterState;
  readonly view: ViewPick;
  readonly onPick: (view: OverlayView) => void;
  readonly filters: PlayerFilters;
  readonly names: NamesMode;
  readonly favourites: MeterSettings["favourites"];
  readonly change: ChangeSettings<MeterSettings>;
  readonly control: ControlMeter;
}

export function PlayersPane({
  state,
  view,
  onPick,
  filters,
  names,
  favourites,
  change,
  control,
}: PlayersPaneProps) {
  const star = useCallback((name: string) => change(kept => starPressed(kept, name)), [change]);

  const { metric } = filters;
  const isFightView = view.kind !== "session";
  const fight = view.fight ?? EMPTY_FIGHT;
  const [open, toggle] = useOpenPlayers(fight);
  const { players, seconds } = fight;
  const allHealing = healingTotal(players);
  const { rows, top, nobody } = listPlayers(
    withYouFacts(players, youFacts(state)),
    filters,
    favourites,
  );
  const empty = players.length === 0 ? meterEmptyWords(state, isFightView) : nobody;
  const isRefusal = players.length === 0 && state.status === "refused";
  const copyText = () =>
    meterCopyText(rows, metric, seconds, allHealing, isFightView ? fightTitle(fight) : undefined);

  return (
    <section className="mt-players" aria-label="Players">
      <PlayersHead
        state={state}
        view={view}
        onPick={onPick}
        control={control}
        isRefusalBelow={isRefusal}
        copyText={rows.length > 0 ? copyText : null}
      />
      {empty ? (
        <p className="empty" data-warn={isRefusal || undefined}>
          {empty}
        </p>
      ) : (
        <PlayerTable
          rows={rows}
          metric={metric}
          isFightView={isFightView}
          seconds={seconds}
          allHealing={allHealing}
          top={top}
          names={names}
          favourites={favourites}
          open={open}
          onToggle={toggle}
          onStar={star}
        />
      )}
    </section>
  );
}

import { useCallback, useState } from "react";
import type { MeterSettings } from "../../../shared/meter/settings";
import { EMPTY_FIGHT, type MeterState } from "../../../shared/meter/types";
import type { OverlayView } from "../../../shared/overlays/meter-overlay";
import { meterCopyText } from "../../meter/copy-text";
import { starPressed } from "../../meter/favourites";
import { fightTitle } from "../../meter/fight-words";
import { fightSeconds, healingTotal } from "../../meter/metrics";
import { withYouFacts } from "../../meter/own-facts";
import { meterEmptyWords } from "../../meter/status-words";
import type { ControlMeter } from "../../meter/use-meter";
import type { ViewPick } from "../../meter/views";
import type { ChangeSettings } from "../../records/use-settings";
import { PlayersHead } from "./PlayersHead";
import { listPlayers, type PlayerFilters } from "./player-list";
import { PlayerTable } from "./players/PlayerTable";
import { StatusLine } from "./StatusLine";
import { useOpenPlayers } from "./use-open-players";
import "./PlayersPane.css";

interface PlayersPaneProps {
  readonly state: MeterState;
  readonly view: ViewPick;
  /** The same as the table follows it: what was pressed shows at once, its players a moment later. */
  readonly listed: ViewPick;
  readonly onPick: (view: OverlayView) => void;
  readonly filters: PlayerFilters;
  readonly favourites: MeterSettings["favourites"];
  readonly change: ChangeSettings<MeterSettings>;
  readonly control: ControlMeter;
}

export function PlayersPane({
  state,
  view,
  listed,
  onPick,
  filters,
  favourites,
  change,
  control,
}: PlayersPaneProps) {
  const star = useCallback((name: string) => change(kept => starPressed(kept, name)), [change]);
  /** How often the game was asked for: the same refusal may be the answer each time. */
  const [attempts, setAttempts] = useState(0);

  const { metric } = filters;
  const isFightView = listed.kind !== "session";
  const fight = listed.fight ?? EMPTY_FIGHT;
  const [open, toggle] = useOpenPlayers(fight);
  const players = withYouFacts(fight.players, state);
  const { rows, nobody } = listPlayers({ ...fight, players }, filters, favourites, state);
  const isEmpty = players.length === 0;
  const isRefusal = isEmpty && state.status === "refused";
  const empty = isEmpty ? meterEmptyWords(state, isFightView) : nobody;
  const copyText = () =>
    meterCopyText(
      rows.map(({ player }) => player),
      metric,
      fightSeconds(fight),
      healingTotal(players),
      isFightView ? fightTitle(fight) : undefined,
    );

  return (
    <section className="mt-players" aria-label="Players">
      <PlayersHead
        state={state}
        view={view}
        onPick={onPick}
        attempts={attempts}
        onRead={async () => {
          await control({ type: "live" });
          setAttempts(count => count + 1);
        }}
        onReset={() => control({ type: "reset" })}
        isRefusalBelow={isRefusal}
        copyText={rows.length > 0 ? copyText : null}
      />
      {empty ? (
        <div className="status-plate mt-nobody">
          <StatusLine words={empty} isWarning={isRefusal} attempts={attempts} />
        </div>
      ) : (
        <PlayerTable
          rows={rows}
          you={state.you}
          metric={metric}
          isFightView={isFightView}
          open={open}
          onToggle={toggle}
          onStar={star}
        />
      )}
    </section>
  );
}

/*
 * Lays out the meter: the players in the main pane, and beside them the cards that choose what it
 * shows. The choices are held here, so that the cards and the pane agree on them. Each choice
 * reaches the cards at once and the player list a moment later. Choices that no longer fit, such
 * as a party scope without a party, are put right on the way down and not in storage.
 */
import { useCallback, useMemo } from "react";
import type { MeterSettings } from "../../../shared/meter/settings";
import type { MeterState } from "../../../shared/meter/types";
import { storedChoice, useKeptChoice } from "../../choices/use-kept-choice";
import { useKeptScroll } from "../../controls/use-kept-scroll";
import { showInForce } from "../../meter/favourites";
import type { TabMetric } from "../../meter/metrics";
import type { ControlMeter } from "../../meter/use-meter";
import { pastFightId, pastView, viewFight } from "../../meter/views";
import type { ChangeSettings } from "../../records/use-settings";
import { EncountersCard } from "./EncountersCard";
import { FavouritesCard } from "./FavouritesCard";
import { FiltersCard } from "./FiltersCard";
import { PlayersPane } from "./PlayersPane";
import { type PlayersScope, scopeInForce } from "./player-list";
import { NAMES } from "./shown-names";
import { useFrameLater } from "./use-frame-later";
import { usePickedView } from "./use-picked-view";
import "./MeterPage.css";

/**
 * Each reader turns whatever is in storage into a valid choice; here all but "healing" becomes
 * "damage".
 */
const METRIC = storedChoice<TabMetric>("corvanta.meter.view", it =>
  it === "healing" ? it : "damage",
);
const SCOPE = storedChoice<PlayersScope>("corvanta.meter.scope", it =>
  it === "me" || it === "party" ? it : "everyone",
);
/**
 * Any text is let through, as the groups that could confirm it are not known here. showInForce
 * checks it against them on each render.
 */
const SHOW = storedChoice("corvanta.meter.show", it => (typeof it === "string" ? it : "everyone"));

interface MeterPageProps {
  readonly state: MeterState;
  readonly settings: MeterSettings;
  readonly change: ChangeSettings<MeterSettings>;
  readonly control: ControlMeter;
}

export function MeterPage({ state, settings, change, control }: MeterPageProps) {
  // Not one of the stored choices: the picked view is worked out with the meter's state, as a past
  // fight can be deleted while it is on show.
  const [pick, choose] = usePickedView(state);
  const [metric, setMetric] = useKeptChoice(METRIC);
  // Holds the scope as it was pressed. It is fitted to the party where it is used, so a stored
  // "party" is back in force once there is a party again.
  const [scope, setScope] = useKeptChoice(SCOPE);
  const [names, setNames] = useKeptChoice(NAMES);
  const [show, setShow] = useKeptChoice(SHOW);
  const isInParty = state.party !== null;
  const { groups } = settings;

  // What was pressed shows at once, its players a moment later.
  const pressed = useMemo(
    () => ({ pick, metric, scope, show, names }),
    [pick, metric, scope, show, names],
  );
  // Still the former choices in the render right after a press. Going from damage to healing, the
  // filter shows healing at once while the pane gets damage until the later render. `pressed` is
  // memoised so that a new meter state alone does not count as a new choice.
  const listed = useFrameLater(pressed);

  // This and `forget` keep their identity between renders; new functions each time would make the
  // memo on EncountersCard useless.
  const pickPast = useCallback((id: number) => choose(pastView(id)), [choose]);
  const forget = useCallback((id: number) => control({ type: "forget", id }), [control]);

  return (
    <div className="mt">
      <PlayersPane
        state={state}
        view={viewFight(state, pick)}
        listed={viewFight(state, listed.pick)}
        onPick={choose}
        filters={{
          metric: listed.metric,
          scope: scopeInForce(listed.scope, isInParty),
          show: showInForce(listed.show, groups),
          names: listed.names,
        }}
        favourites={settings.favourites}
        change={change}
        control={control}
      />
      <aside ref={useKeptScroll("meter side")} className="mt-side">
        <FavouritesCard
          favourites={settings.favourites}
          groups={groups}
          change={change}
          show={showInForce(show, groups)}
          onShow={setShow}
          names={names}
          yourName={state.you.name}
        />
        <FiltersCard
          settings={settings}
          change={change}
          metric={metric}
          onMetric={setMetric}
          scope={scopeInForce(scope, isInParty)}
          onScope={setScope}
          isInParty={isInParty}
          names={names}
          onNames={setNames}
        />
        <EncountersCard
          fights={state.history}
          picked={pastFightId(pick)}
          onPick={pickPast}
          onDelete={forget}
        />
      </aside>
    </div>
  );
}

import { useEffect } from "react";
import type { MeterSettings } from "../../../../shared/meter/settings";
import type { Identity, MeterState, PlayerRow } from "../../../../shared/meter/types";
import type { OverlaySettings } from "../../../../shared/overlays/meter-overlay";
import { bridge } from "../../../bridge";
import { copyText } from "../../../clipboard";
import { oneStop } from "../../../controls/one-stop";
import { viewCopyText } from "../../../meter/copy-text";
import { useMatchedPlayers, usePlayerMatch } from "../../../meter/matches/use-player-match";
import { withYouFacts } from "../../../meter/own-facts";
import { isGameRead } from "../../../meter/reading";
import { rowClassName } from "../../../meter/row-stats";
import { meterStatusWords, missingNamesWords } from "../../../meter/status-words";
import type { ControlMeter } from "../../../meter/use-meter";
import { viewFight, viewOrFight } from "../../../meter/views";
import type { ChangeSettings } from "../../../records/use-settings";
import { BossLine } from "./boss/BossLine";
import { NoticeLine } from "./notices/NoticeLine";
import type { Notices } from "./notices/use-notices";
import { OverlayFooter } from "./OverlayFooter";
import { PlateFrame } from "./PlateFrame";
import { PlateRow } from "./players/PlateRow";
import { platePlayers } from "./players/plate-players";
import { ShownViewLine } from "./ShownViewLine";
import { OverlayToolStrip } from "./strip/OverlayToolStrip";
import { useCloseEncounters } from "./use-close-encounters";
import { usePlatePicture } from "./use-plate-picture";
import "./PlateBoard.css";

interface PlateBoardProps {
  readonly state: MeterState | null;
  readonly settings: OverlaySettings;
  readonly meterSettings: MeterSettings | null;
  readonly change: ChangeSettings<OverlaySettings>;
  readonly control: ControlMeter;
  readonly notices: Notices;
}

/** The unfolded plate: who does what in the shown fight. */
export function PlateBoard({
  state,
  settings,
  meterSettings,
  change,
  control,
  notices,
}: PlateBoardProps) {
  const chosen = viewOrFight(settings.view);
  const isGone = viewFight(state, chosen).gone;
  const view = isGone ? "fight" : chosen;
  useEffect(() => {
    if (isGone) change(() => ({ view: "fight" }));
  }, [isGone, change]);
  useCloseEncounters(settings.panel, () => change(() => ({ panel: false })));

  const shown = viewFight(state, view);
  const { rows, own, empty } = platePlayers(state, shown, settings, meterSettings);
  const you = state?.you.name ? state.you : own;
  const matchOf = useMatches(
    state,
    rows.map(({ player }) => player),
    you,
  );
  const [isSnapping, snap] = usePlatePicture(notices);
  const missingNames = state && missingNamesWords(state);
  const refusal = state?.status === "refused" ? meterStatusWords(state).words : null;

  async function copy() {
    const text = viewCopyText(state, view);
    if (text === null) notices.say("Nothing to copy yet", "warn");
    else if (await copyText(text)) notices.say("Copied");
    else notices.say("Could not copy", "warn");
  }

  return (
    <PlateFrame
      width={settings.width}
      isLocked={settings.locked}
      isSnapping={isSnapping}
      isPanelOpen={settings.panel}
    >
      <OverlayToolStrip
        settings={settings}
        meterSettings={meterSettings}
        state={state}
        view={view}
        isInParty={state?.party != null}
        change={change}
        onReset={() => control({ type: "reset" })}
        onCopy={copy}
        onSnap={snap}
        onSettings={() => bridge.openApp("#/overlays")}
      />
      <BossLine fight={state?.fight ?? null} />
      <NoticeLine
        notice={notices.notice}
        isOver={!notices.isUpdateReady}
        onDismiss={notices.dismiss}
      />
      <ShownViewLine state={state} shown={shown} onBack={() => change(() => ({ view: "fight" }))} />
      {rows.length > 0 ? (
        <ol ref={oneStop} className="ov-list" aria-label="Players">
          {rows.map(pick => (
            <PlateRow key={pick.player.entity} pick={pick} match={matchOf(pick.player)} />
          ))}
        </ol>
      ) : (
        <p className="ov-empty">{empty}</p>
      )}
      {missingNames && <p className="ov-note">{missingNames}</p>}
      {refusal && <p className="ov-refusal">{refusal}</p>}
      <OverlayFooter
        name={you?.name ?? null}
        cls={you && rowClassName(you.classId, matchOf(you))}
        ping={state?.ping ?? null}
        isRead={state !== null && isGameRead(state)}
        isLocked={settings.locked}
        onLock={() => change(kept => ({ locked: !kept.locked }))}
      />
    </PlateFrame>
  );
}

/** Has the listed players looked up; the session's others tell on which servers people are. */
function useMatches(state: MeterState | null, listed: readonly PlayerRow[], you: Identity | null) {
  const met = withYouFacts(state?.session.players ?? [], state);
  useMatchedPlayers(
    listed,
    you,
    met.filter(({ server }) => server !== null),
  );
  return usePlayerMatch();
}

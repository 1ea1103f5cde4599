import type { MouseEvent } from "react";
import { GAME_DATA_SITE } from "../../../shared/hosts";
import { DEFAULT_OVERLAY, sanitiseOverlay } from "../../../shared/overlays/meter-overlay";
import {
  DEFAULT_TIMERS_OVERLAY,
  sanitiseTimersOverlay,
} from "../../../shared/overlays/timers-overlay";
import { bridge } from "../../bridge";
import { useKeptScroll } from "../../controls/use-kept-scroll";
import { optimisticSettings, useOptimisticSettings } from "../../records/optimistic-settings";
import { DpsOverlayOptions } from "./DpsOverlayOptions";
import dpsOverlayPicture from "./dps-overlay.webp";
import { OverlayCard } from "./OverlayCard";
import { TimersOverlayMiniPicture } from "./TimersOverlayMiniPicture";
import { TimersOverlayOptions } from "./TimersOverlayOptions";
import { DPS_OVERLAY, TIMERS_OVERLAY } from "./window/overlay-settings";
import "./OverlaysTab.css";

const MONSTERS_URL = `${GAME_DATA_SITE}/monsters`;

// As the tab changes them; the overlay's own window hears of it by a push.
const dpsOverlay = optimisticSettings(DPS_OVERLAY, sanitiseOverlay);
const timersOverlay = optimisticSettings(TIMERS_OVERLAY, sanitiseTimersOverlay);

/** Puts the overlays over the game and sets them up. */
export function OverlaysTab() {
  const dps = useOptimisticSettings(dpsOverlay);
  const timers = useOptimisticSettings(timersOverlay);
  const { shown, collapsed } = dps.settings ?? DEFAULT_OVERLAY;
  const isTimersShown = (timers.settings ?? DEFAULT_TIMERS_OVERLAY).shown;

  return (
    <div ref={useKeptScroll("overlays")} className="ovs">
      <header>
        <h1>Overlays</h1>
        <p>Overlays draw over the game while you play. Drag one to move it; the spot is saved.</p>
      </header>
      <div className="ovs-grid">
        <OverlayCard
          name="DPS overlay"
          picture={
            <img src={dpsOverlayPicture} alt="The DPS overlay over the game" draggable={false} />
          }
          isShown={shown}
          isUnread={dps.settings === null}
          onShow={on => dps.change(() => ({ shown: on }))}
        >
          {shown && collapsed ? (
            <>
              Collapsed to a bubble{" "}
              <button
                type="button"
                className="btn btn-s"
                onClick={() => dps.change(() => ({ collapsed: false }))}
              >
                Open
              </button>
            </>
          ) : (
            "Who is dealing what, over the game: the top five, or fifteen with the arrow, with the stat and the group you pick."
          )}
        </OverlayCard>
        <DpsOverlayOptions {...dps} />
        <OverlayCard
          name="Timers overlay"
          picture={<TimersOverlayMiniPicture />}
          isShown={isTimersShown}
          isUnread={timers.settings === null}
          onShow={on => timers.change(() => ({ shown: on }))}
        >
          A handle on the left edge of the screen that opens into the list of timers and alerts;
          drag it up or down.
        </OverlayCard>
        <TimersOverlayOptions {...timers} />
      </div>
      <footer>
        Monster pictures, map pictures and drop data:{" "}
        <a href={MONSTERS_URL} title={MONSTERS_URL} onClick={openOutside}>
          VAEL 2 Community Data
        </a>
      </footer>
    </div>
  );
}

function openOutside(event: MouseEvent) {
  event.preventDefault();
  void bridge.openExternal(MONSTERS_URL);
}

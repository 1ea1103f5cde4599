import { useEffect } from "react";
import type { MeterState } from "../../../shared/meter/types";
import type { OverlayView } from "../../../shared/overlays/meter-overlay";
import { keptChoice, storedChoice, useKeptChoice } from "../../choices/use-kept-choice";
import { pastFightId, viewFight } from "../../meter/views";

/** Past fights end with the program; what stands in their place is the player's lasting choice. */
const PAST = keptChoice<OverlayView | null>(null);
const LIVE = storedChoice<OverlayView>("corvanta.meter.whose", it =>
  it === "fight" ? it : "session",
);

/** Whose numbers the tab shows. */
export function usePickedView(state: MeterState) {
  const [live] = useKeptChoice(LIVE);
  const [past] = useKeptChoice(PAST);
  const isGone = past !== null && viewFight(state, past).gone;
  useEffect(() => {
    if (isGone) PAST.choose(null);
  }, [isGone]);
  return [past === null || isGone ? live : past, pickView] as const;
}

function pickView(view: OverlayView) {
  const isPast = pastFightId(view) !== null;
  if (!isPast) LIVE.choose(view);
  PAST.choose(isPast ? view : null);
}

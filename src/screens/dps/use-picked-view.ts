import { useEffect } from "react";
import type { MeterState } from "../../../shared/meter/types";
import type { OverlayView } from "../../../shared/overlays/meter-overlay";
import { keptChoice, useKeptChoice } from "../../choices/use-kept-choice";
import { viewFight } from "../../meter/views";

const VIEW = keptChoice<OverlayView>("session");

/** Whose numbers the tab shows. */
export function usePickedView(state: MeterState) {
  const [view, pick] = useKeptChoice(VIEW);
  const { gone } = viewFight(state, view);
  useEffect(() => {
    if (gone) pick("session");
  }, [gone, pick]);
  return [gone ? "session" : view, pick] as const;
}

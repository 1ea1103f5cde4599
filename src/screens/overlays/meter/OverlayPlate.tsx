import { useEffect, useEffectEvent, useRef } from "react";
import type { MeterState, MeterStatus } from "../../../../shared/meter/types";
import { isGameRead } from "../../../meter/reading";
import { type Say, useNotices } from "./notices/use-notices";
import { OverlayBubble } from "./OverlayBubble";
import { PlateBoard } from "./PlateBoard";
import { useOverlayData } from "./use-overlay-data";

const READING_NOTICE_MS = 4000;

/** The damage meter over the game: a board of the shown fight, or folded to a bubble. */
export function OverlayPlate() {
  const { settings, ...data } = useOverlayData(true);
  const notices = useNotices();
  useReadingNotice(data.state, notices.say);

  // Drawn before, it would flash at the size of the default settings.
  if (!settings) return null;
  if (settings.collapsed) {
    return (
      <OverlayBubble
        isLocked={settings.locked}
        onOpen={() => data.change(() => ({ collapsed: false }))}
      />
    );
  }
  return <PlateBoard settings={settings} notices={notices} {...data} />;
}

/** Tells when the game has been found; not when the page opens while it is read already. */
function useReadingNotice(state: MeterState | null, say: Say) {
  const before = useRef<MeterStatus>(undefined);
  const status = state?.status;
  const compare = useEffectEvent(() => {
    if (before.current && state && isGameRead(state)) {
      say("Reading the game", "ok", READING_NOTICE_MS);
    }
    before.current = status;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new status is news.
  useEffect(() => compare(), [status]);
}

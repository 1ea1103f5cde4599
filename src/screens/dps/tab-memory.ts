import type { OverlayView } from "../../../shared/overlays/meter-overlay";
import type { PlayerKey } from "./players/player-key";

/** What the tab remembers while another one is shown. */
export const tabMemory: { pick: OverlayView; open: ReadonlySet<PlayerKey> } = {
  pick: "session",
  /** The players whose skills are shown. */
  open: new Set(),
};

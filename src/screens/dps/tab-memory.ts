import type { OverlayView } from "../../../shared/overlay-types";

/** What the tab remembers while another one is shown. */
export const tabMemory: { pick: OverlayView; open: ReadonlySet<number> } = {
  pick: "session",
  /** The entities of the players whose skills are shown. */
  open: new Set(),
};

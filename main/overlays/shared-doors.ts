import type { Desktop } from "../../desktop/types";
import type { OverlaySettings } from "../../shared/overlays/meter-overlay";

/** What the plate and the Encounters panel share. */
export interface SharedDoors {
  readonly desktop: Desktop;
  readonly settings: () => OverlaySettings;
  /** What the pages last needed: the next windows open near it. */
  readonly heights: { plate: number; panel: number };
}

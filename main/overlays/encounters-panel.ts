import type { Bounds } from "../../desktop/types";
import { OVERLAY_PANEL, overlaySizeOf } from "../../shared/overlays/meter-overlay";
import { OverlayWindow } from "./overlay-window";
import { panelBounds } from "./places";
import type { SharedDoors } from "./shared-doors";

const { width } = OVERLAY_PANEL;

interface PanelDoors extends SharedDoors {
  readonly plateBounds: () => Bounds;
  /** The window closed without the program's doing. */
  readonly onLost: () => void;
}

/**
 * The Encounters panel beside the plate. Its window is opened with the plate's and hidden
 * while the panel is closed, so it shows at once, drawn and at its height.
 */
export class EncountersPanel {
  private readonly overlay: OverlayWindow;

  constructor(private readonly doors: PanelDoors) {
    this.overlay = new OverlayWindow(doors.desktop, {
      name: "encounters",
      route: "#/overlay-panel",
      bounds: this.home(),
      // Its page keeps up with the fights while hidden.
      throttled: false,
      drawsHidden: true,
      onDrawn: () => this.sync(),
      onLost: doors.onLost,
    });
    this.overlay.window.setMovable(false);
  }

  get pageId(): number {
    return this.overlay.window.pageId;
  }

  /** The page reports how much room it needs; its width is fixed. */
  setSize(sent: unknown): void {
    const size = overlaySizeOf(sent, { width, height: 48 }, { width, height: 900 });
    if (!size) return;
    this.doors.heights.panel = size.height;
    this.follow();
    this.overlay.drawn();
  }

  /** Shows or hides the window as the settings say. */
  sync(): void {
    const { window } = this.overlay;
    const { opacity, panel } = this.doors.settings();
    window.setOpacity(opacity);
    if (!panel) {
      if (window.isVisible()) window.hide();
    } else if (window.isVisible()) {
      this.follow();
    } else if (this.overlay.hasDrawn) {
      // First the place, or it flashes where it last stood.
      this.overlay.place(this.home());
      this.overlay.show();
    }
  }

  /** Keeps a shown panel beside the plate; a hidden one is placed when it shows. */
  follow(): void {
    if (this.overlay.window.isVisible()) this.overlay.place(this.home());
  }

  close(): void {
    this.overlay.close();
  }

  private home(): Bounds {
    const plate = this.doors.plateBounds();
    const area = this.doors.desktop.screens.workAreaFor(plate);
    return panelBounds(plate, this.doors.heights.panel, area);
  }
}

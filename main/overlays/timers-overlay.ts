import type { Bounds, Desktop, Size } from "../../desktop/types";
import { CH } from "../../shared/channels";
import { overlayDragOf, overlaySizeOf } from "../../shared/overlays/meter-overlay";
import {
  DEFAULT_TIMERS_OVERLAY,
  PANEL_HEIGHT,
  sanitiseTimersOverlay,
  TIMERS_HANDLE,
  TIMERS_OVERLAY_ROOM,
  TIMERS_PANEL_MAX_SHARE,
  type TimersOverlaySettings,
} from "../../shared/overlays/timers-overlay";
import { DelayedWrite } from "../delayed-write";
import type { Push } from "../push";
import type { Settings } from "../settings-content";
import type { SettingsFile } from "../settings-file";
import { unattended } from "../unattended";
import { OverlayWindow } from "./overlay-window";
import { edgeBounds } from "./places";

/** How long a panel that another window closed may take for its way out. */
const FOLD_WAIT_MS = 400;

export interface TimersOverlayDoors {
  readonly desktop: Desktop;
  readonly settings: SettingsFile;
  readonly push: Push;
}

/** The timers overlay at the left edge of the main screen: a handle that opens to a panel. */
export class TimersOverlay {
  private settings: TimersOverlaySettings;
  private readonly saving: DelayedWrite;
  private overlay: OverlayWindow | null = null;
  /** The window's top when the page's drag began. */
  private dragFrom: number | null = null;
  private foldTimer: NodeJS.Timeout | undefined;
  /** The program is ending: it closes the window, and no last word of a page opens another. */
  private isOver = false;
  /** The last window, also once it is gone. */
  private last: OverlayWindow | null = null;

  constructor(private readonly doors: TimersOverlayDoors) {
    const fromDisk = ({ timersOverlay }: Settings) =>
      sanitiseTimersOverlay(timersOverlay, DEFAULT_TIMERS_OVERLAY);
    this.settings = fromDisk(doors.settings.readSettings());
    this.saving = new DelayedWrite(() =>
      doors.settings.writeSettings({ timersOverlay: this.settings }),
    );
    doors.settings.onFound(settings => this.take(fromDisk(settings)));
  }

  get(): TimersOverlaySettings {
    return this.settings;
  }

  /** The page of its window, while there is one. */
  page(): number | null {
    return this.overlay?.window.pageId ?? null;
  }

  /** Brings the window back at the program's start. */
  restore(): void {
    if (this.settings.shown) this.open();
  }

  update(patch: unknown, pageId: number): TimersOverlaySettings {
    this.saving.soon();
    this.take(sanitiseTimersOverlay(patch, this.settings), pageId);
    return this.settings;
  }

  /** A report of its page about the room it needs. */
  setSize(sent: unknown): void {
    const width = this.settings.width + TIMERS_OVERLAY_ROOM.right;
    const size = overlaySizeOf(
      sent,
      { width: TIMERS_HANDLE.width, height: PANEL_HEIGHT.min },
      { width, height: this.area().height },
    );
    if (!size) return;
    const isPanel = size.width > TIMERS_HANDLE.width;
    if (isPanel && size.height !== this.settings.panelHeight) {
      this.settings = { ...this.settings, panelHeight: size.height };
      this.saving.soon();
    }
    this.place(size);
    this.overlay?.drawn();
  }

  drag(sent: unknown): void {
    const step = overlayDragOf(sent);
    if (!step || !this.overlay) return;
    const bounds = this.overlay.bounds();
    if (step.kind === "start") this.dragFrom = bounds.y;
    if (this.dragFrom === null) return;
    if (step.kind === "move") {
      this.overlay.place(edgeBounds(this.dragFrom + step.dy, bounds, this.area()));
    }
    if (step.kind === "end") {
      this.dragFrom = null;
      this.settings = { ...this.settings, y: bounds.y };
      this.saving.soon();
      this.push();
    }
  }

  /** The program is ending. A window that was shown comes back at the next start. */
  close(): void {
    this.isOver = true;
    this.closeWindow();
    if (!this.last?.comesBack()) return;
    this.settings = { ...this.settings, shown: true };
    this.saving.soon();
  }

  /** Writes what is still waiting. */
  finish(): void {
    this.saving.finish();
  }

  /** Brings the window in line with new settings. */
  private take(next: TimersOverlaySettings, pageId?: number): void {
    const before = this.settings;
    this.settings = next;
    if (!next.shown) this.closeWindow();
    else if (this.overlay) this.apply(before, pageId === this.page());
    else if (!this.isOver) this.open();
    this.push();
  }

  private open(): void {
    const overlay = new OverlayWindow(this.doors.desktop, {
      name: "timers",
      route: "#/overlay-timers",
      bounds: edgeBounds(this.homeY(), this.ownSize(), this.area()),
      // The keyboard stays with the game.
      focusable: false,
      throttled: true,
      onDrawn: () => overlay.show(),
      onLost: () => {
        this.forget();
        this.settings = { ...this.settings, shown: false };
        this.saving.soon();
        this.push();
      },
    });
    overlay.window.setOpacity(this.settings.opacity);
    overlay.window.setMovable(false);
    this.overlay = overlay;
    this.last = overlay;
  }

  private closeWindow(): void {
    this.overlay?.close();
    this.forget();
  }

  private forget(): void {
    clearTimeout(this.foldTimer);
    this.overlay = null;
    this.dragFrom = null;
  }

  /** Brings the open window in line with changed settings. */
  private apply(before: TimersOverlaySettings, isOwnPage: boolean): void {
    const { open, opacity } = this.settings;
    this.overlay?.window.setOpacity(opacity);
    if (open ? !before.open : isOwnPage) {
      this.takeOwnSize();
    } else if (before.open && !open) {
      // The page plays the panel's way out first, and then closes it once more itself.
      this.foldTimer = setTimeout(
        unattended("timers-overlay", () => this.takeOwnSize()),
        FOLD_WAIT_MS,
      );
    }
    if (this.settings.y !== before.y && this.overlay) this.place(this.overlay.bounds());
  }

  /** The handle's size, or the panel's as its page last told it. */
  private ownSize(): Size {
    const { open, width, panelHeight } = this.settings;
    if (!open) return TIMERS_HANDLE;
    const { right, bottom } = TIMERS_OVERLAY_ROOM;
    const tallest = Math.floor(this.area().height * TIMERS_PANEL_MAX_SHARE) + bottom;
    return { width: width + right, height: panelHeight ?? tallest };
  }

  private takeOwnSize(): void {
    clearTimeout(this.foldTimer);
    this.place(this.ownSize());
  }

  private place(size: Size): void {
    if (!this.overlay) return;
    const y = this.dragFrom === null ? this.homeY() : this.overlay.bounds().y;
    this.overlay.place(edgeBounds(y, size, this.area()));
  }

  /** The handle stands halfway down the screen until the player drags it. */
  private homeY(): number {
    const { y, height } = this.area();
    return this.settings.y ?? y + Math.round((height - TIMERS_HANDLE.height) / 2);
  }

  private area(): Bounds {
    return this.doors.desktop.screens.primaryWorkArea();
  }

  private push(): void {
    this.doors.push(CH.timersOverlayPush, this.settings);
  }
}

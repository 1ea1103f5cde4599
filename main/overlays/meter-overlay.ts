import type { Bounds, Desktop } from "../../desktop/types";
import { CH } from "../../shared/channels";
import {
  DEFAULT_OVERLAY,
  OVERLAY_PANEL,
  type OverlaySettings,
  sanitiseOverlay,
} from "../../shared/overlays/meter-overlay";
import { DelayedWrite } from "../delayed-write";
import type { Push } from "../push";
import type { SettingsFile } from "../settings-file";
import { unattended } from "../unattended";
import { EncountersPanel } from "./encounters-panel";
import type { OverlayWindow } from "./overlay-window";
import { windowBeside } from "./places";
import { Plate } from "./plate";
import type { SharedDoors } from "./shared-doors";

export interface MeterOverlayDoors {
  readonly desktop: Desktop;
  readonly settings: SettingsFile;
  readonly push: Push;
}

/** The meter's overlay: its settings, the plate over the game and the Encounters panel beside it. */
export class MeterOverlay {
  private settings: OverlaySettings;
  private readonly saving: DelayedWrite;
  private readonly shared: SharedDoors;
  private plate: Plate | null = null;
  private panel: EncountersPanel | null = null;
  /** The program is ending: it closes the windows, and no last word of a page opens one again. */
  private isOver = false;
  /** The last plate's window, also once it is gone. */
  private last: OverlayWindow | null = null;

  constructor(private readonly doors: MeterOverlayDoors) {
    this.settings = fromDisk(doors.settings);
    this.saving = new DelayedWrite(() =>
      doors.settings.writeSettings({ overlay: { ...this.settings, panel: false } }),
    );
    doors.settings.onFound(() => {
      // Their pages have read other records too.
      this.closeWindows();
      this.take(fromDisk(doors.settings));
    });
    this.shared = {
      desktop: doors.desktop,
      settings: () => this.settings,
      heights: { plate: 160, panel: 200 },
    };
  }

  get(): OverlaySettings {
    return this.settings;
  }

  /** Where the application window leaves a plate free that opens in its corner; null where it need not. */
  windowBeside(): Bounds | null {
    const { shown, x, width } = this.settings;
    const area = this.doors.desktop.screens.primaryWorkArea();
    return shown && x === null ? windowBeside(width, area) : null;
  }

  /** Brings the plate back at the program's start. */
  restore(): void {
    if (this.settings.shown) this.open();
  }

  /** A change from a page. */
  update(patch: unknown): OverlaySettings {
    this.saving.soon();
    this.take(sanitiseOverlay(patch, this.settings));
    return this.settings;
  }

  /** A page's report of the room it needs. */
  setSize(size: unknown, pageId: number): void {
    if (pageId === this.panel?.pageId) this.panel.setSize(size);
    else if (pageId === this.plate?.pageId) this.plate.setSize(size);
  }

  /** The same from a page that only knows of heights. */
  setHeight(height: number, pageId: number): void {
    const isPanel = pageId === this.panel?.pageId;
    this.setSize({ width: isPanel ? OVERLAY_PANEL.width : this.settings.width, height }, pageId);
  }

  drag(step: unknown): void {
    this.plate?.drag(step);
  }

  /** Puts a picture of the plate on the clipboard. */
  async snap(): Promise<{ readonly ok: boolean }> {
    try {
      const png = await this.plate?.picture();
      return { ok: !!png?.length && (await this.doors.desktop.copyPicture(png)) };
    } catch {
      return { ok: false };
    }
  }

  /** The program is ending. A plate that was shown comes back at the next start. */
  close(): void {
    this.isOver = true;
    this.closeWindows();
    if (!this.last?.comesBack()) return;
    this.settings = { ...this.settings, shown: true };
    this.saving.soon();
  }

  /** Writes what is still waiting. */
  finish(): void {
    this.saving.finish();
  }

  /** Brings the windows in line with new settings. */
  private take(next: OverlaySettings): void {
    const before = this.settings;
    this.settings = next.shown && !next.collapsed ? next : { ...next, panel: false };
    if (!this.settings.shown) this.closeWindows();
    else if (this.plate) this.plate.apply(before);
    else if (!this.isOver) this.open();
    if (this.plate && !this.panel && this.settings.panel) this.openPanel(this.plate);
    this.panel?.sync();
    this.push();
  }

  private open(): void {
    this.plate = new Plate({
      ...this.shared,
      onPut: place => {
        this.settings = { ...this.settings, ...place };
        this.saving.soon();
        this.push();
      },
      onChange: () => this.panel?.follow(),
      onLost: () => {
        this.plate = null;
        this.closePanel();
        this.settings = { ...this.settings, shown: false };
        this.saving.soon();
        this.push();
      },
    });
    this.last = this.plate.overlay;
    this.openPanel(this.plate);
  }

  private openPanel(plate: Plate): void {
    this.panel = new EncountersPanel({
      ...this.shared,
      plateBounds: () => plate.bounds(),
      onLost: () => {
        this.panel = null;
        if (!this.settings.panel) return;
        this.settings = { ...this.settings, panel: false };
        this.push();
      },
    });
  }

  private closeWindows(): void {
    this.closePanel();
    this.plate?.close();
    this.plate = null;
  }

  private closePanel(): void {
    this.panel?.close();
    this.panel = null;
    this.settings = { ...this.settings, panel: false };
  }

  private push(): void {
    this.doors.push(CH.overlayPush, this.settings);
  }
}

/**
 * The kept settings. The panel is closed and no past fight is shown at first. Once,
 * clicks stop passing through and the plate turns to the running fight, whatever the file says.
 */
function fromDisk(file: SettingsFile): OverlaySettings {
  const { overlay, clickThroughOffOnce, viewFollowsFightOnce } = file.readSettings();
  const kept = sanitiseOverlay(overlay, DEFAULT_OVERLAY);
  const settings: OverlaySettings = {
    ...kept,
    clickThrough: kept.clickThrough && clickThroughOffOnce === true,
    view: kept.view === "session" && viewFollowsFightOnce === true ? "session" : "fight",
    panel: false,
  };
  if (clickThroughOffOnce !== true || viewFollowsFightOnce !== true) {
    const flags = { clickThroughOffOnce: true, viewFollowsFightOnce: true };
    unattended("overlay", () => file.writeSettings({ ...flags, overlay: settings }))();
  }
  return settings;
}

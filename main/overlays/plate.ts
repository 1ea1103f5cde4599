import { wholePlace } from "../../desktop/bounds";
import type { Bounds, Point, Size } from "../../desktop/types";
import {
  OVERLAY_BUBBLE,
  OVERLAY_WIDTH,
  type OverlaySettings,
  overlayDragOf,
  overlaySizeOf,
} from "../../shared/overlays/meter-overlay";
import { OverlayWindow } from "./overlay-window";
import { homePlace, platePlace } from "./places";
import type { SharedDoors } from "./shared-doors";

/** Room to the right of the plate for a hover card beside it. */
const CARD_REACH = 8 + 340;
const LARGEST: Size = { width: OVERLAY_WIDTH.max + CARD_REACH, height: 900 };
const BUBBLE: Size = { width: OVERLAY_BUBBLE, height: OVERLAY_BUBBLE };
const UNMOVED: Point = { x: 0, y: 0 };

interface PlateDoors extends SharedDoors {
  /** The player put the plate there. */
  readonly onPut: (place: Point) => void;
  /** The window moved or has another size. */
  readonly onChange: () => void;
  /** The window closed without the program's doing. */
  readonly onLost: () => void;
}

/** The open window of the meter's overlay: the plate, or the bubble that it folds to. */
export class Plate {
  readonly overlay: OverlayWindow;
  /** From where the window stands to where the player has it, after the program's own moves. */
  private shift = UNMOVED;
  /** Where the window stood when the page's drag began. */
  private dragFrom: Point | null = null;

  constructor(private readonly doors: PlateDoors) {
    const { desktop, onChange, onLost } = doors;
    const home = this.home();
    const at = doors.settings().collapsed ? this.bubblePlace(home) : home;
    this.shift = { x: home.x - at.x, y: home.y - at.y };
    this.overlay = new OverlayWindow(desktop, {
      name: "overlay",
      route: "#/overlay",
      bounds: { ...at, ...this.ownSize() },
      throttled: true,
      onDrawn: () => this.overlay.show(),
      onLost,
    });
    this.dress();
    this.overlay.window.onMove(onChange);
    this.overlay.onMovedByPlayer(() => this.put());
  }

  get pageId(): number {
    return this.overlay.window.pageId;
  }

  /** Where the plate itself stands, without a card or list that hangs past it. */
  bounds(): Bounds {
    const bounds = this.overlay.bounds();
    return { ...bounds, width: Math.min(bounds.width, this.doors.settings().width) };
  }

  picture(): Promise<Uint8Array> {
    const { width, height } = this.bounds();
    return this.overlay.window.picture({ x: 0, y: 0, width, height });
  }

  close(): void {
    this.overlay.close();
  }

  /** Brings the window in line with changed settings. */
  apply(before: OverlaySettings): void {
    const now = this.doors.settings();
    this.dress();
    if (now.locked) this.dragFrom = null;
    if (now.x !== before.x || now.y !== before.y) {
      this.shift = UNMOVED;
      this.overlay.place({ ...this.overlay.bounds(), ...this.home() });
    }
    if (now.collapsed !== before.collapsed) {
      this.resize(this.ownSize());
    } else if (now.width !== before.width && !now.collapsed) {
      this.resize({ width: now.width, height: this.overlay.bounds().height });
    }
    this.doors.onChange();
  }

  /** The page reports how much room it needs. */
  setSize(sent: unknown): void {
    const size = overlaySizeOf(sent, BUBBLE, LARGEST);
    if (!size) return;
    const { collapsed, width } = this.doors.settings();
    if (!collapsed && size.width === width) this.doors.heights.plate = size.height;
    this.resize(size);
    this.overlay.drawn();
  }

  drag(sent: unknown): void {
    const step = overlayDragOf(sent);
    if (!step || this.doors.settings().locked) return;
    const bounds = this.overlay.bounds();
    if (step.kind === "start") this.dragFrom = bounds;
    if (step.kind === "end") this.put();
    if (step.kind === "move" && this.dragFrom) {
      const { x, y } = this.dragFrom;
      this.overlay.place({ ...bounds, x: x + step.dx, y: y + step.dy });
      this.doors.onChange();
    }
  }

  private dress(): void {
    const { opacity, clickThrough, locked } = this.doors.settings();
    const { window } = this.overlay;
    window.setOpacity(opacity);
    window.setClickThrough(clickThrough);
    window.setMovable(!locked);
  }

  /** The player is done moving the window: where it stands is its place from now on. */
  private put(): void {
    const { x, y } = this.overlay.bounds();
    this.dragFrom = null;
    this.shift = UNMOVED;
    this.doors.onPut({ x, y });
    this.doors.onChange();
  }

  /** The window moves only as far as its screen needs, and back to the player's place when it can. */
  private resize(size: Size): void {
    const { screens } = this.doors.desktop;
    const from = this.overlay.bounds();
    const isNewWidth = size.width !== from.width;
    if (!isNewWidth && size.height === from.height) return;

    const home = { x: from.x + this.shift.x, y: from.y + this.shift.y };
    const fit = this.doors.settings().collapsed
      ? this.bubblePlace(home)
      : platePlace(home, size, screens.workAreaFor(from));
    const isDragged = this.dragFrom !== null || this.overlay.window.isDragged();
    const at = isDragged ? from : { x: isNewWidth ? fit.x : from.x, y: fit.y };
    this.shift = { x: home.x - at.x, y: home.y - at.y };
    this.overlay.place({ x: at.x, y: at.y, ...size });
    this.doors.onChange();
  }

  private ownSize(): Size {
    const { collapsed, width } = this.doors.settings();
    return collapsed ? BUBBLE : { width, height: this.doors.heights.plate };
  }

  private home(): Point {
    const { x, y, width } = this.doors.settings();
    return homePlace(
      { x, y },
      { width, height: this.doors.heights.plate },
      this.doors.desktop.screens,
    );
  }

  /** A plate may hang so far past an edge that nothing would be seen of its bubble. */
  private bubblePlace(home: Point): Point {
    const display = this.doors.desktop.screens.displayFor({ ...home, ...BUBBLE });
    return wholePlace(home, BUBBLE, display);
  }
}

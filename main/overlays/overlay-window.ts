import { areSame } from "../../desktop/bounds";
import type { Bounds, Desktop, DesktopWindow, Point, WindowOptions } from "../../desktop/types";
import { PRODUCT_NAME } from "../../shared/constants";
import { openExternalSafe } from "../outside-links";

interface OverlayWindowOptions
  extends Pick<WindowOptions, "focusable" | "throttled" | "drawsHidden"> {
  /** What the window's title says after the program's name. */
  readonly name: string;
  /** The page it shows, such as "#/overlay". */
  readonly route: string;
  readonly bounds: Bounds;
  /** The page has something to show. The window is still hidden: an empty one is never shown. */
  readonly onDrawn: () => void;
  /** The window closed without the program's doing. */
  readonly onLost: () => void;
}

/** Whatever ends the program from outside closes its overlays first, and its own window a moment later. */
const ENDING_MS = 2_000;

/**
 * A window over the game that remembers the place it was given. With display scaling it
 * stands a pixel beside that place: taken at its word it would look moved by the player,
 * and drift a little further with every new size.
 */
export class OverlayWindow {
  readonly window: DesktopWindow;
  private readonly onDrawn: () => void;
  /** There is something to show. */
  hasDrawn = false;
  private given: Bounds;
  /** Where the system says the window stands since; null while it is being placed. */
  private stood: Point | null;
  /** Its size changed while the player held it. */
  private isResizedInHand = false;
  private isDropped = false;
  /** Until when the program's end would bring it back. */
  private backUntil = 0;

  constructor(desktop: Desktop, options: OverlayWindowOptions) {
    const { name, route, bounds, onDrawn, onLost, ...kind } = options;
    const { x, y, width, height } = bounds;
    const window = desktop.windows.open({
      ...kind,
      title: `${PRODUCT_NAME} ${name}`,
      at: { x, y },
      size: { width, height },
      overlay: true,
      onLeave: address => openExternalSafe(address, desktop),
    });
    this.window = window;
    this.onDrawn = onDrawn;
    this.given = bounds;
    this.stood = window.bounds();
    window.onClosed(isGivenUp => {
      if (this.isDropped) return;
      this.backUntil = isGivenUp ? Number.POSITIVE_INFINITY : performance.now() + ENDING_MS;
      onLost();
    });
    window.load(route).catch(error => console.warn(`[${name}] the page did not load`, error));
  }

  /** Its page told how much room it needs, and has that by now. A window is ready long before it. */
  drawn(): void {
    if (this.hasDrawn) return;
    this.hasDrawn = true;
    this.onDrawn();
  }

  /** Asked at the program's end: whether the player didn't close it, but that end or a crash. */
  comesBack(): boolean {
    return performance.now() <= this.backUntil;
  }

  /** The keyboard stays with the game. */
  show(): void {
    // Hidden, it fell behind a game that fills the screen.
    this.window.keepOnTop();
    this.window.showInactive();
  }

  close(): void {
    this.isDropped = true;
    this.window.close();
  }

  bounds(): Bounds {
    if (this.isWherePlaced()) return this.given;
    const { x, y } = this.window.bounds();
    return { ...this.given, x, y };
  }

  /** While the player drags the window only its size counts, and that waits until he lets go. */
  place(bounds: Bounds): void {
    if (areSame(this.bounds(), bounds)) return;
    if (!this.window.isDragged()) {
      this.stand(bounds);
      return;
    }
    // Set now, the system would set it once more after the drop, and the place of this moment with it.
    const { width, height } = bounds;
    this.given = { ...this.given, width, height };
    this.isResizedInHand = true;
  }

  /** The program's own moves don't count, though the system may tell of them late. */
  onMovedByPlayer(listener: (place: Point) => void): void {
    this.window.onMoved(() => {
      const isMoved = !this.isWherePlaced();
      this.given = this.bounds();
      if (this.isResizedInHand) this.stand(this.given);
      else if (isMoved) this.stood = this.given;
      this.isResizedInHand = false;
      if (isMoved) listener(this.given);
    });
  }

  private stand(bounds: Bounds): void {
    this.given = bounds;
    this.stood = null;
    try {
      this.window.setBounds(bounds);
    } finally {
      this.stood = this.window.bounds();
    }
  }

  private isWherePlaced(): boolean {
    if (this.stood === null) return true;
    const { x, y } = this.window.bounds();
    return x === this.stood.x && y === this.stood.y;
  }
}

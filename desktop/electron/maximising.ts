import { type BrowserWindow, type Rectangle, screen } from "electron";
import { areSame, overlap } from "../bounds";
import { placeWindow } from "./place-window";

/**
 * Electron takes a transparent window for maximised while it is as large as the work area. On a scaled
 * screen it comes back a pixel larger than it was made, and nothing would lead back to its normal size:
 * so the window remembers that by itself.
 */
export class Maximising {
  private normal: Rectangle | null = null;
  /** The bounds that it was last given back, and how the system read them. */
  private given: Rectangle | null = null;
  private stood: Rectangle | null = null;

  constructor(private readonly window: BrowserWindow) {}

  isMaximized = () => this.normal !== null;

  maximize(): void {
    if (this.normal) return;
    const stands = this.window.getBounds();
    // Taken at its word it would grow with every turn.
    this.normal = this.given && this.stood && areSame(stands, this.stood) ? this.given : stands;
    placeWindow(this.window, screen.getDisplayMatching(stands).workArea);
    this.pin(true);
  }

  unmaximize(): void {
    if (!this.normal) return;
    this.pin(false);
    this.given = inSight(this.normal);
    this.normal = null;
    placeWindow(this.window, this.given);
    this.stood = this.window.getBounds();
  }

  /** The edges that resize a window would take the click on Close in the screen's corner. */
  private pin(isPinned: boolean): void {
    this.window.setMovable(!isPinned);
    this.window.setResizable(!isPinned);
  }
}

/** The screen on which a window had its normal size may have been unplugged since. */
function inSight(bounds: Rectangle): Rectangle {
  const { workArea } = screen.getDisplayMatching(bounds);
  const { x, y } = workArea;
  return overlap(bounds, workArea) ? bounds : { ...bounds, x, y };
}

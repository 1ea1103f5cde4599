import { middleOf } from "../desktop/bounds";
import type { Bounds, Desktop, DesktopWindow, Point, Size } from "../desktop/types";
import { CH } from "../shared/channels";
import { PRODUCT_NAME, WINDOW_DEFAULT, WINDOW_MIN } from "../shared/constants";
import { openExternalSafe } from "./outside-links";
import { PLATE_ROOM } from "./overlays/places";
import { tell } from "./push";

/** The one application window, in which every tab is drawn. */
export class Shell {
  private shellWindow: DesktopWindow | null = null;

  constructor(
    private readonly desktop: Desktop,
    private readonly closed: () => void,
  ) {}

  /** Asked at the moment of use: the window may have been closed and opened anew since. */
  readonly window = (): DesktopWindow | null => this.shellWindow;

  /** Brings the window forward; false when there is none. */
  readonly focus = (): boolean => {
    const window = this.shellWindow;
    if (window === null || window.isDestroyed()) return false;
    if (window.isMinimized()) window.restore();
    window.show();
    window.focus();
    return true;
  };

  /**
   * Opens the window, on a route such as "#/overlays" or on the page's own start. `hasPlate`: the meter's
   * plate comes too, in the screen's corner, its first place.
   */
  open(route?: string, hasPlate = false): void {
    const window = createShellWindow(this.desktop, hasPlate, route);
    this.shellWindow = window;
    window.onClosed(() => {
      if (this.shellWindow === window) this.shellWindow = null;
      this.closed();
    });
  }

  /** Brings the window forward on a route. */
  openApp(route: string): void {
    if (this.focus()) tell(this.shellWindow, CH.appNavigate, route);
    else this.open(route);
  }

  /** Hides the window that the player uses. One without the keyboard may lie behind the game. */
  readonly toggle = (): void => {
    const window = this.shellWindow;
    if (window?.isVisible() && window.isFocused()) window.hide();
    else this.focus();
  };
}

function createShellWindow(desktop: Desktop, hasPlate: boolean, route?: string): DesktopWindow {
  const area = desktop.screens.primaryWorkArea();
  const size = within(WINDOW_DEFAULT, area);
  const smallest = within(WINDOW_MIN, area);
  const window = desktop.windows.open({
    title: PRODUCT_NAME,
    at: hasPlate ? besidePlate(size, area) : undefined,
    size,
    smallest,
    overlay: false,
    throttled: false,
    onLeave: address => openExternalSafe(address, desktop),
  });
  window.onReadyToShow(() => {
    if (size.width === area.width && size.height === area.height) {
      fillScreen(window, area, smallest);
    }
    window.show();
  });
  if (!desktop.packaged) {
    window.onKeyDown(({ key, control, shift }) => {
      if (control && shift && key.toLowerCase() === "i") window.toggleDeveloperTools();
    });
  }
  window.load(route).catch(error => console.warn("[window] index did not load", error));
  return window;
}

/** Clear of the plate, as far as the screen has room for both: in the middle of a large one, it is. */
function besidePlate(size: Size, area: Bounds): Point {
  const { x, y } = middleOf(area, size);
  const way = Math.min(PLATE_ROOM, area.width - size.width);
  return { x: Math.max(x, area.x + way), y };
}

function within(size: Size, area: Size): Size {
  return {
    width: Math.min(size.width, area.width),
    height: Math.min(size.height, area.height),
  };
}

/**
 * A window as large as the screen counts as maximised, and the first press of
 * its maximise button takes it back to a smaller size that it never had.
 */
function fillScreen(window: DesktopWindow, area: Bounds, smallest: Size): void {
  window.setBounds(middleOf(area, smallest));
  window.maximize();
}

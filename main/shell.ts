import { middleOf, within } from "../desktop/bounds";
import type { Bounds, Desktop, DesktopWindow, Size } from "../desktop/types";
import { CH } from "../shared/channels";
import { PRODUCT_NAME, WINDOW_DEFAULT, WINDOW_MIN } from "../shared/constants";
import { openExternalSafe } from "./outside-links";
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
   * Opens the window, on a route such as "#/overlays" or on the page's own start. Without a place it has
   * its usual size, and stands where the system puts it.
   */
  open(route?: string, place: Bounds | null = null): void {
    const window = createShellWindow(this.desktop, place, route);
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

function createShellWindow(desktop: Desktop, place: Bounds | null, route?: string): DesktopWindow {
  const area = desktop.screens.primaryWorkArea();
  const size = place ?? within(WINDOW_DEFAULT, area);
  const smallest = within(WINDOW_MIN, area);
  const window = desktop.windows.open({
    title: PRODUCT_NAME,
    at: place ?? undefined,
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

/**
 * A window as large as the screen counts as maximised, and the first press of
 * its maximise button takes it back to a smaller size that it never had.
 */
function fillScreen(window: DesktopWindow, area: Bounds, smallest: Size): void {
  window.setBounds(middleOf(area, smallest));
  window.maximize();
}

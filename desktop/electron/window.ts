import { existsSync } from "node:fs";
import { join } from "node:path";
import { BrowserWindow } from "electron";
import type { Bounds, DesktopWindow, WindowOptions } from "../types";

export interface PageSource {
  readonly programFolder: string;
  readonly pageServer: string | null;
  /** How far a development run's clock stands from the real one. */
  readonly clockShift: number;
}

/** Above a game that fills the screen. */
const OVER_GAME = "screen-saver";

export class ElectronWindow implements DesktopWindow {
  readonly pageId: number;

  constructor(
    readonly window: BrowserWindow,
    private readonly source: PageSource,
  ) {
    this.pageId = window.webContents.id;
  }

  static open(options: WindowOptions, source: PageSource): ElectronWindow {
    const { title, at, size, smallest, overlay, focusable = true, throttled, onLeave } = options;
    const icon = join(source.programFolder, "build-resources", "icon.png");
    const window = new BrowserWindow({
      title,
      ...at,
      ...size,
      ...(smallest && { minWidth: smallest.width, minHeight: smallest.height }),
      ...(existsSync(icon) && { icon }),
      frame: false,
      transparent: true,
      backgroundColor: "#00000000",
      hasShadow: false,
      show: false,
      fullscreenable: false,
      focusable,
      ...(overlay && {
        alwaysOnTop: true,
        skipTaskbar: true,
        resizable: false,
        minimizable: false,
        maximizable: false,
      }),
      webPreferences: {
        preload: join(source.programFolder, "main", "preload.cjs"),
        contextIsolation: true,
        nodeIntegration: false,
        sandbox: true,
        backgroundThrottling: throttled,
        additionalArguments: [`--clock-shift=${source.clockShift}`],
      },
    });
    // The page's own title would take its place.
    window.on("page-title-updated", event => event.preventDefault());
    guard(window, source, onLeave);
    const made = new ElectronWindow(window, source);
    if (overlay) made.keepOnTop();
    return made;
  }

  load(route = ""): Promise<void> {
    const { pageServer, programFolder } = this.source;
    return pageServer
      ? this.window.loadURL(`${pageServer}/index.html${route}`)
      : this.window.loadFile(join(programFolder, "renderer", "index.html"), {
          hash: route.slice(1),
        });
  }

  send = (channel: string, value: unknown) => this.window.webContents.send(channel, value);

  isDestroyed = () => this.window.isDestroyed();
  isVisible = () => this.window.isVisible();
  isMinimized = () => this.window.isMinimized();
  isMaximized = () => this.window.isMaximized();
  show = () => this.window.show();
  showInactive = () => this.window.showInactive();
  hide = () => this.window.hide();
  focus = () => this.window.focus();
  minimize = () => this.window.minimize();
  maximize = () => this.window.maximize();
  restore = () => (this.isMinimized() ? this.window.restore() : this.window.unmaximize());
  close = () => this.window.close();

  bounds = () => this.window.getBounds();
  setBounds = (bounds: Bounds) => this.window.setBounds(bounds);
  setOpacity = (opacity: number) => this.window.setOpacity(opacity);
  setClickThrough = (on: boolean) => this.window.setIgnoreMouseEvents(on, { forward: true });
  setMovable = (on: boolean) => this.window.setMovable(on);
  keepOnTop = () => this.window.setAlwaysOnTop(true, OVER_GAME);
  picture = async (part?: Bounds) => (await this.window.webContents.capturePage(part)).toPNG();
  toggleDeveloperTools = () => this.window.webContents.toggleDevTools();

  onReadyToShow = (listener: () => void) => void this.window.once("ready-to-show", listener);
  onMove = (listener: () => void) => void this.window.on("move", listener);
  onMoved = (listener: () => void) => void this.window.on("moved", listener);
  onClosed = (listener: () => void) => void this.window.once("closed", listener);
  onKeyDown: DesktopWindow["onKeyDown"] = listener =>
    void this.window.webContents.on("before-input-event", (_, { type, key, control, shift }) => {
      if (type === "keyDown") listener({ key, control, shift });
    });
}

/** The page stays where it is, and opens nothing. */
function guard(
  { webContents }: BrowserWindow,
  { pageServer }: PageSource,
  onLeave: (address: string) => void,
): void {
  webContents.on("will-navigate", event => {
    // The development server reloads its pages.
    if (pageServer && event.url.startsWith(`${pageServer}/`)) return;
    event.preventDefault();
    onLeave(event.url);
  });
  webContents.setWindowOpenHandler(({ url }) => {
    onLeave(url);
    return { action: "deny" };
  });
}

import { EventEmitter } from "node:events";
import type { BrowserWindow, BrowserWindowConstructorOptions, Rectangle } from "electron";
import { app } from "./app";
import { Page } from "./page";
import { display, toPixels, toPoints } from "./screen";

type Stood = Pick<
  BrowserWindow,
  | "close"
  | "destroy"
  | "getBounds"
  | "hide"
  | "isDestroyed"
  | "isMaximized"
  | "isMinimized"
  | "isMovable"
  | "isResizable"
  | "isVisible"
  | "loadURL"
  | "maximize"
  | "minimize"
  | "restore"
  | "setBounds"
  | "setMovable"
  | "setResizable"
  | "show"
  | "showInactive"
  | "unmaximize"
>;

/** A window on Windows, transparent as all of the program's are. */
export class StandInWindow extends EventEmitter implements Stood {
  readonly webContents: Page;
  private pixels: Rectangle;
  private normal: Rectangle | null = null;
  private state = { visible: false, minimized: false, destroyed: false };
  private movable = true;
  private resizable: boolean;
  private isMoving = false;
  /** What was set while the player moved the window. */
  private afterDrop: Rectangle | null = null;

  constructor(readonly options: BrowserWindowConstructorOptions) {
    super();
    app.mustBeReady("BrowserWindow");
    const { x = 100, y = 50, width = 800, height = 600 } = options;
    this.pixels = toPixels({ x, y, width, height });
    this.resizable = options.resizable ?? true;
    this.webContents = new Page(options.webPreferences ?? {});
    this.webContents.once("did-finish-load", () => this.emit("ready-to-show"));
    const guarded = new Proxy(this, {
      get(window, key) {
        const value = Reflect.get(window, key);
        const isCall = typeof value === "function" && !(key in EventEmitter.prototype);
        if (isCall && window.state.destroyed && key !== "isDestroyed") {
          throw new TypeError("Object has been destroyed");
        }
        return value;
      },
    });
    app.windowOpened(guarded);
    // biome-ignore lint/correctness/noConstructorReturn: whoever uses a window that is gone hears of it.
    return guarded;
  }

  loadURL = (address: string) => this.webContents.loadURL(address);

  isDestroyed = () => this.state.destroyed;
  isVisible = () => this.state.visible;
  isMinimized = () => this.state.minimized;
  isMovable = () => this.movable;
  isResizable = () => this.resizable;

  show(): void {
    this.state.visible = true;
    this.emit("show");
  }
  showInactive(): void {
    this.show();
  }
  hide(): void {
    this.state.visible = false;
    this.emit("hide");
  }
  focus(): void {}
  minimize(): void {
    this.state.minimized = true;
    this.emit("minimize");
  }
  restore(): void {
    this.state.minimized = false;
    this.emit("restore");
  }
  setMovable(movable: boolean): void {
    this.movable = movable;
  }
  setResizable(resizable: boolean): void {
    this.resizable = resizable;
  }
  setOpacity(): void {}
  setIgnoreMouseEvents(): void {}
  setAlwaysOnTop(): void {}

  getBounds = () => toPoints(this.pixels);
  setBounds(bounds: Partial<Rectangle>): void {
    const whole = { ...this.getBounds(), ...bounds };
    if (this.isMoving) this.afterDrop = whole;
    this.moveTo(toPixels(whole));
  }

  /** A transparent window is as large as its screen, which is all that tells it from others. */
  maximize(): void {
    this.normal = this.getBounds();
    this.setBounds(display.workArea);
  }
  isMaximized(): boolean {
    const { width, height } = this.getBounds();
    return width === display.workArea.width && height === display.workArea.height;
  }
  unmaximize(): void {
    if (this.normal && this.isMaximized()) this.setBounds(this.normal);
  }

  close(): void {
    this.destroy();
  }
  destroy(): void {
    if (this.state.destroyed) return;
    this.state.destroyed = true;
    this.webContents.destroy();
    this.emit("closed");
    app.windowClosed(this);
  }

  /** The player moves the window by a part of its page that serves for it. */
  drag(x: number, y: number): void {
    const to = { ...this.getBounds(), x, y };
    this.isMoving = true;
    this.emit("will-move", {}, to);
    if (this.movable) this.moveTo(toPixels(to));
  }
  drop(): void {
    this.emit("moved");
    this.isMoving = false;
    const { afterDrop } = this;
    this.afterDrop = null;
    if (afterDrop) this.setBounds(afterDrop);
  }

  private moveTo(pixels: Rectangle): void {
    this.pixels = pixels;
    this.emit("move");
  }
}

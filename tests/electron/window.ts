import { EventEmitter } from "node:events";
import type { BrowserWindow, BrowserWindowConstructorOptions, Rectangle } from "electron";
import { app } from "./app";
import { Page } from "./page";
import { displayMatching, notebook, type StandInDisplay } from "./screen";

type Stood = Pick<
  BrowserWindow,
  | "blur"
  | "close"
  | "destroy"
  | "focus"
  | "getBounds"
  | "hide"
  | "isDestroyed"
  | "isFocused"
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

/** How long a page may take for its last words. */
const CLOSING_MS = 30;

type Standing = StandInWindow | "the game" | "another program";

/** Who hears the player's keys: the game until a window takes them, another program by mistake. */
let keyboard: Standing = "the game";

/** Who stands above whom, from the top. */
let stack: readonly Standing[] = ["the game", "another program"];

/** Above all that doesn't stay on top; a window that does has that place only while it is seen. */
function raise(one: Standing): void {
  const staysOnTop = (it: Standing) => typeof it !== "string" && it.options.alwaysOnTop === true;
  const above = staysOnTop(one) ? [] : stack.filter(it => staysOnTop(it) && isSeen(it));
  const others = stack.filter(it => it !== one && !above.includes(it));
  stack = [...above, one, ...others];
}

const isSeen = (one: Standing) => typeof one === "string" || one.isVisible();

/** What the system turns to when a window leaves: whoever is seen next below. */
function nextBelow(window: StandInWindow): Standing {
  return stack.slice(stack.indexOf(window) + 1).find(isSeen) ?? "another program";
}

function giveKeyboard(to: Standing): void {
  const from = keyboard;
  raise(to);
  if (to === from) return;
  keyboard = to;
  setImmediate(() => {
    if (typeof from !== "string" && !from.isDestroyed()) from.emit("blur");
    if (typeof to !== "string" && !to.isDestroyed()) to.emit("focus");
  });
}

/** A window on Windows, transparent as all of the program's are. */
export class StandInWindow extends EventEmitter implements Stood {
  readonly webContents: Page;
  private display: StandInDisplay;
  private pixels: Rectangle;
  private normal: Rectangle | null = null;
  private state = { visible: false, minimized: false, closing: false, destroyed: false };
  private movable = true;
  private resizable: boolean;
  private isMoving = false;
  /** What was set while the player moved the window. */
  private afterDrop: Rectangle | null = null;

  constructor(readonly options: BrowserWindowConstructorOptions) {
    super();
    app.mustBeReady("BrowserWindow");
    const { x = 100, y = 50, width = 800, height = 600 } = options;
    // It is made on the main screen, and then moved.
    this.display = notebook;
    this.pixels = notebook.toPixels({ x: 0, y: 0, width, height });
    this.setBounds({ x, y });
    this.resizable = options.resizable ?? true;
    this.webContents = new Page(options.webPreferences ?? {});
    // The document is laid out; what its code draws comes later.
    this.webContents.on("dom-ready", () => this.emit("ready-to-show"));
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
    raise(guarded);
    app.windowOpened(guarded);
    // biome-ignore lint/correctness/noConstructorReturn: whoever uses a window that is gone hears of it.
    return guarded;
  }

  loadURL = (address: string) => this.webContents.loadURL(address);

  isDestroyed = () => this.state.destroyed;
  isVisible = () => this.state.visible && !this.state.minimized;
  isMinimized = () => this.state.minimized;
  isMovable = () => this.movable;
  isResizable = () => this.resizable;
  isFocused(): boolean {
    return keyboard === this;
  }
  whoHearsKeys(): string | undefined {
    return typeof keyboard === "string" ? keyboard : keyboard.options.title;
  }
  isOverGame(): boolean {
    return this.isVisible() && stack.indexOf(this) < stack.indexOf("the game");
  }

  show(): void {
    this.showInactive();
    this.focus();
  }
  showInactive(): void {
    this.state.visible = true;
    this.emit("show");
  }
  /** The keyboard stays with a hidden window. */
  hide(): void {
    this.state.visible = false;
    this.emit("hide");
  }
  focus(): void {
    if (this.isVisible() && this.options.focusable !== false) giveKeyboard(this);
  }
  /** Whoever is seen next below gets the keyboard, be it another overlay, and even from a third. */
  blur(): void {
    if (this.isVisible()) giveKeyboard(nextBelow(this));
  }
  minimize(): void {
    this.state.minimized = true;
    if (this.isFocused()) giveKeyboard(nextBelow(this));
    this.emit("minimize");
  }
  restore(): void {
    this.state.minimized = false;
    this.emit("restore");
    this.focus();
  }
  setMovable(movable: boolean): void {
    this.movable = movable;
  }
  setResizable(resizable: boolean): void {
    this.resizable = resizable;
  }
  setOpacity(): void {}
  setIgnoreMouseEvents(): void {}
  setAlwaysOnTop(): void {
    raise(this);
  }

  getBounds = () => this.display.toPoints(this.pixels);
  setBounds(bounds: Partial<Rectangle>): void {
    const whole = { ...this.getBounds(), ...bounds };
    if (this.isMoving) this.afterDrop = whole;
    const display = displayMatching(whole);
    // On its way to a screen of another scale Windows fits the size to that screen once more.
    const growth = display.scaleFactor / this.display.scaleFactor;
    const { x, y, width, height } = display.toPixels(whole);
    this.moveTo(display, { x, y, width: width * growth, height: height * growth });
  }

  /** A transparent window is as large as its screen, which is all that tells it from others. */
  maximize(): void {
    this.normal = this.getBounds();
    this.setBounds(this.display.workArea);
  }
  isMaximized(): boolean {
    const { width, height } = this.getBounds();
    const { workArea } = this.display;
    return width === workArea.width && height === workArea.height;
  }
  unmaximize(): void {
    if (this.normal && this.isMaximized()) this.setBounds(this.normal);
  }

  /** Its page has the last word. Until then it shows, and can be used. */
  close(): void {
    if (this.state.closing) return;
    this.state.closing = true;
    this.emit("close", {});
    setTimeout(() => {
      if (!this.state.destroyed) this.destroy();
    }, CLOSING_MS);
  }
  destroy(): void {
    if (this.state.destroyed) return;
    if (this.isFocused()) giveKeyboard(nextBelow(this));
    stack = stack.filter(it => it !== this);
    this.state.destroyed = true;
    this.webContents.destroy();
    this.emit("closed");
    app.windowClosed(this);
  }

  /** The player turns to the game. */
  clickGame(): void {
    giveKeyboard("the game");
  }
  /** The player moves the window by a part of its page that serves for it. */
  drag(x: number, y: number): void {
    const to = { ...this.getBounds(), x, y };
    this.isMoving = true;
    this.emit("will-move", {}, to);
    const display = displayMatching(to);
    if (this.movable) this.moveTo(display, display.toPixels(to));
  }
  drop(): void {
    this.emit("moved");
    this.isMoving = false;
    const { afterDrop } = this;
    this.afterDrop = null;
    if (afterDrop) this.setBounds(afterDrop);
  }

  private moveTo(display: StandInDisplay, pixels: Rectangle): void {
    this.display = display;
    this.pixels = pixels;
    this.emit("move");
  }
}

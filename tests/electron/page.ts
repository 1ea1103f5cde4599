/*
 * Plays the messages between the main process and a page, with both in one process. Loading a page
 * makes a new world, a separate `vm` context, and runs the preload script, which reaches that
 * world through function texts. Messages are cloned in both directions, so sender and receiver
 * never share an object. A reload or a crash replaces the world together with its listeners, so
 * nothing from before hears later pushes.
 */
import { EventEmitter } from "node:events";
import { existsSync, readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { type Context, createContext, runInContext } from "node:vm";
import type { RenderProcessGoneDetails, WebContents, WebPreferences } from "electron";

type Handler = (event: object, ...sent: unknown[]) => unknown;

let lastId = 0;

/** The main process's end of all messages. */
export const ipcMain = Object.assign(new EventEmitter(), {
  handlers: new Map<string, Handler>(),
  handle(channel: string, handler: Handler) {
    // As in Electron, a channel has one handler, while `on` takes many listeners.
    if (this.handlers.has(channel)) throw new Error(`Two handlers for '${channel}'`);
    this.handlers.set(channel, handler);
  },
});

/** A page with an empty document: only its preload script runs, and what a test brings. */
export class Page
  extends EventEmitter
  implements Pick<WebContents, "id" | "send" | "reload" | "getURL" | "isDestroyed">
{
  readonly id = ++lastId;
  private address = "";
  private world: Context = {};
  private isGone = false;
  private heard = new EventEmitter();

  constructor(private readonly preferences: WebPreferences) {
    super();
  }

  getURL = () => this.address;
  isDestroyed = () => this.isGone;
  setWindowOpenHandler(): void {}

  async loadURL(address: string): Promise<void> {
    this.address = address;
    // The path leaves out what follows `#`, so `index.html#/first` looks for `index.html`. Any
    // address but a `file:` one throws here.
    if (!existsSync(fileURLToPath(address))) {
      this.emit("did-fail-load", {}, -6, "ERR_FILE_NOT_FOUND", address, true);
      // Chromium shows a page of its own in its place.
      setImmediate(() => this.emit("dom-ready"));
      throw new Error(`ERR_FILE_NOT_FOUND (-6) loading '${address}'`);
    }
    this.reload();
  }

  reload(): void {
    this.world = createContext({ document: new EventTarget(), Event });
    this.heard = new EventEmitter();
    const preload = readFileSync(this.preferences.preload ?? "", "utf8");
    const argv = this.preferences.additionalArguments;
    // The script's text becomes the body of a function whose parameters hide the real `require`
    // and `process`. Whatever name it requires, it gets the module made below.
    new Function("require", "process", preload)(() => this.preloadModule(), { argv });
    // Not within the call, so that whoever loads the page can still add listeners for these
    // events.
    setImmediate(() => {
      this.emit("dom-ready");
      this.emit("did-finish-load");
    });
  }

  send(channel: string, ...sent: unknown[]): void {
    // What can't be cloned, such as a function, throws here at the sender.
    this.heard.emit(channel, {}, ...structuredClone(sent));
  }

  /** Runs a function's text in the page. */
  run(code: string, given: unknown): unknown {
    // The parentheses make the text an expression that yields the function. It loses its closure
    // on the way, so whatever it needs has to come in `given`.
    return runInContext(`(${code})`, this.world)(given);
  }

  crash(): void {
    // The empty world has neither `document` nor anything the preload script put there, until a
    // reload.
    this.world = createContext({});
    this.heard = new EventEmitter();
    const details: RenderProcessGoneDetails = { reason: "crashed", exitCode: 5 };
    this.emit("render-process-gone", {}, details);
  }

  destroy(): void {
    this.isGone = true;
  }

  /** `electron` as the preload script finds it. */
  private preloadModule() {
    // Made for each message, so it carries the address the page has at that moment.
    const event = () => ({ sender: this, senderFrame: { url: this.address } });
    return {
      contextBridge: {
        // Only a function's text reaches the other world.
        executeInMainWorld: ({ func, args }: { func: unknown; args: unknown[] }) =>
          runInContext(`(${func})`, this.world)(...args),
      },
      ipcRenderer: {
        // Listeners in the main process run before this returns.
        send: (channel: string, ...sent: unknown[]) =>
          void ipcMain.emit(channel, event(), ...structuredClone(sent)),
        async invoke(channel: string, ...sent: unknown[]) {
          try {
            const handler = ipcMain.handlers.get(channel);
            if (!handler) throw new Error(`No handler registered for '${channel}'`);
            return structuredClone(await handler(event(), ...structuredClone(sent)));
          } catch (error) {
            // Only the text of a failure crosses over: a handler's `new Error("no feed")` ends up
            // as "…: Error: no feed". An answer that can't be cloned fails the same way.
            throw new Error(`Error invoking remote method '${channel}': ${error}`);
          }
        },
        on: (channel: string, listener: () => void) => void this.heard.on(channel, listener),
        off: (channel: string, listener: () => void) => void this.heard.off(channel, listener),
      },
    };
  }
}

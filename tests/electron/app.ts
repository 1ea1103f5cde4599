import { EventEmitter } from "node:events";
import { join } from "node:path";
import type { App } from "electron";
import { displays } from "./screen";

/** What differs from start to start. */
export interface Launch {
  /** Holds the application's `package.json`. */
  readonly folder: string;
  readonly version: string;
  readonly isPackaged: boolean;
  readonly userFolder: string;
  /** No other instance runs. */
  readonly isFirst: boolean;
}

interface Closable {
  close(): void;
  emit(event: string, ...told: unknown[]): void;
}

let launch: Launch;
let isReady = false;
let isQuitting = false;
const paths = new Map<string, string>();

/** What the program uses of the application. */
const used = {
  getAppPath: () => launch.folder,
  getName: () => "Corvanta",
  getVersion: () => launch.version,
  getPath: name => paths.get(name) ?? join(launch.userFolder, name),
  setPath: (name, path) => void paths.set(name, path),
  setAppUserModelId(id) {
    app.applicationId = id;
  },
  setToastActivatorCLSID(id) {
    app.notificationsId = id;
  },
  requestSingleInstanceLock: () => launch.isFirst,
  whenReady: () =>
    new Promise<void>(ready => {
      if (isReady) ready();
      else app.once("ready", ready);
    }),
  relaunch: () => console.log("It starts again once it has ended"),
  quit() {
    if (isQuitting) return;
    isQuitting = true;
    app.emit("before-quit", {});
    if (app.windows.size === 0) end();
    for (const window of app.windows) window.close();
  },
} satisfies Partial<App>;

/** Its life follows Electron's order, and what comes out of turn fails as there. */
export const app = Object.assign(new EventEmitter(), used, {
  isPackaged: false,
  applicationId: null as string | null,
  /** By which Windows finds the program for a notification. Unless it is set, each start has its own. */
  notificationsId: null as string | null,
  /** The player clicks a notification in the system's list, whichever start it is from. */
  clickListed: () => {},
  /** The player clicks the latest one while it is on the screen. */
  clickShown: () => {},
  windows: new Set<Closable>(),
  displays,
  /** What the program does when the player presses keys, whoever has the keyboard. */
  shortcuts: new Map<string, () => void>(),

  begin(begun: Launch) {
    launch = begun;
    app.isPackaged = begun.isPackaged;
    paths.set("userData", begun.userFolder);
  },
  becomeReady() {
    isReady = true;
    app.emit("ready");
  },
  mustBeReady(what: string) {
    if (!isReady) throw new Error(`${what} cannot be used before the app is ready`);
  },
  mustNotBeReady(what: string) {
    if (isReady) throw new Error(`${what} has to be called before the app is ready`);
  },
  windowOpened(window: Closable) {
    app.windows.add(window);
    app.emit("browser-window-created", {}, window);
  },
  windowClosed(window: Closable) {
    app.windows.delete(window);
    if (app.windows.size > 0) return;
    if (isQuitting) end();
    else app.emit("window-all-closed");
  },
  /** The player logs off. */
  endSession() {
    for (const window of app.windows) window.emit("session-end", { reasons: ["logoff"] });
    process.kill(process.pid, "SIGKILL");
  },
});

function end(): void {
  app.emit("will-quit", {});
  app.emit("quit", {}, 0);
  // Not from within the call that asks for it.
  setImmediate(() => process.exit());
}

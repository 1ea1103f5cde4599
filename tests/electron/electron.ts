/**
 * Plays Electron on Windows for the built program, as far as that can be told without a page's
 * document: what it does in which order, what it copies, rounds, delays and refuses.
 */
import { EventEmitter } from "node:events";
import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";
import type {
  Clipboard,
  Dialog,
  GlobalShortcut,
  Menu as MenuClass,
  Notification as NotificationClass,
  Protocol,
  Screen,
  Session,
  Shell,
} from "electron";
import { app } from "./app";
import { displayMatching, notebook, type StandInDisplay } from "./screen";

export { net } from "./net";
export { ipcMain } from "./page";
export { autoUpdater } from "./updater";
export { StandInWindow as BrowserWindow } from "./window";
export { app };

const quietly = async () => {};

export const dialog = {
  showErrorBox: (title, text) => console.error(`${title}: ${text}`),
} satisfies Partial<Dialog>;

export const globalShortcut = {
  register(keys, pressed) {
    app.mustBeReady("globalShortcut");
    app.shortcuts.set(keys, pressed);
    return true;
  },
  unregisterAll() {
    app.mustBeReady("globalShortcut");
    app.shortcuts.clear();
  },
} satisfies Partial<GlobalShortcut>;

export const protocol = {
  registerSchemesAsPrivileged: () => app.mustNotBeReady("protocol.registerSchemesAsPrivileged"),
  handle: () => app.mustBeReady("protocol.handle"),
} satisfies Partial<Protocol>;

export const screen = {
  getPrimaryDisplay: () => found(notebook),
  getDisplayMatching: bounds => found(displayMatching(bounds)),
} satisfies Partial<Screen>;

function found(display: StandInDisplay) {
  app.mustBeReady("screen");
  return display as unknown as ReturnType<Screen["getPrimaryDisplay"]>;
}

const onlySession = {
  flushStorageData() {},
  setPermissionCheckHandler() {},
  setPermissionRequestHandler() {},
  setSpellCheckerEnabled() {},
} satisfies Partial<Session>;

export const session = {
  get defaultSession() {
    app.mustBeReady("session");
    return onlySession;
  },
  fromPartition: () => onlySession,
};

export const shell = {
  openExternal: quietly,
  openPath: async path => `Failed to open ${path}`,
} satisfies Partial<Shell>;
export const clipboard = { write: quietly } satisfies Partial<Clipboard>;
export const Menu = { setApplicationMenu() {} } satisfies Partial<typeof MenuClass>;
export class ClipboardItem {}

export class Notification extends EventEmitter {
  static isSupported = () => true;
  static handleActivation: typeof NotificationClass.handleActivation = told => {
    app.clickListed = () => {
      // The one that was clicked may be this start's, and hears it too.
      app.clickShown();
      told({ type: "click", arguments: "" });
    };
  };
  /** A click on the screen is told to the notification alone, and to nobody once it was collected. */
  show(): void {
    const shown = new WeakRef(this);
    app.clickShown = () => {
      collectGarbage();
      shown.deref()?.emit("click", {});
    };
  }
}

setFlagsFromString("--expose-gc");
const collectGarbage: () => void = runInNewContext("gc");

import { EventEmitter } from "node:events";

/** Electron's own updater installs nothing on Windows, but is told when something is installed. */
export const autoUpdater = new EventEmitter();

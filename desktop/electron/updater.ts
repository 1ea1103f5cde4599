import type { AppUpdater } from "electron-updater";
import type { Updater, UpdaterEvent } from "../types";

/** An installed program asks its feed only when told to, and installs what it has when it quits. */
export function electronUpdater(available: boolean): Updater {
  const listeners: ((event: UpdaterEvent) => void)[] = [];
  let feed = "";
  let component: Promise<AppUpdater> | undefined;

  // It is large, and the first check comes long after the start.
  const load = () => {
    component ??= import("electron-updater").then(({ default: { autoUpdater } }) => {
      prepare(autoUpdater, feed, event => {
        for (const listener of listeners) listener(event);
      });
      return autoUpdater;
    });
    return component;
  };

  return {
    available,
    setFeed(address) {
      feed = address;
    },
    on: listener => void listeners.push(listener),
    async check() {
      await (await load()).checkForUpdates();
    },
    async download() {
      await (await load()).downloadUpdate();
    },
    quitAndInstall: () => void load().then(updater => updater.quitAndInstall(true, true)),
  };
}

function prepare(updater: AppUpdater, feed: string, tell: (event: UpdaterEvent) => void): void {
  updater.autoDownload = false;
  updater.autoInstallOnAppQuit = true;
  updater.autoRunAppAfterInstall = true;
  updater.setFeedURL({ provider: "generic", url: feed });
  updater.on("checking-for-update", () => tell({ kind: "checking" }));
  updater.on("update-available", ({ version }) => tell({ kind: "available", version }));
  updater.on("update-not-available", ({ version }) => tell({ kind: "not-available", version }));
  updater.on("download-progress", ({ percent }) => tell({ kind: "progress", percent }));
  updater.on("update-downloaded", ({ version }) => tell({ kind: "downloaded", version }));
  updater.on("error", error => tell({ kind: "error", error }));
}

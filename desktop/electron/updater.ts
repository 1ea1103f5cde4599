import updates from "electron-updater";
import type { Updater } from "../types";

/** An installed program asks its feed only when told to, and installs what it has when it quits. */
export function electronUpdater(available: boolean): Updater {
  // Reading it sets the component up, which needs an installed program.
  const component = () => updates.autoUpdater;
  return {
    available,
    setFeed(url) {
      const updater = component();
      updater.autoDownload = false;
      updater.autoInstallOnAppQuit = true;
      updater.autoRunAppAfterInstall = true;
      updater.setFeedURL({ provider: "generic", url });
    },
    on(listener) {
      const updater = component();
      updater.on("checking-for-update", () => listener({ kind: "checking" }));
      updater.on("update-available", ({ version }) => listener({ kind: "available", version }));
      updater.on("update-not-available", ({ version }) =>
        listener({ kind: "not-available", version }),
      );
      updater.on("download-progress", ({ percent }) => listener({ kind: "progress", percent }));
      updater.on("update-downloaded", ({ version }) => listener({ kind: "downloaded", version }));
      updater.on("error", error => listener({ kind: "error", error }));
    },
    async check() {
      await component().checkForUpdates();
    },
    async download() {
      await component().downloadUpdate();
    },
    quitAndInstall: () => component().quitAndInstall(true, true),
  };
}

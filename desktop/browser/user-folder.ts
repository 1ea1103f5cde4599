import { homedir } from "node:os";
import { join } from "node:path";

/** Where this system keeps the files of a program for one user. */
export function userFolder(): string {
  return join(settingsFolder(), "corvanta");
}

function settingsFolder(): string {
  const { APPDATA, XDG_CONFIG_HOME } = process.env;
  switch (process.platform) {
    case "win32":
      return APPDATA ?? join(homedir(), "AppData", "Roaming");
    case "darwin":
      return join(homedir(), "Library", "Application Support");
    default:
      return XDG_CONFIG_HOME || join(homedir(), ".config");
  }
}

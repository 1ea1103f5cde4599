import { type ChildProcess, execFileSync, type SpawnOptions, spawn } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { findBrowser } from "../../desktop/browser/find-browser";
import { HOME, ROOT } from "../build/folders";

/** Starts a program that was built below a folder on one of the desktops. */
export type Spawn = (
  words: readonly string[],
  options: SpawnOptions,
  folder?: string,
) => ChildProcess;

export const spawnOnBrowser: Spawn = (words, options, folder = HOME) => {
  requireBrowser();
  return spawn(process.execPath, [join(folder, "build/main/browser.js"), ...words], options);
};

/** As players have it. */
export const spawnOnElectron: Spawn = (words, options, folder = HOME) =>
  spawn(electronProgram() ?? "electron", [join(folder, "build"), ...words], options);

/** Electron's package comes without its program, which a developer installs where it can be had. */
export function electronProgram(): string | null {
  const folder = join(ROOT, "node_modules/electron");
  const pathFile = join(folder, "path.txt");
  return existsSync(pathFile) ? join(folder, "dist", readFileSync(pathFile, "utf8")) : null;
}

/** Installs a browser where that goes without asking; without one it ends this process. */
export function requireBrowser(): void {
  if (findBrowser()) return;
  if (existsSync("/etc/debian_version") && process.getuid?.() === 0) {
    console.log("Installing Chromium …");
    const env = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
    for (const step of [["update"], ["install", "-y", "chromium"]]) {
      execFileSync("apt-get", ["-qq", ...step], { stdio: ["ignore", "ignore", "inherit"], env });
    }
  }
  if (!findBrowser()) {
    console.error("Corvanta needs Chromium, Chrome or Edge here: please install one of them.");
    process.exit(1);
  }
}

/*
 * Looks for a browser by building the paths where one may be installed on this system and taking
 * the first that exists. The order of the lists is thus the order of preference.
 */
import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";

const NAMES = [
  "chromium",
  "chromium-browser",
  "google-chrome-stable",
  "google-chrome",
  "microsoft-edge-stable",
  "microsoft-edge",
];
const MAC_APPS = ["Chromium", "Google Chrome", "Microsoft Edge"];
const WINDOWS_PROGRAMS = [
  "Google\\Chrome\\Application\\chrome.exe",
  "Microsoft\\Edge\\Application\\msedge.exe",
  "Chromium\\Application\\chrome.exe",
];

/** The path of an installed Chromium, Chrome or Edge, or null. */
export function findBrowser(): string | null {
  return candidates().find(path => existsSync(path)) ?? null;
}

function candidates(): string[] {
  const {
    PATH = "",
    ProgramFiles,
    "ProgramFiles(x86)": programFiles32,
    LOCALAPPDATA,
  } = process.env;
  switch (process.platform) {
    case "win32":
      // Folders come before programs: Edge in the first folder wins over Chrome in the second.
      // Variables that aren't set are dropped.
      return [ProgramFiles, programFiles32, LOCALAPPDATA]
        .filter(folder => folder !== undefined)
        .flatMap(folder => WINDOWS_PROGRAMS.map(program => join(folder, program)));
    case "darwin":
      return MAC_APPS.map(app => `/Applications/${app}.app/Contents/MacOS/${app}`);
    default:
      // Here names come first: chromium in the last PATH folder wins over google-chrome in the
      // first.
      return NAMES.flatMap(name => PATH.split(delimiter).map(folder => join(folder, name)));
  }
}

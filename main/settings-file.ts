import {
  closeSync,
  constants,
  copyFileSync,
  fsyncSync,
  mkdirSync,
  openSync,
  readFileSync,
  renameSync,
  writeFileSync,
} from "node:fs";
import { dirname, join } from "node:path";
import { isRecord } from "../shared/untrusted";

export type Settings = Readonly<Record<string, unknown>>;

/** `settings.json` of one folder: an object with a top-level key for each owner. */
export interface SettingsFile {
  readonly path: string;
  /** Never fails: what can't be read is empty. */
  readSettings(): Settings;
  /** Replaces the given keys whole and keeps every other one. Fails when the disk does. */
  writeSettings(patch: Settings): void;
}

export function settingsFile(folder: string): SettingsFile {
  const path = join(folder, "settings.json");
  return {
    path,
    readSettings() {
      try {
        return settingsOf(textOf(path) ?? "{}");
      } catch {
        return {};
      }
    },
    // Each write starts from the disk, where other owners have written since.
    writeSettings(patch) {
      const kept = keptSettings(path);
      replaceFile(path, JSON.stringify({ ...kept, ...patch }, null, 2));
    },
  };
}

/** What a write has to keep. Only a missing file counts as empty, or one refused read would cost every other key. */
function keptSettings(path: string): Settings {
  const text = textOf(path);
  if (text === null) return {};
  try {
    return settingsOf(text);
  } catch {
    if (text.trim() !== "") {
      copyFileSync(path, `${path}.${Date.now()}.damaged`, constants.COPYFILE_EXCL);
    }
    return {};
  }
}

/** Fails on text that is not JSON. */
function settingsOf(text: string): Settings {
  const value: unknown = JSON.parse(text.replace(/^\uFEFF/, ""));
  return isRecord(value) ? value : {};
}

/** Null when there is no file. */
function textOf(path: string): string | null {
  return patiently(() => {
    try {
      return readFileSync(path, "utf8");
    } catch (error) {
      if (isRecord(error) && error.code === "ENOENT") return null;
      throw error;
    }
  });
}

/** At every moment the file holds its old text or the new one, even when the power fails. */
function replaceFile(path: string, text: string): void {
  mkdirSync(dirname(path), { recursive: true });
  const part = `${path}.${process.pid}.part`;
  const file = openSync(part, "w");
  try {
    writeFileSync(file, text);
    fsyncSync(file);
  } finally {
    closeSync(file);
  }
  patiently(() => renameSync(part, path));
}

const TRIES = 4;
const PAUSE_MS = 25;

/** A virus scanner or a backup may hold the file for a moment. */
function patiently<T>(attempt: () => T): T {
  for (let tries = 1; ; tries++) {
    try {
      return attempt();
    } catch (error) {
      if (tries === TRIES) throw error;
      Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, PAUSE_MS);
    }
  }
}

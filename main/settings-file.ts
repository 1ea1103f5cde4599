import { join } from "node:path";
import type { SettingsFileState } from "../shared/settings-file-state";
import { HELD_MS, patiently, replaceFile } from "./replace-file";
import { hasKeys, type Settings, SettingsContent } from "./settings-content";
import { unattended } from "./unattended";

/** What the owner of a record needs of `settings.json`: an object with a top-level key for each owner. */
export interface SettingsFile {
  /** Never fails: what can't be read is empty. */
  readSettings(): Settings;
  /**
   * Replaces the given keys whole and keeps every other one. Fails when the disk does;
   * what it refused is tried again, and goes along with whatever is written next.
   */
  writeSettings(patch: Settings): void;
  /**
   * Tells of a file that could only be read after its owners had been answered without it. They take
   * their records from it: what they wrote until then is dropped, since it was made of nothing.
   */
  onFound(listener: (settings: Settings) => void): void;
}

export interface OpenSettingsFile extends SettingsFile {
  readonly path: string;
  state(): SettingsFileState;
  /** Told after each turn of the state. */
  onTurn(listener: (state: SettingsFileState) => void): void;
  /** Writes what the file lacks, and waits for the disk if it must: the process ends. */
  finish(): void;
  /** From here on nothing is written: the file may be the next process's. */
  close(): void;
}

const FIRST_READ_MS = 3_000;
const RETRY_MS = 250;
/** Once the player has been told. */
const LATER_RETRY_MS = 5_000;

/** How Windows refuses a file that another program holds. */
const HELD: readonly unknown[] = ["EBUSY", "EPERM", "EACCES", "UNKNOWN"];

/** Reads the file at once. `replace` puts a whole new file in the place of the old one. */
export function settingsFile(folder: string, replace = replaceFile): OpenSettingsFile {
  const path = join(folder, "settings.json");
  const content = new SettingsContent(path, replace);
  let unwritten: Settings = {};
  let state: SettingsFileState = "saved";
  let refusedSince: number | null = null;
  let retry: NodeJS.Timeout | undefined;
  let endPatience = HELD_MS;
  let isClosed = false;
  const owners: ((settings: Settings) => void)[] = [];
  const listeners: ((state: SettingsFileState) => void)[] = [];

  function write(): void {
    content.write(unwritten);
    unwritten = {};
    refusedSince = null;
    clearTimeout(retry);
    turn("saved");
  }

  function save(): void {
    if (isClosed) {
      // Whoever asks hears that the change isn't in the file.
      turn("waiting");
      return;
    }
    try {
      write();
    } catch (error) {
      refusedSince ??= performance.now();
      const isHeld = HELD.includes((error as NodeJS.ErrnoException).code);
      // Nobody need hear of a file that is free again in a moment.
      const isTold = !isHeld || performance.now() - refusedSince >= HELD_MS;
      tryLater(save, isTold ? LATER_RETRY_MS : RETRY_MS);
      turn(isTold || state === "unsaved" ? "unsaved" : "waiting");
      throw error;
    }
  }

  /** Looks for a file that could not be read at the start. */
  function find(): void {
    tryLater(find, RETRY_MS);
    const { settings } = content.look();
    clearTimeout(retry);
    turn("saved");
    if (hasKeys(settings)) {
      unwritten = {};
      // Whoever kept the stand-in for his record would write it over the found one.
      for (const tell of owners) unattended("settings", tell)(settings);
    }
    if (hasKeys(unwritten)) save();
  }

  function tryLater(deed: () => void, delay: number): void {
    clearTimeout(retry);
    retry = setTimeout(() => {
      try {
        deed();
      } catch {
        // It has seen to the next try itself.
      }
    }, delay);
  }

  function turn(next: SettingsFileState): void {
    if (next === state) return;
    state = next;
    for (const tell of listeners) tell(state);
  }

  try {
    patiently(FIRST_READ_MS, () => content.look());
  } catch (error) {
    console.warn("[settings]", error);
    state = "unread";
    tryLater(find, RETRY_MS);
  }

  return {
    path,
    state: () => state,
    readSettings() {
      try {
        // Either every owner is answered from the file, or none.
        if (state !== "unread") content.look();
      } catch {
        // What was read last holds.
      }
      return { ...content.known.settings, ...unwritten };
    },
    writeSettings(patch) {
      unwritten = { ...unwritten, ...patch };
      if (state === "unread") throw new Error("The settings could not be read yet");
      save();
    },
    onFound: listener => void owners.push(listener),
    onTurn: listener => void listeners.push(listener),
    finish() {
      clearTimeout(retry);
      // What was made without the file must not replace what it holds.
      if (state === "unread") return;
      try {
        patiently(endPatience, () => {
          if (hasKeys(unwritten) || content.look().isLost) write();
        });
      } catch (error) {
        // An end is told more than once, and waits once.
        endPatience = 0;
        throw error;
      }
    },
    close() {
      isClosed = true;
      clearTimeout(retry);
    },
  };
}

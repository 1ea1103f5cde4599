import { constants, copyFileSync, readFileSync, statSync } from "node:fs";
import { join } from "node:path";
import { isRecord } from "../shared/untrusted";
import { patiently, replaceFile } from "./replace-file";

export type Settings = Readonly<Record<string, unknown>>;

/** `settings.json` of one folder: an object with a top-level key for each owner. */
export interface SettingsFile {
  readonly path: string;
  /** Never fails: what can't be read is empty. */
  readSettings(): Settings;
  /**
   * Replaces the given keys whole and keeps every other one. Fails when the disk does;
   * what it refused goes along with the next write, whoever makes it.
   */
  writeSettings(patch: Settings): void;
  /** Tells of every write that came through: from then on the file holds all that was changed. */
  onSaved(listener: () => void): void;
}

export interface OpenSettingsFile extends SettingsFile {
  /** Tries once more to write what the disk refused. */
  finish(): void;
}

/** What the file held when it was last read or written. */
interface Content {
  /** Another one once anybody else has written the file; null while there is none. */
  readonly version: string | null;
  readonly settings: Settings;
  /** Keys with their records as they stand in the file. The first write makes them all. */
  readonly texts: ReadonlyMap<string, Uint8Array>;
  readonly isDamaged: boolean;
}

const NO_FILE: Content = { version: null, settings: {}, texts: new Map(), isDamaged: false };

/** `replace` puts a whole new file in the place of the old one. */
export function settingsFile(folder: string, replace = replaceFile): OpenSettingsFile {
  const path = join(folder, "settings.json");
  let known = NO_FILE;
  let unwritten: Settings = {};
  const listeners: (() => void)[] = [];

  function look(): Content {
    const version = patiently(() => versionOf(path));
    if (version !== known.version) known = version === null ? NO_FILE : contentOf(path, version);
    return known;
  }

  function write(): void {
    const { settings: before, texts: standing, isDamaged } = look();
    if (isDamaged) {
      copyFileSync(path, `${path}.${Date.now()}.damaged`, constants.COPYFILE_EXCL);
      known = { ...known, isDamaged: false };
    }
    const settings = { ...before, ...unwritten };
    // A change costs no more than its own record, however large the others are.
    const texts = new Map(
      Object.entries(settings).map(([key, record]) => {
        const text = Object.hasOwn(unwritten, key) ? undefined : standing.get(key);
        return [key, text ?? textOf(key, record)];
      }),
    );
    const lines = [...texts.values()].filter(text => text.length > 0);
    replace(path, "{\n", ...lines.flatMap(text => [",\n", text]).slice(1), "\n}");
    unwritten = {};
    known = { version: versionOf(path), settings, texts, isDamaged: false };
    for (const tell of listeners) tell();
  }

  return {
    path,
    readSettings() {
      try {
        return { ...look().settings, ...unwritten };
      } catch {
        return unwritten;
      }
    },
    writeSettings(patch) {
      unwritten = { ...unwritten, ...patch };
      write();
    },
    onSaved: listener => void listeners.push(listener),
    finish() {
      if (Object.keys(unwritten).length > 0) write();
    },
  };
}

function versionOf(path: string): string | null {
  const file = statSync(path, { bigint: true, throwIfNoEntry: false });
  return file ? `${file.ino} ${file.size} ${file.mtimeNs}` : null;
}

/** Fails when the file can't be read: were it taken for empty, one refused read would cost every key. */
function contentOf(path: string, version: string): Content {
  const text = patiently(() => readFileSync(path, "utf8"));
  try {
    const value: unknown = JSON.parse(text.replace(/^\uFEFF/, ""));
    return { ...NO_FILE, version, settings: isRecord(value) ? value : {} };
  } catch {
    return { ...NO_FILE, version, isDamaged: text.trim() !== "" };
  }
}

/** A key and its record, indented as within the whole; empty when JSON has no word for the record. */
function textOf(key: string, record: unknown): Uint8Array {
  return Buffer.from(JSON.stringify({ [key]: record }, null, 2).slice("{\n".length, -"\n}".length));
}

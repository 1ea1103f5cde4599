import { constants, copyFileSync, readFileSync, statSync } from "node:fs";
import { jsonOf } from "../shared/json-text";
import { isRecord } from "../shared/untrusted";
import type { replaceFile } from "./replace-file";

export type Settings = Readonly<Record<string, unknown>>;

export const hasKeys = (settings: Settings) => Object.keys(settings).length > 0;

/** What the file held when it was last read or written. */
interface Content {
  /** Another one once anybody else has written the file; null while there is none. */
  readonly version: string | null;
  readonly settings: Settings;
  /** Keys with their records as they stand in the file. The first write makes them all. */
  readonly texts: ReadonlyMap<string, Uint8Array>;
  readonly isDamaged: boolean;
  /** The settings are in memory only: the file was removed, emptied or cut. */
  readonly isLost: boolean;
}

const NO_FILE: Content = {
  version: null,
  settings: {},
  texts: new Map(),
  isDamaged: false,
  isLost: false,
};

/** Reads and writes the one object of a settings file. Each step fails when the disk does. */
export class SettingsContent {
  known = NO_FILE;

  constructor(
    private readonly path: string,
    private readonly replace: typeof replaceFile,
  ) {}

  look(): Content {
    const version = versionOf(this.path);
    if (version === this.known.version) return this.known;
    const found = version === null ? NO_FILE : contentOf(this.path, version);
    // Whoever cleaned, cut or quarantined the file takes nothing from those who run on with theirs.
    const isLost = !hasKeys(found.settings) && hasKeys(this.known.settings);
    this.known = isLost ? { ...this.known, version, isDamaged: found.isDamaged, isLost } : found;
    return this.known;
  }

  /** Replaces the patch's keys whole and keeps every other one. */
  write(patch: Settings): void {
    const { path } = this;
    const { settings: before, texts: standing, isDamaged } = this.look();
    if (isDamaged) {
      copyFileSync(path, `${path}.${Date.now()}.damaged`, constants.COPYFILE_EXCL);
      this.known = { ...this.known, isDamaged: false };
    }
    const settings = { ...before, ...patch };
    // A change costs no more than its own record, however large the others are.
    const texts = new Map(
      Object.entries(settings).map(([key, record]) => {
        const text = Object.hasOwn(patch, key) ? undefined : standing.get(key);
        return [key, text ?? textOf(key, record)];
      }),
    );
    const lines = [...texts.values()].filter(text => text.length > 0);
    this.replace(path, "{\n", ...lines.flatMap(text => [",\n", text]).slice(1), "\n}");
    this.known = { ...NO_FILE, version: versionOf(path), settings, texts };
  }
}

function versionOf(path: string): string | null {
  const file = statSync(path, { bigint: true, throwIfNoEntry: false });
  return file ? `${file.ino} ${file.size} ${file.mtimeNs}` : null;
}

/** Fails when the file can't be read: were it taken for empty, one refused read would cost every key. */
function contentOf(path: string, version: string): Content {
  const text = readFileSync(path, "utf8");
  const value = jsonOf(text);
  if (value === undefined) return { ...NO_FILE, version, isDamaged: text.trim() !== "" };
  return { ...NO_FILE, version, settings: isRecord(value) ? value : {} };
}

/** A key and its record, indented as within the whole; empty when JSON has no word for the record. */
function textOf(key: string, record: unknown): Uint8Array {
  return Buffer.from(JSON.stringify({ [key]: record }, null, 2).slice("{\n".length, -"\n}".length));
}

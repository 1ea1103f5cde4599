import { closeSync, fsyncSync, mkdirSync, openSync, renameSync, writeFileSync } from "node:fs";
import { mkdir, open, readdir, rename, rm } from "node:fs/promises";
import { dirname, join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";

type Content = string | Uint8Array;

/** At every moment the file holds its old text or the new one, even when the power fails. */
export function replaceFile(path: string, ...chunks: readonly Content[]): void {
  mkdirSync(dirname(path), { recursive: true });
  const part = partOf(path);
  const file = openSync(part, "w");
  try {
    for (const chunk of chunks) writeFileSync(file, chunk);
    fsyncSync(file);
  } finally {
    closeSync(file);
  }
  renameSync(part, path);
}

/** The same while the program goes on, patiently. One call at a time for each file. */
export async function replaceFileMeanwhile(path: string, content: Content): Promise<void> {
  await mkdir(dirname(path), { recursive: true });
  const part = partOf(path);
  try {
    const file = await open(part, "w");
    try {
      await file.writeFile(content);
      await file.sync();
    } finally {
      await file.close();
    }
    await patientlyMeanwhile(() => rename(part, path));
  } catch (error) {
    // On a full disk the parts of many pictures would take the last room from the settings.
    await rm(part, { force: true }).catch(() => {});
    throw error;
  }
}

/** A virus scanner or a backup may hold a file for so long. */
export const HELD_MS = 2_000;
const PAUSE_MS = 25;

/** Tries for so long, and holds up the whole process meanwhile: for its start and its end. */
export function patiently<T>(forMs: number, attempt: () => T): T {
  for (let pauses = forMs / PAUSE_MS; ; pauses--) {
    try {
      return attempt();
    } catch (error) {
      if (pauses <= 0) throw error;
      Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, PAUSE_MS);
    }
  }
}

const MISSING: readonly unknown[] = ["ENOENT", "ENOTDIR"];

/** Tries for as long as a file may be held, while the program goes on. What is missing isn't waited for. */
export async function patientlyMeanwhile<T>(attempt: () => Promise<T>): Promise<T> {
  for (let pauses = HELD_MS / PAUSE_MS; ; pauses--) {
    try {
      return await attempt();
    } catch (error) {
      if (pauses <= 0 || MISSING.includes((error as NodeJS.ErrnoException).code)) throw error;
      await sleep(PAUSE_MS);
    }
  }
}

const partOf = (path: string) => `${path}.${process.pid}.part`;

/** Removes what processes that were killed amid a write left in a folder. No other one may be at work there. */
export async function dropLeftParts(folder: string): Promise<void> {
  const names = await readdir(folder).catch(() => []);
  const left = names.filter(
    name => /\.\d+\.part$/.test(name) && !name.endsWith(`.${process.pid}.part`),
  );
  await Promise.all(left.map(name => rm(join(folder, name), { force: true })));
}

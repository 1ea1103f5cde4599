import { closeSync, fsyncSync, mkdirSync, openSync, renameSync, writeFileSync } from "node:fs";
import { mkdir, open, rename } from "node:fs/promises";
import { dirname } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";

/** At every moment the file holds its old text or the new one, even when the power fails. */
export function replaceFile(path: string, ...chunks: readonly (string | Uint8Array)[]): void {
  mkdirSync(dirname(path), { recursive: true });
  const part = partOf(path);
  const file = openSync(part, "w");
  try {
    for (const chunk of chunks) writeFileSync(file, chunk);
    fsyncSync(file);
  } finally {
    closeSync(file);
  }
  patiently(() => renameSync(part, path));
}

/** The same for a large file, while the program goes on. One call at a time for each file. */
export async function replaceFileMeanwhile(path: string, text: string): Promise<void> {
  await mkdir(dirname(path), { recursive: true });
  const part = partOf(path);
  const file = await open(part, "w");
  try {
    await file.writeFile(text);
    await file.sync();
  } finally {
    await file.close();
  }
  for (let tries = 1; ; tries++) {
    try {
      return await rename(part, path);
    } catch (error) {
      if (tries === TRIES) throw error;
      await sleep(PAUSE_MS);
    }
  }
}

const partOf = (path: string) => `${path}.${process.pid}.part`;

const TRIES = 4;
const PAUSE_MS = 25;

/** A virus scanner or a backup may hold a file for a moment. */
export function patiently<T>(attempt: () => T): T {
  for (let tries = 1; ; tries++) {
    try {
      return attempt();
    } catch (error) {
      if (tries === TRIES) throw error;
      Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, PAUSE_MS);
    }
  }
}

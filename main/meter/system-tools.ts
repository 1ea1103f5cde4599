import { execFile } from "node:child_process";
import { existsSync } from "node:fs";
import { join } from "node:path";

/** Runs one of the system's tools and answers what it printed; null when it failed or took too long. */
export type RunTool = (
  name: string,
  args: readonly string[],
  timeoutMs?: number,
) => Promise<string | null>;

const TIMEOUT_MS = 5_000;
const MOST_OUTPUT = 8 * 1024 * 1024;

export const runTool: RunTool = (name, args, timeoutMs = TIMEOUT_MS) =>
  new Promise(resolve => {
    const options = {
      timeout: timeoutMs,
      // A tool that hangs may not heed a polite request.
      killSignal: "SIGKILL",
      maxBuffer: MOST_OUTPUT,
      windowsHide: true,
    } as const;
    try {
      execFile(systemFile(name), args, options, (error, output) => resolve(error ? null : output));
    } catch {
      // Some tools that can't be started fail at once: one that a policy blocks, for example.
      resolve(null);
    }
  });

/** A file of the system's own folder, or its bare name, which the search path finds. */
export function systemFile(...path: string[]): string {
  const windows = process.env.SystemRoot ?? process.env.windir ?? "C:\\Windows";
  const file = join(windows, "System32", ...path);
  return existsSync(file) ? file : (path.at(-1) as string);
}

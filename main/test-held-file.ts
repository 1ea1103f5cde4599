import fs from "node:fs";
import { Worker } from "node:worker_threads";

/** Windows' way to open a file for nobody else. Node.js hands the flag on, though it has no name for it. */
const WITHOUT_SHARING = 0x10000000;

/** What another program, such as a virus scanner, keeps from being read. */
export interface HeldFile {
  letGo(): void;
  /** Even while this process stands still and waits. */
  letGoAfter(ms: number): void;
}

export function hold(path: string): HeldFile {
  if (process.platform === "win32") {
    return heldUntil("closeSync", fs.openSync(path, fs.constants.O_RDONLY | WITHOUT_SHARING));
  }
  // No other system has this. Until the file is back, its name leads nowhere.
  const aside = `${path}.held`;
  fs.renameSync(path, aside);
  fs.symlinkSync(path, path);
  return heldUntil("renameSync", aside, path);
}

function heldUntil(deed: "closeSync" | "renameSync", ...given: readonly unknown[]): HeldFile {
  return {
    letGo: () => void (fs[deed] as (...given: readonly unknown[]) => void)(...given),
    letGoAfter(ms) {
      const code = `setTimeout(() => require("node:fs").${deed}(...${JSON.stringify(given)}), ${ms})`;
      new Worker(code, { eval: true, trackUnmanagedFds: false });
    },
  };
}

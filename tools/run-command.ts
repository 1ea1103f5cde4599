import { spawnSync } from "node:child_process";

/** Runs a command of a package where the developer sees it; answers whether it went well. */
export function runCommand(command: string): boolean {
  return spawnSync(command, { shell: true, stdio: "inherit" }).status === 0;
}

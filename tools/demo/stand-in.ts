import { join } from "node:path";
import { switchValue } from "../../desktop/switches";

/**
 * Plays a part of the outside world: sets itself up in a folder, and answers the environment that
 * leads the program there. It gets the program's command line too.
 */
export type StandIn = (folder: string, words: readonly string[]) => Env | Promise<Env>;
export type Env = Readonly<Record<string, string>>;

/** Where the demo's player keeps his files: in the demo's folder, or where the command line says. */
export function playerFolder(folder: string, words: readonly string[]): string {
  return switchValue(words, "user-data-dir") || join(folder, "user");
}

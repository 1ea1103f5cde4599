import { cpSync, mkdirSync, rmSync, symlinkSync } from "node:fs";
import { join } from "node:path";
import { PROGRAM, ROOT } from "../build/folders";
import { game } from "./game";
import { player } from "./player";

/** Plays a part of the outside world: sets itself up in a folder, and answers what leads the program there. */
export type StandIn = (folder: string) => Readonly<Record<string, string>>;

const STAND_INS: readonly StandIn[] = [game, player];

/**
 * Lays a program out in the folder with everything alive; answers the environment to run it in.
 * The player's own files are in `user/`.
 */
export function prepareDemo(folder: string): Record<string, string> {
  const built = join(folder, "build");
  rmSync(built, { recursive: true, force: true });
  mkdirSync(built, { recursive: true });
  cpSync(join(ROOT, "package.json"), join(folder, "package.json"));
  cpSync(join(PROGRAM, "main"), join(built, "main"), { recursive: true });
  for (const part of ["renderer", "data"]) symlinkSync(join(PROGRAM, part), join(built, part));
  return Object.assign({}, ...STAND_INS.map(standIn => standIn(folder)));
}

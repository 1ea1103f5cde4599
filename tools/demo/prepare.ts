import { cpSync, mkdirSync, rmSync, symlinkSync } from "node:fs";
import { join } from "node:path";
import { PROGRAM } from "../build/folders";
import type { Env, StandIn } from "./stand-in";

/** They read the game's data, which a fresh checkout has only once the program is built. */
const standIns = async (): Promise<readonly StandIn[]> => [
  (await import("./game")).game,
  (await import("./hub")).hub,
  (await import("./kept-posts")).keptPosts,
  (await import("./outside/stand-in")).outside,
  (await import("./player")).player,
];

/**
 * Lays a program out in the folder with everything alive; answers the environment to run it in.
 * The player's own files are in `user/`, unless the command line names another folder.
 */
export async function prepareDemo(folder: string, words: readonly string[]): Promise<Env> {
  const built = join(folder, "build");
  rmSync(built, { recursive: true, force: true });
  mkdirSync(built, { recursive: true });
  for (const part of ["package.json", "main"]) {
    cpSync(join(PROGRAM, part), join(built, part), { recursive: true });
  }
  for (const part of ["renderer", "data"]) symlinkSync(join(PROGRAM, part), join(built, part));
  const played = (await standIns()).map(standIn => standIn(folder, words));
  return Object.assign({}, ...(await Promise.all(played)));
}

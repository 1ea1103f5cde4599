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
 * Brings everything alive around the program, in a folder; answers the environment to run it in.
 * The player's own files are in `user/`, unless the command line names another folder.
 */
export async function prepareDemo(folder: string, words: readonly string[]): Promise<Env> {
  const played = (await standIns()).map(standIn => standIn(folder, words));
  return Object.assign({}, ...(await Promise.all(played)));
}

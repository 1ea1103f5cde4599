/**
 * Plays a part of the outside world: sets itself up in a folder, and answers the environment that
 * leads the program there. It gets the program's command line too.
 */
export type StandIn = (folder: string, words: readonly string[]) => Env | Promise<Env>;
export type Env = Readonly<Record<string, string>>;

import { clockShift } from "../../../desktop/shifted-clock";
import { switchValue } from "../../../desktop/switches";
import type { StandIn } from "../stand-in";
import { FAILURES, type Failure } from "./failures";
import { Outside } from "./outside";
import { serveOutside } from "./serve";

/**
 * The publisher's and the maker's hosts, by the program's own clock. They fail as asked:
 * `--outside=search:slow,card:404`, or `--outside=offline` for all of them.
 */
export const outside: StandIn = (_, words) => {
  const shift = clockShift(words);
  const world = new Outside(() => Date.now() + shift);
  for (const wish of switchValue(words, "outside")?.split(",") ?? []) {
    const [how = "", name = "all"] = wish.split(":").reverse();
    if (!isFailure(how)) {
      throw new Error(`--outside knows ${Object.keys(FAILURES).join(", ")}, but not "${how}"`);
    }
    world.fail(name, how);
  }
  return serveOutside(world);
};

const isFailure = (word: string): word is Failure => Object.hasOwn(FAILURES, word);

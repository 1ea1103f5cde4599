import { readdir } from "node:fs/promises";
import { join, parse } from "node:path";
import { isDarkPicture } from "../../src/timers/timer-pictures";
import { ART, draw } from "./art";

/** Drawings that are a little narrower than the others, at the same height. */
const NARROW: Readonly<Record<string, number>> = {
  "spacetime-rift": 94,
  "rift-domination": 94,
  "artifact-siege": 95,
};

/** The faces of the timers, and the icons of the rewards that their lines name. */
export async function make(folder: string): Promise<void> {
  const [events, rewards] = await Promise.all([
    readdir(join(ART, "events")),
    readdir(join(ART, "rewards")),
  ]);
  const widthOf = (id: string) => NARROW[id] ?? (isDarkPicture(id) ? 64 : 96);
  await Promise.all([
    ...events.map(file => {
      const id = parse(file).name;
      return draw(`events/${file}`, join(folder, "event-pictures", `${id}.webp`), widthOf(id));
    }),
    ...rewards.map(file =>
      draw(`rewards/${file}`, join(folder, "reward-icons", `${parse(file).name}.webp`), 48),
    ),
  ]);
}

import { join } from "node:path";
import { isDarkPicture } from "../../src/timers/timer-pictures";
import { drawAll } from "./art";

/** Drawings that are a little narrower than the others, at the same height. */
const NARROW: Readonly<Record<string, number>> = {
  "spacetime-rift": 94,
  "rift-domination": 94,
  "artifact-siege": 95,
};

/** The faces of timers and tasks, and the icons of the rewards that their lines name. */
export async function make(folder: string): Promise<void> {
  const widthOf = (id: string) => NARROW[id] ?? (isDarkPicture(id) ? 64 : 96);
  await Promise.all([
    drawAll("events", join(folder, "event-pictures"), "webp", widthOf),
    drawAll("tasks", join(folder, "task-pictures"), "webp", () => 80),
    drawAll("rewards", join(folder, "reward-icons"), "webp", () => 48),
  ]);
}

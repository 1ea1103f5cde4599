import { join } from "node:path";
import { isDarkPicture } from "../../src/timers/timer-pictures";
import { drawAll } from "./art";
import { writeJson } from "./json";

/** Drawings that are a little narrower than the others, at the same height. */
const NARROW: Readonly<Record<string, number>> = {
  "spacetime-rift": 94,
  "rift-domination": 94,
  "artifact-siege": 95,
};

/** The faces of timers and tasks, and the icons of the rewards that their lines name. */
export async function make(folder: string): Promise<void> {
  const widthOf = (id: string) => NARROW[id] ?? (isDarkPicture(id) ? 64 : 96);
  const [tasks] = await Promise.all([
    drawAll("tasks", join(folder, "task-pictures"), "webp", () => 80),
    drawAll("events", join(folder, "event-pictures"), "webp", widthOf),
    drawAll("rewards", join(folder, "reward-icons"), "webp", () => 48),
  ]);
  writeJson(folder, "task-pictures.json", tasks.sort());
}

import { writeJson } from "./json";
import { MONSTERS } from "./world/monsters";

/** The meter's table of NPC templates: name, boss, level, category. It knows no levels. */
export function make(folder: string): void {
  writeJson(
    folder,
    "npcs.json",
    Object.fromEntries(
      MONSTERS.map(({ id, name, boss, category }) => [id, [name, boss ? 1 : 0, null, category]]),
    ),
  );
}

import { writeJson } from "./json";
import { NPCS } from "./world/npcs";

/** The meter's table of NPC templates: name, boss, level, category. It knows no levels. */
export function make(folder: string): void {
  writeJson(
    folder,
    "npcs.json",
    Object.fromEntries(
      NPCS.map(({ id, name, boss, category }) => [id, [name, boss ? 1 : 0, null, category]]),
    ),
  );
}

import { writeJson } from "./json";
import { MAPS } from "./world/maps";

/** The names of the game's maps, by their ids. */
export function make(folder: string): void {
  writeJson(folder, "maps.json", Object.fromEntries(MAPS.map(({ id, ...map }) => [id, map])));
}

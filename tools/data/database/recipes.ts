import { writeJson } from "../json";
import { RECIPES } from "../world/recipes";

export function make(folder: string): void {
  writeJson(folder, "database/recipes.json", RECIPES);
}

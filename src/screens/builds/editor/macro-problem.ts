import { macroName } from "../macros/macro-words";
import type { WorkingBuild } from "./working-build";

/** Saving drops a macro without a step on a key with a skill: what was written about it would go along. */
export function macroProblem({ macros, hotbar }: Pick<WorkingBuild, "macros" | "hotbar">) {
  const filled = hotbar.filter(({ stack }) => stack.length > 0).map(({ key }) => key);
  const index = macros.findIndex(
    ({ name, note, steps }) =>
      `${name}${note ?? ""}`.trim() !== "" && !steps.some(({ key }) => filled.includes(key)),
  );
  const macro = macros[index];
  if (!macro) return null;
  return {
    words: `${macroName(macro, index)} has no step that presses a skill: add one, or remove it`,
    selector: `[data-macro="${index}"] input`,
  };
}

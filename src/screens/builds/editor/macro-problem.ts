import { keyWords } from "../hotbar/keys";
import { macroName } from "../macros/macro-words";
import type { WorkingBuild } from "./working-build";

export interface MacroProblem {
  readonly words: string;
  /** Finds the control that can mend it. */
  readonly selector: string;
}

/** What would be lost of the macros: only steps on keys with a skill are kept, and macros with a step. */
export function macroProblem({
  macros,
  hotbar,
}: Pick<WorkingBuild, "macros" | "hotbar">): MacroProblem | null {
  const filled = hotbar.filter(({ stack }) => stack.length > 0).map(({ key }) => key);
  for (const [index, macro] of macros.entries()) {
    const name = macroName(macro, index);
    const place = macro.steps.findIndex(({ key }) => !filled.includes(key));
    const step = macro.steps[place];
    if (step) {
      return {
        words: `${keyWords(step.key)} holds no skill, but ${name} presses it: put one there, or take step ${place + 1} off`,
        selector: `[data-macro="${index}"] [data-remove="${place + 1}"]`,
      };
    }
    const isWritten = macro.name.trim() !== "" || (macro.note ?? "").trim() !== "";
    if (macro.steps.length === 0 && isWritten) {
      return {
        words: `${name} has no step: add one, or remove it`,
        selector: `[data-macro="${index}"] input`,
      };
    }
  }
  return null;
}

/*
 * Holds the words and rows that describe a macro, without any markup. `macroSteps` resolves each
 * step's key through the hotbar to a skill and a "Fires" line, and `commonDelay` settles whether
 * one delay can speak for all steps. `macroInstruction` builds its sentence on that answer, and
 * cards can ask the same function, so that the sentence and the steps agree. The functions keep no
 * state and depend only on their arguments and the fixed limits.
 */
import type { HotbarKey, HotbarSlot } from "../../../../shared/builds/hotbar";
import { LIMITS } from "../../../../shared/builds/limits";
import type { Macro } from "../../../../shared/builds/macros";
import type { ClassRecord, ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { numberText } from "../../../../shared/words/numbers";
import { skillMap } from "../build-skills";

/**
 * Meant to be read with the steps, whose keys each stand for a whole slot and not for one skill.
 */
export const ADD_STEP_TIP =
  "To add a step, pick any skill in its slot: the Macro window lists each slot by its bottom-row skill.";

/** How the game's macros behave, and how that is known. */
export const MACRO_FACTS: readonly { readonly fact: string; readonly how: string }[] = [
  {
    fact: "The macro runs while its key is held, and your own presses override it",
    how: "Verified on Korea's servers, inferred for Global",
  },
  {
    fact: "The step order is not guaranteed: it keeps moving to the next step and retrying",
    how: "Verified on Korea's servers, inferred for Global",
  },
  {
    fact: "A mouse button as the macro key does nothing in VAEL1 control mode",
    how: "Verified on Korea's servers, inferred for Global",
  },
  {
    fact: "A step presses its key, and the key fires the first skill of its stack it can use",
    how: "The community's reading; NC has not said",
  },
  {
    fact: "One macro a skill preset",
    how: "Verified on Korea's servers (2026-07-15), inferred for Global",
  },
  {
    fact: "Switching presets stops a held macro",
    how: "The community's reading; NC has not said",
  },
  {
    fact: "A step's delay is the pause between tries, not your ping: start at 10 ms and raise only a step that fails",
    how: "NC's definition of the delay; the advice the community's",
  },
  {
    fact: "The right mouse button is the game's skill quick slot 2 (the heavy attack's)",
    how: "NC Taiwan's controller guide and the community's key names, inferred for Global",
  },
];

/** `place` counts from 0. */
export function macroName({ name }: Pick<Macro, "name">, place: number): string {
  // `||` makes an empty name fall back too: place 0 without a name gives "Macro 1".
  return name || `Macro ${place + 1}`;
}

/** What a key fires, its own skill first; null for an empty key. */
export function firesWords(
  slot: HotbarSlot | undefined,
  skills: ReadonlyMap<number, Pick<ClassSkillRecord, "name">>,
): string | null {
  // A key missing from the bar and a key with an empty stack are treated alike.
  if (!slot || slot.stack.length === 0) return null;
  // Keeps the order of the stack, since that is the order in which skills are tried. A skill that
  // the map lacks is still listed, so the line doesn't hide that the key holds something. A stack
  // of A with the condition "stunned" and then B reads "Fires: A (stunned) > B".
  const fired = slot.stack.map(({ skillId, condition }) => {
    const name = skills.get(skillId)?.name ?? "an unknown skill";
    return condition ? `${name} (${condition})` : name;
  });
  return `Fires: ${fired.join(" > ")}`;
}

export interface StepRow {
  /** Its place, from 1. */
  readonly n: number;
  readonly key: HotbarKey;
  readonly delayMs: number;
  /** The key's own skill, when it is one of the class's. */
  readonly skill: ClassSkillRecord | null;
  readonly fires: string | null;
}

/**
 * Gives one row for each step, in the macro's order, even when the key is missing from the bar:
 * that row has null for both `skill` and `fires`.
 */
export function macroSteps(
  { steps }: Pick<Macro, "steps">,
  hotbar: readonly HotbarSlot[],
  owner: Pick<ClassRecord, "skills">,
): StepRow[] {
  const skills = skillMap(owner);
  return steps.map(({ key, delayMs }, place) => {
    const slot = hotbar.find(slot => slot.key === key);
    // Only the head of the stack becomes the picture, while `fires` names the whole stack. For a
    // head from another class this is null, though `fires` still speaks of an unknown skill. An
    // absent id becomes 0, which is meant to find nothing.
    const skill = skills.get(slot?.stack[0]?.skillId ?? 0) ?? null;
    return { n: place + 1, key, delayMs, skill, fires: firesWords(slot, skills) };
  });
}

/** The delay that all steps share; null when they differ. */
export function commonDelay({ steps, delayMs }: Pick<Macro, "steps" | "delayMs">): number | null {
  // The steps' own delays count before the macro's: 10 and 10 give 10, 10 and 50 give null.
  const delays = new Set(steps.map(step => step.delayMs));
  // Without steps there is nothing to compare, so the macro's own delay is used and null keeps its
  // one meaning, that the delays differ.
  if (delays.size === 0) return delayMs;
  return delays.size === 1 ? ([...delays][0] as number) : null;
}

/** How to type a macro into the game. */
export function macroInstruction(macro: Pick<Macro, "steps" | "delayMs">): string {
  const { length } = macro.steps;
  const what = length === 1 ? "this step" : `these ${length} steps in this order`;
  const delayMs = commonDelay(macro);
  // Differing delays give null, which can't equal the limit, so "the lowest" is said only of a
  // shared delay.
  const lowest = delayMs === LIMITS.delayMin ? ", the lowest" : "";
  const delay =
    delayMs === null
      ? "each step's delay as listed"
      : `Step delay to ${numberText(delayMs)} ms${lowest}`;
  // Three steps that share a delay of 20 ms ask the player to add "these 3 steps in this order"
  // and set "Step delay to 20 ms", with ", the lowest" after it if that is the limit.
  return `Open the Macro window (the button at the top right of the Skill window), add ${what} and set ${delay}`;
}

export function presetWords({ preset }: Pick<Macro, "preset">): string | null {
  // Compares with null and not for truth, so any number, even 0, would be named.
  return preset === null ? null : `For skill preset ${preset}: the game keeps one macro a preset`;
}

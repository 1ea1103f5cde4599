import type { HotbarSlot } from "../../../../shared/builds/hotbar";
import { pickLoopWords } from "../../../../shared/builds/rules/words";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { suggestFor } from "./suggest";
import type { SuggestedSection, SuggestedSections, WorkingBuild } from "./working-build";

export interface Suggestion {
  readonly section: SuggestedSection;
  /** Nothing when the rules have nothing to offer. */
  readonly change: SuggestedSections | null;
  readonly words: string;
}

/** What the rules of the Classic builds make of the build's own skills; null for a class that they don't know. */
export function suggestSection(
  section: SuggestedSection,
  owner: Pick<ClassRecord, "key" | "name" | "skills">,
  build: WorkingBuild,
): Suggestion | null {
  const derived = suggestFor(owner, build.skills);
  if (!derived) return null;
  const { hotbar, priority, macros, notes } = derived;
  if (section === "hotbar") {
    const words = "Filled by the hotbar rules from this build's skills: edit it as you like";
    return { section, change: { hotbar }, words };
  }
  if (section === "priority") {
    const words = "Ordered by the levels this build sets: edit it as you like";
    return { section, change: { priority }, words };
  }
  if (notes.pickLoop) return { section, change: null, words: pickLoopWords(owner.name) };
  const [macro] = macros;
  if (!macro) {
    const words = "Put skills on the hotbar's stacks first: a macro presses their keys";
    return { section, change: null, words };
  }
  const isEmpty = (key: string) =>
    !build.hotbar.some(slot => slot.key === key && slot.stack.length > 0);
  if (macro.steps.some(({ key }) => isEmpty(key))) {
    const words =
      "The automatic stacks, 10 ms a step; the hotbar was filled too, since the steps press its keys";
    return { section, change: { macros, hotbar }, words };
  }
  const words = isSameBar(build.hotbar, hotbar)
    ? "The automatic stacks, 10 ms a step: edit it as you like"
    : "The automatic stacks, 10 ms a step. Its note goes with the suggested hotbar, and yours is another: suggest that too, or change the note";
  return { section, change: { macros }, words };
}

/** Whether the same skills stand at the same places. */
function isSameBar(a: readonly HotbarSlot[], b: readonly HotbarSlot[]): boolean {
  const places = (bar: readonly HotbarSlot[]) =>
    bar.map(({ key, stack }) => [key, ...stack.map(({ skillId }) => skillId)].join()).join(";");
  return places(a) === places(b);
}

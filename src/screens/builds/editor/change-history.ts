import type { SuggestedSection, WorkingBuild } from "./working-build";

/** A change that can be taken back, or made again. */
interface Step {
  /** The build on its other side. */
  readonly build: WorkingBuild;
  /** The sections that the build rules filled with it. */
  readonly suggested: readonly SuggestedSection[];
}

/** Both ways, the nearest step last. */
export interface ChangeHistory {
  readonly back: readonly Step[];
  readonly on: readonly Step[];
}

export const NO_HISTORY: ChangeHistory = { back: [], on: [] };
const MOST_STEPS = 200;

/** After a new change: what was taken back before it can't be made again. */
export function withStep({ back }: ChangeHistory, step: Step): ChangeHistory {
  return { back: [...back, step].slice(-MOST_STEPS), on: [] };
}

/** The nearest step's build, and the history from there on; null where no step lies that way. */
export function stepped(
  history: ChangeHistory,
  way: keyof ChangeHistory,
  now: WorkingBuild,
): { readonly build: WorkingBuild; readonly history: ChangeHistory } | null {
  const step = history[way].at(-1);
  if (!step) return null;
  const other = way === "back" ? "on" : "back";
  const passed = { ...step, build: now };
  return {
    build: step.build,
    history: {
      ...history,
      [way]: history[way].slice(0, -1),
      [other]: [...history[other], passed],
    },
  };
}

/** The last step in which the build rules filled a section. */
export function lastSuggested(
  { back }: ChangeHistory,
  section: SuggestedSection,
): Step | undefined {
  return back.findLast(({ suggested }) => suggested.includes(section));
}

/** Once the player has taken back what the rules put into a section with that step. */
export function withoutSuggested(
  { back, on }: ChangeHistory,
  step: Step,
  section: SuggestedSection,
): ChangeHistory {
  const taken = { ...step, suggested: step.suggested.filter(other => other !== section) };
  return { back: back.map(other => (other === step ? taken : other)), on };
}

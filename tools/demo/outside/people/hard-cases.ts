/** Characters that are hard to show, by name. All of them live on Halvenor in Europe. */
export const HARD_CASES = {
  /** Level 1: wears, knows and has opened nothing. */
  newcomer: "Greenhorn",
  /** Has all there is, numbers of six digits and the longest names. */
  everything: "Theodorabartholomea",
  /** Its stats never say what their points give. */
  alwaysPartial: "Halftold",
  /** Its stats are whole at every second ask. */
  partialOnce: "Twiceasked",
  /** For its fifth board there is a 404. */
  noFifthBoard: "Lockedgate",
  /** Its fifth board has no cells. */
  emptyFifthBoard: "Barefield",
  /** Searches still find it, but it has no page. */
  gone: "Longdeparted",
  /** Its portrait is missing. */
  faceless: "Maskedstranger",
} as const;

export type HardCase = keyof typeof HARD_CASES;

import { isOneOf } from "../untrusted";

/** The alert tones, in the order every list shows them. */
export const TONES = ["chime", "double", "triple", "rising", "pulse", "bell"] as const;

export type Tone = (typeof TONES)[number];

export function isTone(value: unknown): value is Tone {
  return isOneOf(TONES, value);
}

import type { Rotation } from "../types";

const LONGEST = 8;

/** The shortest cycle that the end of a list of skills repeats. */
export function detectRotation(skills: readonly number[]): Rotation | null {
  for (let length = 2; length <= LONGEST && length * 2 <= skills.length; length++) {
    // Skills that equal the one a cycle earlier, counted from the end.
    let same = 0;
    for (let at = skills.length - 1; at >= length && skills[at] === skills[at - length]; at--) {
      same++;
    }
    const repeats = 1 + Math.floor(same / length);
    if (repeats > 1) return { cycle: skills.slice(-length), repeats };
  }
  return null;
}

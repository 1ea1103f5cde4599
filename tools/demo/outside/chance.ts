import { chanceFrom } from "../../data/world/chance";

/** A text's own numbers from 0 to below 1: the same text always gets the same. */
export function chanceOf(text: string): () => number {
  return chanceFrom(hashOf(text));
}

export function hashOf(text: string): number {
  let hash = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193);
  return hash >>> 0;
}

export function pick<T>(choices: readonly T[], chance: () => number): T {
  return choices[Math.floor(chance() * choices.length)] as T;
}

/** So many different ones, in their own order. */
export function some<T>(choices: readonly T[], count: number, chance: () => number): T[] {
  const left = [...choices];
  while (left.length > count) left.splice(Math.floor(chance() * left.length), 1);
  return left;
}

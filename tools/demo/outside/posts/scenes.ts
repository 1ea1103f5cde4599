import { pick } from "../chance";

/** What a picture's file name says about it. */
export interface Scene {
  /** Number of the drawing that it is cut from. */
  readonly drawing: number;
  /** Tells one cut and tone from another. */
  readonly seed: number;
  readonly isSquare: boolean;
}

/** A picture for a post. Readers have to pass over the square ones and those that are gone. */
export function sceneFile(chance: () => number, kind: "wide" | "square" | "gone" = "wide"): string {
  const seed = Math.floor(chance() * 256);
  return `${kind}-${pick([1, 2, 3, 4, 5], chance)}-${seed.toString(16).padStart(2, "0")}.png`;
}

/** Null when there is no such picture. */
export function sceneOf(file: string): Scene | null {
  const [, kind, drawing, seed] = /^(wide|square)-([1-5])-([0-9a-f]{2})\.png$/.exec(file) ?? [];
  if (!kind || !seed) return null;
  return { drawing: Number(drawing), seed: Number.parseInt(seed, 16), isSquare: kind === "square" };
}

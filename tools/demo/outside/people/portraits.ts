import { PLAYABLE_CLASSES, type PlayableClass } from "../../../../shared/catalog/classes";
import { hashOf } from "../chance";
import type { Person } from "./people";

/** What a portrait's file name says about it. */
export interface Sitter {
  readonly playable: PlayableClass;
  /** Tells one Gladiator from another. */
  readonly seed: number;
}

/** The path of a character's portrait; beginners have none yet. */
export function portraitPath({ id, playable, level, hardCase }: Person): string | null {
  if (level < 15) return null;
  const seed = hardCase === "faceless" ? "missing" : hashOf(id).toString(16);
  return `/vael2/portraits/${playable.key}-${seed}.png`;
}

/** Null when there is no such picture. */
export function sitterOf(path: string): Sitter | null {
  const [, key, seed] = /^\/vael2\/portraits\/([a-z]+)-([0-9a-f]{1,8})\.png$/.exec(path) ?? [];
  const playable = PLAYABLE_CLASSES.find(it => it.key === key);
  return playable && seed ? { playable, seed: Number.parseInt(seed, 16) } : null;
}

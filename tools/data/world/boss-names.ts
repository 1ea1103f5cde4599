import { chanceFrom } from "./chance";
import type { Family } from "./families";
import { type Sounds, soundsOf } from "./words";

/** Names one boss after another, no name twice. */
export function bossNaming(): (family: Family) => string {
  const chance = chanceFrom(77);
  const pick = (words: readonly string[]) => words[Math.floor(chance() * words.length)] as string;
  const unused = new Map<Sounds, string[]>();

  return family => {
    const sounds = soundsOf(family.body);
    const names = unused.get(sounds) ?? shuffled(namesFrom(sounds), chance);
    unused.set(sounds, names);
    const name = names.pop();
    if (!name) throw new Error(`No name is left for a ${family.name}`);
    if (family.callings.length > 0 && chance() < 0.5) return `${pick(family.callings)} ${name}`;
    return chance() < 0.5
      ? `${pick(sounds.bynames)} ${name}`
      : `${name}, the ${pick(sounds.titles)}`;
  };
}

function namesFrom({ beginnings, endings }: Sounds): string[] {
  return beginnings.flatMap(beginning =>
    endings
      .filter(ending => ending[0] !== beginning.at(-1)?.toLowerCase())
      .map(ending => beginning + ending),
  );
}

function shuffled(names: string[], chance: () => number): string[] {
  for (let i = names.length - 1; i > 0; i--) {
    const j = Math.floor(chance() * (i + 1));
    [names[i], names[j]] = [names[j] as string, names[i] as string];
  }
  return names;
}

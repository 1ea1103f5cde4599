import { STACK_MAX } from "../hotbar";
import type { ClassTableRow } from "./class-table";

/** What the rules need of a skill's facts. */
export interface RuleFacts {
  readonly conditions: readonly string[];
  readonly kind: string;
  /** Held to charge. */
  readonly charge: boolean;
}

/** What is known of a class's skills. */
export interface SkillRules {
  readonly loop: ClassTableRow;
  readonly words: ReadonlyMap<number, RuleFacts>;
  /** By skill id, the damage of a cast in casts of the same player's filler. */
  readonly perCast: ReadonlyMap<number, number>;
}

/** Skills that stay together, the first one leading. */
type Group = readonly number[];

/** Skill ids from the bottom row up. */
interface Stacks {
  readonly main: readonly number[];
  readonly second: readonly number[];
  readonly third: readonly number[];
  readonly leftOff: readonly number[];
}

/**
 * Deals the skills that the macro fires to three stacks, evenly to the first two. Within a stack
 * those with a condition come first, since a press tries the bottom row first.
 *
 * @param bottom Skills that stand below all others of the main stack.
 * @param filler The skill on top of the main stack.
 */
export function stackUp(
  skills: readonly number[],
  bottom: readonly number[],
  filler: number | null,
  rules: SkillRules,
): Stacks {
  const top = filler === null ? [] : [filler];
  const main = { groups: [] as Group[], count: top.length, most: STACK_MAX - bottom.length };
  const second = { groups: [] as Group[], count: 0, most: STACK_MAX };
  const third = { groups: [] as Group[], count: 0, most: STACK_MAX };
  const leftOff: number[] = [];
  for (const group of groupsOf(skills, rules)) {
    const mainFirst = main.count < second.count || (main.count === second.count && filler === null);
    const stack = (mainFirst ? [main, second, third] : [second, main, third]).find(
      ({ count, most }) => count + group.length <= most,
    );
    if (stack) {
      stack.groups.push(group);
      stack.count += group.length;
    } else leftOff.push(...group);
  }

  const isConditional = ([leader = 0]: Group) => !!rules.words.get(leader)?.conditions.length;
  const rowsOf = ({ groups }: typeof main) => [
    ...groups.filter(isConditional).flat(),
    ...groups.filter(group => !isConditional(group)).flat(),
  ];
  return {
    main: [...bottom, ...rowsOf(main), ...top],
    second: rowsOf(second),
    third: rowsOf(third),
    leftOff,
  };
}

/** A skill and the one that makes it usable stay together; the harder hits come first. */
function groupsOf(skills: readonly number[], { loop, perCast }: SkillRules): Group[] {
  const single = new Set(skills);
  const pairs = skills.flatMap(consumer => {
    if (!single.has(consumer)) return [];
    const pair = loop.pairs.find(
      pair => pair.consumer === consumer && pair.enabler !== consumer && single.has(pair.enabler),
    );
    if (!pair) return [];
    single.delete(consumer);
    single.delete(pair.enabler);
    return [[consumer, pair.enabler]];
  });
  const place = new Map(skills.map((id, index) => [id, index]));
  return [...pairs, ...[...single].map(id => [id])].sort(([a = 0], [b = 0]) => {
    const [hitA, hitB] = [perCast.get(a), perCast.get(b)];
    if (hitA !== undefined && hitB !== undefined) return hitB - hitA;
    if (hitA !== undefined) return -1;
    if (hitB !== undefined) return 1;
    return (place.get(a) ?? 0) - (place.get(b) ?? 0);
  });
}

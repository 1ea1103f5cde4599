/*
 * Makes up the changes of a balance patch. The new numbers are the real ones from the skill
 * tables, and only the old ones are invented, so a post never contradicts the skill's own page.
 */
import { CLASS_LIST } from "../../../../shared/catalog/class-records";
import { type SkillNumbers, skillNumbersFor } from "../../../../shared/catalog/skill-numbers";
import { pick } from "../chance";

export interface Change {
  /** The class's display name. */
  readonly owner: string;
  readonly skill: string;
  readonly what: "cooldown" | "mp" | "range" | "damage";
  readonly before: number;
  /** As the skill tables have it. */
  readonly now: number;
}

/** What a patch does to some skills of some classes. */
export function balanceChanges(chance: () => number, classes: number): Change[] {
  const first = Math.floor(chance() * CLASS_LIST.length);
  return Array.from({ length: classes }, (_, i) => {
    // Five is no divisor of eight: no class comes twice.
    const { name: owner, skills } = CLASS_LIST[(first + i * 5) % CLASS_LIST.length] as Owner;
    // A cooldown above 0 also makes sure that changeOf has at least one change to pick from.
    const changeable = skills.filter(({ id, category }) => {
      return category !== "Passive" && (skillNumbersFor(id)?.cooldownS ?? 0) > 0;
    });
    const from = Math.floor(chance() * (changeable.length - 3));
    // One to three skills that stand next to each other in the class's list.
    return changeable.slice(from, from + 1 + Math.floor(chance() * 3)).map(({ id, name }) => {
      const numbers = skillNumbersFor(id) as SkillNumbers;
      return { owner, skill: name, ...changeOf(numbers, chance) };
    });
  }).flat();
}

type Owner = (typeof CLASS_LIST)[number];

function changeOf({ cooldownS, mp, rangeM, levels }: SkillNumbers, chance: () => number) {
  const isBetter = chance() < 0.6;
  // Works backwards from today's value. For a cost, better means that it was higher: a cooldown of
  // 30 s, changed by 4, was 34. For a gain it was lower: 160% damage was 150%.
  const change = (what: Change["what"], now: number, by: number, isCost: boolean) => ({
    what,
    before: Math.round(10 * (now + (isBetter === isCost ? by : -by))) / 10,
    now,
  });
  const changes = [
    cooldownS && change("cooldown", cooldownS, 1 + Math.floor(cooldownS / 10), true),
    mp && change("mp", mp, 10, true),
    rangeM && change("range", rangeM, 1, false),
    levels?.plusPct && change("damage", levels.plusPct, levels.plusPct / 16, false),
  ];
  // Numbers that a skill lacks, or has as 0, leave falsy entries, which mustn't be picked.
  return pick(
    changes.filter(it => !!it),
    chance,
  );
}

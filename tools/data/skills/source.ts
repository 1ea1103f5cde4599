import type { SkillCategory } from "../../../shared/catalog/class-records";
import { PLAYABLE_CLASSES, type PlayableClass } from "../../../shared/catalog/classes";
import { sectionOf, tableRows } from "../tables";
import { readText } from "../text-file";

/** A class skill as the table in `skills.md` describes it. */
export interface SourceSkill {
  readonly id: number;
  /** Its number within the class. */
  readonly number: number;
  readonly name: string;
  readonly category: SkillCategory;
  /** The character level at which it is learnt. */
  readonly level: number;
  readonly kind: string;
  readonly does: string;
  readonly condition: string | null;
  readonly charge: boolean;
  /** Whether it can be used while moving; null for a passive. */
  readonly moving: boolean | null;
  /** The id of the skill that opens it. */
  readonly openedBy: number | null;
  /** Everything below is null for a passive. */
  readonly cooldownS: number | null;
  readonly mp: number | null;
  readonly rangeM: number | null;
  readonly castS: number | null;
  /** Per cent of Attack; null for a skill that deals no damage. */
  readonly attackPct: number | null;
}

const GROUPS: Readonly<Record<string, { category: SkillCategory; levels: readonly number[] }>> = {
  Active: { category: "Active", levels: [1, 1, 1, 3, 4, 5, 7, 8, 10, 12, 14, 16] },
  Passive: { category: "Passive", levels: [1, 6, 9, 11, 13, 15, 17, 21, 23, 25] },
  Stigma: { category: "Dp", levels: Array(13).fill(22) },
};

/** The skills of each class, in the order of every skill list. */
export const CLASS_SKILLS: ReadonlyMap<PlayableClass, readonly SourceSkill[]> = readSkills(
  readText(new URL("./skills.md", import.meta.url)),
);

/** The id of a class's skill; both by their names. */
export function skillIdOf(className: string, name: string): number {
  const [, skills = []] = [...CLASS_SKILLS].find(([owner]) => owner.name === className) ?? [];
  const skill = skills.find(skill => skill.name === name);
  if (!skill) throw new Error(`${className} has no ${name}`);
  return skill.id;
}

function readSkills(text: string): Map<PlayableClass, SourceSkill[]> {
  return new Map(
    PLAYABLE_CLASSES.map(owner => [owner, skillsOf(owner, sectionOf(text, "##", owner.name))]),
  );
}

function skillsOf(owner: PlayableClass, section: string): SourceSkill[] {
  const rows = Object.entries(GROUPS).flatMap(([group, { category, levels }]) => {
    const table = tableRows(sectionOf(section, "###", group));
    if (table.length !== levels.length) {
      throw new Error(`${owner.name} needs ${levels.length} ${group} skills`);
    }
    return table.map((row, i) => ({ row, category, level: levels[i] as number }));
  });
  const idOf = (number: unknown) => (owner.skillPrefix * 100 + Number(number)) * 10_000;
  const openerIn = (marks: string) => {
    const name = /opened by ([^,]+)/.exec(marks)?.[1];
    if (!name) return null;
    const opener = rows.find(({ row }) => row.Name === name);
    if (!opener) throw new Error(`${owner.name} has no ${name}`);
    return idOf(opener.row["No."]);
  };
  return rows.map(({ row, category, level }) => {
    const marks = row.Marks ?? "";
    return {
      id: idOf(row["No."]),
      number: Number(row["No."]),
      name: row.Name ?? "",
      category,
      level,
      kind: row.Kind ?? "",
      does: row["What it does"] ?? "",
      condition: row.Condition || null,
      charge: marks.includes("charge"),
      moving: marks ? marks.includes("moving") : null,
      openedBy: openerIn(marks),
      cooldownS: numberIn(row.Cooldown),
      mp: numberIn(row.MP),
      rangeM: numberIn(row.Range),
      castS: numberIn(row.Cast),
      attackPct: numberIn(row.Damage),
    };
  });
}

function numberIn(cell: string | undefined): number | null {
  return cell ? Number(cell) : null;
}

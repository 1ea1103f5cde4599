import type { BuildSkill } from "../../../shared/builds/build";
import type { BuildView } from "../../../shared/builds/build-view";
import { categoryWord, type SkillWord } from "../../../shared/builds/skill-words";
import type { Board } from "../../../shared/catalog/board";
import type { ClassRecord, ClassSkillRecord } from "../../../shared/catalog/class-records";
import { remembered } from "../../../shared/remembered";

const SKILL_KINDS: readonly { readonly kind: SkillWord; readonly label: string }[] = [
  { kind: "Active", label: "Active" },
  { kind: "Passive", label: "Passive" },
  { kind: "Stigma", label: "Stigma skills" },
];

export interface SkillGroup {
  readonly kind: SkillWord;
  readonly label: string;
  readonly skills: readonly ClassSkillRecord[];
}

/** A skill of a build: the class's own record of it, and how the build takes it. */
export interface SetSkill {
  readonly skill: ClassSkillRecord;
  readonly kind: SkillWord;
  /** Null for a skill that the build names without taking it. */
  readonly set: BuildSkill | null;
}

/** The class's skills by kind, in the order in which they are learnt. Empty kinds are left out. */
export function skillsByKind({ skills }: Pick<ClassRecord, "skills">): SkillGroup[] {
  const levelOf = ({ needLevel }: ClassSkillRecord) => needLevel ?? Number.MAX_VALUE;
  return SKILL_KINDS.map(group => ({
    ...group,
    skills: skills
      .filter(({ category }) => categoryWord(category) === group.kind)
      .sort((a, b) => levelOf(a) - levelOf(b)),
  })).filter(group => group.skills.length > 0);
}

/** The class's skills by id. */
export const skillMap = remembered(
  ({ skills }: Pick<ClassRecord, "skills">): ReadonlyMap<number, ClassSkillRecord> =>
    new Map(skills.map(skill => [skill.id, skill])),
);

/** How a build takes its skills, by id; the first entry of an id counts. */
export function buildSkillMap({
  skills,
}: Pick<BuildView, "skills">): ReadonlyMap<number, BuildSkill> {
  return new Map(skills.toReversed().map(set => [set.id, set]));
}

/** A build's skills by kind, in the build's order. */
export function buildSkillsByKind(
  build: Pick<BuildView, "skills">,
  owner: Pick<ClassRecord, "skills">,
): Readonly<Record<SkillWord, readonly SetSkill[]>> {
  const ids = new Set(build.skills.map(({ id }) => id));
  const skills = setSkills([...ids], build, owner);
  const of = (wanted: SkillWord) => skills.filter(({ kind }) => kind === wanted);
  return { Active: of("Active"), Passive: of("Passive"), Stigma: of("Stigma") };
}

export interface PriorityRow {
  readonly id: "active" | "stigma" | "passive";
  readonly label: SkillWord;
  readonly skills: readonly SetSkill[];
}

/** The order of a build's skills; rows without any are left out. */
export function priorityRows(
  build: Pick<BuildView, "priority" | "skills">,
  owner: Pick<ClassRecord, "skills">,
): PriorityRow[] {
  const { active, stigma, passive } = build.priority;
  const rows: readonly PriorityRow[] = [
    { id: "active", label: "Active", skills: setSkills(active, build, owner) },
    { id: "stigma", label: "Stigma", skills: setSkills(stigma, build, owner) },
    { id: "passive", label: "Passive", skills: setSkills(passive, build, owner) },
  ];
  return rows.filter(({ skills }) => skills.length > 0);
}

export interface OpenBoard {
  readonly board: Board;
  /** The open nodes, by rising id. */
  readonly open: readonly number[];
}

/** Those of the boards that a build fills. */
export function buildBoards(
  { boards }: Pick<BuildView, "boards">,
  ofClass: readonly Board[],
): OpenBoard[] {
  return ofClass
    .map(board => {
      const ids = new Set(boards.find(({ boardId }) => boardId === board.id)?.nodeIds);
      const nodes = board.nodes.filter(({ id, kind }) => kind !== "start" && ids.has(id));
      return { board, open: nodes.map(({ id }) => id) };
    })
    .filter(({ open }) => open.length > 0);
}

function setSkills(
  ids: readonly number[],
  build: Pick<BuildView, "skills">,
  owner: Pick<ClassRecord, "skills">,
): SetSkill[] {
  const sets = buildSkillMap(build);
  return ids.flatMap(id => {
    const skill = skillMap(owner).get(id);
    return skill ? [{ skill, kind: categoryWord(skill.category), set: sets.get(id) ?? null }] : [];
  });
}

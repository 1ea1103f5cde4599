import {
  type BuildSkill,
  newOwnBuildId,
  type OwnBuild,
  type SkillPriority,
  type UnfinishedBuild,
} from "../../../../shared/builds/build";
import { hotbarFrom } from "../../../../shared/builds/hotbar";
import type { SkillWord } from "../../../../shared/builds/skill-words";
import type { ClassRecord } from "../../../../shared/catalog/class-records";

/** A build on the editor's table: it may hold what saving will clean or leave out. */
export type WorkingBuild = UnfinishedBuild;

/** What the build rules can fill. */
export type SuggestedSection = "hotbar" | "priority" | "macros";
export type SuggestedSections = Partial<Pick<WorkingBuild, SuggestedSection>>;

/** Takes every change as the fields that it replaces, or what makes them of the build as it is then. */
export type ChangeBuild = (
  change: Partial<WorkingBuild> | ((edited: WorkingBuild) => Partial<WorkingBuild>),
) => void;

export function changedBuild(
  build: WorkingBuild,
  change: Parameters<ChangeBuild>[0],
): WorkingBuild {
  return { ...build, ...(typeof change === "function" ? change(build) : change) };
}

/** The kinds of skills in the editor's order, each with its list of the priority. */
export const EDITOR_GROUPS: readonly {
  readonly kind: SkillWord;
  readonly list: keyof SkillPriority;
}[] = [
  { kind: "Active", list: "active" },
  { kind: "Stigma", list: "stigma" },
  { kind: "Passive", list: "passive" },
];

/** Takes all skills but the stigmas: of those there are more than fit. */
export function newWorkingBuild(
  { key, skills }: Pick<ClassRecord, "key" | "skills">,
  id = newOwnBuildId(),
): WorkingBuild {
  return {
    id,
    updatedAt: "",
    classKey: key,
    name: "",
    note: "",
    skills: skills.filter(({ category }) => category !== "Dp").map(({ id }) => newlyTaken(id)),
    hotbar: hotbarFrom([], null),
    priority: { active: [], stigma: [], passive: [] },
    macros: [],
    boards: [],
    items: [],
  };
}

export function workingBuildOf(own: OwnBuild): WorkingBuild {
  const { id, updatedAt, createdAt: _createdAt, from: _from, ...fields } = own;
  return { id, updatedAt, ...fields };
}

/** Takes a skill, if the build doesn't yet. */
export function withSkill(skills: readonly BuildSkill[], id: number): readonly BuildSkill[] {
  return skills.some(skill => skill.id === id) ? skills : [...skills, newlyTaken(id)];
}

function newlyTaken(id: number): BuildSkill {
  return { id, level: 1, specs: 0 };
}

import type { SkillPriority } from "../../../../shared/builds/build";
import { placeAmong, placeOf, removeFromStack, returnToStack } from "../hotbar/places";
import { EDITOR_GROUPS, newlyTaken, type WorkingBuild } from "./working-build";

/** Leaves a skill out, wherever it stands. */
export function withoutSkill(build: WorkingBuild, skillId: number): WorkingBuild {
  const place = placeOf(build.hotbar, skillId);
  return {
    ...build,
    skills: build.skills.filter(({ id }) => id !== skillId),
    hotbar: place ? removeFromStack(build.hotbar, place) : build.hotbar,
    priority: ordered(build.priority, ids => ids.filter(id => id !== skillId)),
  };
}

/** Takes a skill as the whole build has it, or else newly. */
export function withSkill(
  build: WorkingBuild,
  whole: WorkingBuild | null,
  skillId: number,
): WorkingBuild {
  if (build.skills.some(({ id }) => id === skillId)) return build;
  const skill = whole?.skills.find(({ id }) => id === skillId) ?? newlyTaken(skillId);
  const place = whole && placeOf(whole.hotbar, skillId);
  const slot = whole?.hotbar.find(({ key }) => key === place?.key);
  return {
    ...build,
    skills: [...build.skills, skill],
    hotbar: slot ? returnToStack(build.hotbar, slot, skillId) : build.hotbar,
    priority: ordered(build.priority, (ids, list) => {
      const old = whole?.priority[list] ?? [];
      if (!old.includes(skillId) || ids.includes(skillId)) return ids;
      return ids.toSpliced(placeAmong(ids, old, skillId), 0, skillId);
    }),
  };
}

/** The build with all skills that were left out before. */
export function wholeBuild(build: WorkingBuild, before: WorkingBuild | null): WorkingBuild {
  const skills = before?.skills ?? [];
  return skills.reduce((whole, { id }) => withSkill(whole, before, id), build);
}

function ordered(
  priority: SkillPriority,
  change: (ids: readonly number[], list: keyof SkillPriority) => readonly number[],
): SkillPriority {
  const lists = EDITOR_GROUPS.map(({ list }) => [list, change(priority[list], list)]);
  return Object.fromEntries(lists) as SkillPriority;
}

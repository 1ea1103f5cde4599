/*
 * Works out which of its class's skills a character has learnt, how far, and which are equipped.
 * Skills not learnt stay in the list at level 0; only the newcomer, or a class without a record,
 * gets an empty list.
 */
import { CLASS_LIST, type ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { LEVEL } from "../../../recording/players";
import { chanceOf } from "../chance";
import type { Person } from "./people";

const MOST_LEVELS = 20;
const STIGMA_PLACES = 6;

export interface KnownSkill extends ClassSkillRecord {
  /** 0 while it is not learnt. */
  readonly skillLevel: number;
  readonly equipped: boolean;
}

/** All skills of the class, as far as the character has come with them. */
export function skillsOf({ playable, level, id, hardCase }: Person): KnownSkill[] {
  if (hardCase === "newcomer") return [];
  const chance = chanceOf(`skills ${id}`);
  // Grows with the character: at half of LEVEL the most is 10.
  const most = hardCase === "everything" ? MOST_LEVELS : Math.ceil((MOST_LEVELS * level) / LEVEL);
  let stigmas = 0;
  const skills = CLASS_LIST.find(({ key }) => key === playable.key)?.skills ?? [];
  return skills.map(skill => {
    const isStigma = skill.category === "Dp";
    const isLearnt =
      (skill.needLevel ?? 1) <= level && (hardCase === "everything" || !isStigma || chance() < 0.7);
    const skillLevel = hardCase === "everything" ? most : Math.ceil(most * (0.3 + 0.7 * chance()));
    // The count goes up only for stigmas that are learnt, so the first six of those are equipped
    // and a seventh is known but not worn.
    const equipped = isLearnt && (!isStigma || ++stigmas <= STIGMA_PLACES);
    return { ...skill, skillLevel: isLearnt ? skillLevel : 0, equipped };
  });
}

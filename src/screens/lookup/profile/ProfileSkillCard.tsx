import type { ReactNode } from "react";
import type { Skill } from "../../../../shared/lookup/types";
import { CardHead } from "../../../controls/CardHead";
import { LaterSkillFacts } from "../../../skill-card/LaterSkillFacts";
import { isLearnt, type SkillKind, skillStatusLines } from "./skill-status";

interface ProfileSkillCardProps {
  readonly skill: Skill;
  readonly kind: SkillKind;
  readonly picture: ReactNode;
}

/** The hover card of a character's skill. */
export function ProfileSkillCard({ skill, kind, picture }: ProfileSkillCardProps) {
  return (
    <>
      <CardHead pic={picture} name={skill.name} about={kind} />
      <p className="lu-skill-status" data-learnt={isLearnt(skill)}>
        {skillStatusLines(skill, kind).join(" · ")}
      </p>
      <LaterSkillFacts id={skill.id} level={isLearnt(skill) ? skill.level : null} />
    </>
  );
}

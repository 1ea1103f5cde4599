import type { ReactNode } from "react";
import type { Skill } from "../../../../shared/lookup/types";
import { CardHead } from "../../../controls/CardHead";
import { loadOnce, useLoaded } from "../../../load-once";
import { isLearnt, type SkillKind, skillStatusLines } from "./skill-status";

/** The tables behind it are large, and this tab is the first that the program shows. */
const SKILL_FACTS = loadOnce(async () => await import("../../../skill-card/SkillFacts"));

interface ProfileSkillCardProps {
  readonly skill: Skill;
  readonly kind: SkillKind;
  readonly picture: ReactNode;
}

/** The hover card of a character's skill. */
export function ProfileSkillCard({ skill, kind, picture }: ProfileSkillCardProps) {
  const facts = useLoaded(SKILL_FACTS);
  return (
    <>
      <CardHead pic={picture} name={skill.name} about={kind} />
      <p className="lu-skill-status" data-learnt={isLearnt(skill)}>
        {skillStatusLines(skill, kind).join(" · ")}
      </p>
      {facts && facts !== "failed" && (
        <facts.SkillFacts id={skill.id} level={isLearnt(skill) ? skill.level : null} />
      )}
    </>
  );
}

import type { ReactNode } from "react";
import type { Skill } from "../../../../shared/lookup/types";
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
      <div className="hv-head">
        {picture}
        <div>
          <b className="hv-name">{skill.name}</b>
          <span className="hv-about">{kind}</span>
        </div>
      </div>
      <p className="lu-skill-status" data-learnt={isLearnt(skill)}>
        {skillStatusLines(skill, kind).join(" · ")}
      </p>
      {facts && facts !== "failed" && (
        <facts.SkillFacts id={skill.id} level={isLearnt(skill) ? skill.level : null} />
      )}
    </>
  );
}

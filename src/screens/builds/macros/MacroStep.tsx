import "./MacroStep.css";
import type { ReactNode } from "react";
import type { BuildSkill } from "../../../../shared/builds/build";
import type { ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { HoverCard } from "../../../controls/HoverCard";
import { SkillIcon } from "../../../skill-card/SkillIcon";
import { BuildSkillCard } from "../BuildSkillCard";

interface MacroStepProps {
  readonly n: number | string;
  /** Null for a key without a skill of the class. */
  readonly skill: ClassSkillRecord | null;
  readonly taken: ReadonlyMap<number, BuildSkill>;
  /** What the skill's card tells of the step. */
  readonly lines: readonly (string | null)[];
  /** Of the skill's picture, in pixels. */
  readonly size: number;
  readonly title: string;
  readonly about: string | null;
  /** Stand behind the words: the key, and what can be done with the step. */
  readonly children: ReactNode;
}

/** One step of a macro, to be read or changed. */
export function MacroStep(props: MacroStepProps) {
  const { n, skill, taken, lines, size, title, about, children } = props;
  return (
    <li className="macro-step">
      <span className="macro-step-n">{n}</span>
      {skill ? (
        <HoverCard
          tabIndex={0}
          role="img"
          aria-label={skill.name}
          card={() => (
            <BuildSkillCard skill={skill} taken={taken.get(skill.id) ?? null} lines={lines} />
          )}
        >
          <SkillIcon id={skill.id} size={size} />
        </HoverCard>
      ) : (
        <span className="macro-no-skill" style={{ width: size, height: size }} />
      )}
      <span className="macro-step-words">
        <b>{title}</b>
        {about && <small>{about}</small>}
      </span>
      {children}
    </li>
  );
}

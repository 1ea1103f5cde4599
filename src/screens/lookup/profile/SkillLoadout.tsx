import { Fragment } from "react";
import type { Character, Skill } from "../../../../shared/lookup/types";
import { toPictureScheme } from "../../../../shared/pictures";
import { HoverCard } from "../../../controls/HoverCard";
import { oneStop } from "../../../controls/one-stop";
import { SkillIconPicture } from "../../../skill-card/SkillIconPicture";
import { ProfileSection } from "./ProfileSection";
import { ProfileSkillCard } from "./ProfileSkillCard";
import { SiteList } from "./SiteList";
import { isLearnt, type SkillKind } from "./skill-status";
import "./skills.css";

interface SkillLoadoutProps {
  readonly skills: Character["skills"];
  /** Whose skills they are. */
  readonly className: string | null;
}

export function SkillLoadout({ skills, className }: SkillLoadoutProps) {
  const groups = GROUPS.filter(([group]) => skills[group].length > 0);
  if (groups.length === 0) return null;
  return (
    <ProfileSection title="Skill loadout">
      {groups.map(([group, label, kind]) => (
        <section
          key={group}
          aria-label={label}
          className="lu-skill-group"
          data-kind={kind.toLowerCase()}
        >
          <h3 className="heading-s">{label}</h3>
          <SiteList ref={oneStop} className="lu-skills" of={skills[group]}>
            {skill => <SkillTile skill={skill} kind={kind} className={className} />}
          </SiteList>
        </section>
      ))}
    </ProfileSection>
  );
}

const GROUPS: readonly (readonly [
  group: keyof Character["skills"],
  label: string,
  kind: SkillKind,
])[] = [
  ["active", "Active", "Active"],
  ["passive", "Passive", "Passive"],
  ["stigma", "Stigma skills", "Stigma"],
];

interface SkillTileProps {
  readonly skill: Skill;
  readonly kind: SkillKind;
  readonly className: string | null;
}

function SkillTile({ skill, kind, className }: SkillTileProps) {
  const picture = (size: number) => (
    <SkillIconPicture
      src={skill.icon && toPictureScheme(skill.icon)}
      name={skill.name}
      cls={className}
      size={size}
    />
  );
  return (
    <HoverCard
      className="lu-skill"
      data-stop
      tabIndex={0}
      data-learnt={isLearnt(skill)}
      card={() => <ProfileSkillCard skill={skill} kind={kind} picture={picture(48)} />}
    >
      <span className="lu-skill-picture">
        {picture(40)}
        {isLearnt(skill) && <span className="lu-skill-level">{skill.level}</span>}
      </span>
      <SkillWords name={skill.name} />
    </HoverCard>
  );
}

/** Each word by itself: a narrow tile breaks the name between words, never at a hyphen. */
function SkillWords({ name }: { name: string }) {
  return (
    <span className="lu-skill-name">
      {name.split(/\s+/).map((word, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a name may hold a word twice.
        <Fragment key={place}>
          {place > 0 && " "}
          <span>{word}</span>
        </Fragment>
      ))}
    </span>
  );
}

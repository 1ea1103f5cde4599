import "./SkillTile.css";
import { Fragment, type HTMLAttributes } from "react";
import type { BuildSkill } from "../../../../shared/builds/build";
import { specsOf } from "../../../../shared/builds/skill-words";
import type { ClassSkillRecord } from "../../../../shared/catalog/class-records";
import { HoverCard } from "../../../controls/HoverCard";
import { SkillIcon } from "../../../skill-card/SkillIcon";
import { BuildSkillCard } from "../BuildSkillCard";

/** The attributes make the tile a stop of the keyboard. */
interface SkillTileProps extends HTMLAttributes<HTMLSpanElement> {
  readonly skill: ClassSkillRecord;
  /** Stands on the picture: a level. */
  readonly badge?: number | null;
  /** How a build takes the skill; its specialisations show as marks. */
  readonly taken?: BuildSkill | null;
  /** What else its card tells. */
  readonly lines?: readonly (string | null)[];
  /** The picture alone. */
  readonly isBare?: boolean;
  /** In pixels. */
  readonly size?: number;
}

/** A skill with its card. */
export function SkillTile({
  skill,
  badge = null,
  taken = null,
  lines,
  isBare = false,
  size = 48,
  ...stop
}: SkillTileProps) {
  const specs = isBare ? 0 : specsOf(taken?.specs ?? 0);
  return (
    <HoverCard
      className="bl-skill"
      data-passive={skill.category === "Passive"}
      role="img"
      aria-label={badge === null || isBare ? skill.name : `${skill.name}, level ${badge}`}
      card={() => <BuildSkillCard skill={skill} taken={taken} lines={lines} />}
      {...stop}
    >
      <span className="bl-skill-face">
        <SkillIcon id={skill.id} size={size} />
        {specs > 0 && <SpecMarks specs={specs} />}
        {badge !== null && <span className="bl-skill-level">{badge}</span>}
      </span>
      {!isBare && <SkillName name={skill.name} />}
    </HoverCard>
  );
}

function SpecMarks({ specs }: { readonly specs: number }) {
  return (
    <span className="bl-specs">
      {[1, 2, 3].slice(0, specs).map(n => (
        <i key={n} />
      ))}
    </span>
  );
}

/** A long name breaks between its words alone, not at a hyphen. */
function SkillName({ name }: { readonly name: string }) {
  return (
    <span className="bl-skill-name">
      {name.split(" ").map((word, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a name's words never change places.
        <Fragment key={place}>
          {" "}
          <span>{word}</span>
        </Fragment>
      ))}
    </span>
  );
}

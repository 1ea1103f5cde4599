import { castName, skillFamilyId } from "../../../../shared/catalog/skills";
import type { PlayerRow } from "../../../../shared/meter/types";
import { CardHead } from "../../../controls/CardHead";
import { HoverCard } from "../../../controls/HoverCard";
import { oneStop } from "../../../controls/one-stop";
import { LaterSkillFacts } from "../../../skill-card/LaterSkillFacts";
import { SkillIcon } from "../../../skill-card/SkillIcon";
import "./LastCasts.css";

const SHOWN_CASTS = 20;

interface LastCastsProps {
  readonly player: Pick<PlayerRow, "casts" | "skills">;
}

/** What a player used last, the newest at the end. */
export function LastCasts({ player }: LastCastsProps) {
  const casts = player.casts.slice(-SHOWN_CASTS);
  if (casts.length === 0) return null;
  return (
    <div className="mt-last-casts">
      <h4>Last casts</h4>
      <ol ref={oneStop}>
        {casts.map(({ skill, at }, i) => {
          const name = castName(skill, player.skills);
          const age = casts.length > 1 ? i / (casts.length - 1) : 1;
          const isNewest = i === casts.length - 1;
          // Two casts of one moment are told apart by their order.
          const before = casts.slice(0, i).filter(cast => cast.at === at).length;
          return (
            <li
              key={`${at} ${before}`}
              style={{ opacity: (0.5 + 0.5 * age).toFixed(2) }}
              aria-current={isNewest || undefined}
            >
              <HoverCard
                card={() => <CastCard skill={skill} name={name} />}
                tabIndex={0}
                data-stop
                data-first={isNewest || undefined}
              >
                <SkillIcon id={skill} name={name} size={20} title={name} />
              </HoverCard>
            </li>
          );
        })}
      </ol>
    </div>
  );
}

interface CastCardProps {
  readonly skill: number;
  readonly name: string;
}

function CastCard({ skill, name }: CastCardProps) {
  return (
    <>
      <CardHead pic={<SkillIcon id={skill} name={name} size={40} />} name={name} />
      <LaterSkillFacts id={skillFamilyId(skill)} />
    </>
  );
}

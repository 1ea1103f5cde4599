import type { PlayerRow } from "../../../../shared/meter/types";
import { counted } from "../../../../shared/words/numbers";
import { Portrait } from "../../../character/Portrait";
import { CardHead } from "../../../controls/CardHead";
import { DOT } from "../../../meter/fight-words";
import { formatInt, percentOf } from "../../../meter/numbers";
import { isYou } from "../../../meter/own-facts";
import { type PlayerMatch, rowStats } from "../../../meter/row-stats";
import { StatLineList } from "../../../meter/StatLineList";
import { playerStatLines } from "../../../meter/stat-lines";
import { mergeSkillRows } from "../skills/merged-skills";
import { SkillLabel } from "../skills/SkillLabel";
import "./PlayerCard.css";

/** The other skills stand in the player's skill table. */
const PLAYER_CARD_SKILLS = 6;

interface PlayerCardProps {
  readonly row: PlayerRow;
  readonly match: PlayerMatch;
  readonly cls: string | null;
  /** The name as it may be shown. */
  readonly name: string;
  /** For how long, in words. */
  readonly unseen: string | null;
}

/** The hover card of a player's row. */
export function PlayerCard({ row, match, cls, name, unseen }: PlayerCardProps) {
  const portrait = match?.row.portrait;
  const facts = [
    isYou(row) && "You",
    counted(row.hits, "hit"),
    row.deaths > 0 && counted(row.deaths, "death"),
    row.summons > 0 && counted(row.summons, "summon"),
    unseen && `not seen for ${unseen}`,
  ];
  return (
    <>
      <CardHead
        pic={portrait && <Portrait src={portrait} name={name} size={44} />}
        name={name}
        about={facts.filter(Boolean).join(DOT)}
      />
      <StatLineList lines={playerStatLines(rowStats(row, match), cls)} />
      <TopSkills player={row} />
    </>
  );
}

function TopSkills({ player }: { player: PlayerRow }) {
  const skills = mergeSkillRows(player.skills);
  const more = skills.length - PLAYER_CARD_SKILLS;
  if (skills.length === 0) return <p>No skills counted yet.</p>;
  return (
    <>
      <table className="mt-top-skills">
        <thead>
          <tr>
            <th>Skill</th>
            <th>Hits</th>
            <th>Damage</th>
            <th>Share</th>
          </tr>
        </thead>
        <tbody>
          {skills.slice(0, PLAYER_CARD_SKILLS).map(row => (
            <tr key={row.skill}>
              <td>
                <SkillLabel row={row} />
              </td>
              <td>{formatInt(row.hits)}</td>
              <td>{formatInt(row.damage)}</td>
              <td>{percentOf(row.damage, player.damage)}</td>
            </tr>
          ))}
        </tbody>
      </table>
      {more > 0 && (
        <p className="hv-note mt-top-skills-more">
          {more} more · the arrow at the row's end shows every skill
        </p>
      )}
    </>
  );
}

/*
 * Draws the Legion levels as a plain HTML table, one row per level, with a hover card on the level
 * number that adds the member and officer numbers. Row and card read the same record, so the card
 * needs no lookup of its own. Of the two EXP figures, exp is the total and expLevel the part of
 * that one level; either may be null.
 */
import { cardSource } from "../../../../shared/database/words/source-note";
import { joined } from "../../../../shared/database/words/words";
import type { LegionLevel } from "../../../../shared/database/world/legion";
import { numberText } from "../../../../shared/words/numbers";
import { CardHead } from "../../../controls/CardHead";
import { HoverCard } from "../../../controls/HoverCard";
import { oneStop } from "../../../controls/one-stop";
import { CardHint, CardList, FactRows } from "../../../database/CardParts";
import { CardBadge } from "./CardBadge";

/**
 * Only null becomes a dash. An amount of 0 goes through numberText, which a plain truthiness test
 * would prevent.
 */
const expText = (exp: number | null) => (exp === null ? "—" : numberText(exp));

export function LegionLevels({ levels }: { readonly levels: readonly LegionLevel[] }) {
  return (
    <table className="table db-legion-levels" aria-label="Legion levels">
      <thead>
        <tr>
          <th>Level</th>
          <th>EXP in all</th>
          <th>This level</th>
          <th className="words">Every member gets</th>
        </tr>
      </thead>
      <tbody ref={oneStop}>
        {levels.map(row => (
          <tr key={row.level}>
            <td>
              <HoverCard data-stop="" card={() => <LevelCard row={row} />}>
                <b>{row.level}</b>
              </HoverCard>
            </td>
            <td>{expText(row.exp)}</td>
            <td>{expText(row.expLevel)}</td>
            <td className="words">{joined(...row.perks)}</td>
          </tr>
        ))}
      </tbody>
    </table>
  );
}

/**
 * Missing EXP is not shown as a dash here: about becomes null and the value of "This level alone"
 * becomes false. The comparison with null matters, because a bare expLevel && would hand on the
 * number 0 itself.
 */
function LevelCard({ row }: { readonly row: LegionLevel }) {
  const { level, exp, expLevel, members, officers, perks } = row;
  return (
    <>
      <CardHead
        pic={<CardBadge>{level}</CardBadge>}
        name={`Legion level ${level}`}
        about={exp === null ? null : `${numberText(exp)} Legion EXP in all`}
      />
      <FactRows
        rows={[
          ["This level alone", expLevel !== null && `${numberText(expLevel)} EXP`],
          ["Members", members],
          ["Officers", officers],
        ]}
      />
      <CardList title="Every member gets" lines={perks} />
      <CardHint>{cardSource("As the community reads the Global client")}</CardHint>
    </>
  );
}

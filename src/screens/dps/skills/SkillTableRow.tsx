import { HoverCard } from "../../../controls/HoverCard";
import { formatInt, NO_NUMBER, type NumberForm, percentOf } from "../../../meter/numbers";
import { MeterSkillCard, type SkillOwner } from "./MeterSkillCard";
import type { MergedSkillRow } from "./merged-skills";
import { SkillLabel } from "./SkillLabel";
import { averageHit, type HitKind } from "./skill-sort";

interface SkillTableRowProps {
  readonly row: MergedSkillRow;
  readonly owner: SkillOwner;
  /** How the columns write their numbers. */
  readonly sum: NumberForm;
  readonly hit: NumberForm;
}

export function SkillTableRow({ row, owner, sum, hit }: SkillTableRowProps) {
  const { hits, damage, ticks, minHit, maxHit, bySummon } = row;
  const orNone = (number: number | null) => (number === null ? NO_NUMBER : hit(number));
  return (
    <tr data-ticks={ticks > 0 || undefined}>
      <td>
        <HoverCard card={() => <MeterSkillCard row={row} owner={owner} />} tabIndex={0} data-stop>
          <SkillLabel row={row} tag={bySummon && "summon"} />
        </HoverCard>
      </td>
      <td>{formatInt(hits)}</td>
      <td>
        {sum(damage)}
        {ticks > 0 && <span className="mt-skill-ticks">of which ticks {sum(ticks)}</span>}
      </td>
      <td>{orNone(minHit)}</td>
      <td>{orNone(averageHit(row))}</td>
      <td>{orNone(maxHit)}</td>
      {RATES.map(kind => (
        <td key={kind}>{percentOf(row[kind], hits)}</td>
      ))}
    </tr>
  );
}

/** In the order of the columns. */
const RATES: readonly HitKind[] = ["crit", "back", "front", "perfect", "multi", "block"];

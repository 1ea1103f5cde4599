import { HoverCard } from "../../../controls/HoverCard";
import { formatInt, NO_NUMBER, percentOf } from "../../../meter/numbers";
import { MeterSkillCard, type SkillOwner } from "./MeterSkillCard";
import type { MergedSkillRow } from "./merged-skills";
import { SkillLabel } from "./SkillLabel";
import { averageHit, type HitKind } from "./skill-sort";

interface SkillTableRowProps {
  readonly row: MergedSkillRow;
  readonly owner: SkillOwner;
}

export function SkillTableRow({ row, owner }: SkillTableRowProps) {
  const { hits, damage, ticks, minHit, maxHit, bySummon } = row;
  return (
    <tr data-ticks={ticks > 0 || undefined}>
      <td>
        <HoverCard card={() => <MeterSkillCard row={row} owner={owner} />} tabIndex={0} data-stop>
          <SkillLabel row={row} tag={bySummon && "summon"} />
        </HoverCard>
      </td>
      <td>{formatInt(hits)}</td>
      <td>
        {formatInt(damage)}
        {ticks > 0 && <span className="mt-skill-ticks">of which ticks {formatInt(ticks)}</span>}
      </td>
      <td>{hitWords(minHit)}</td>
      <td>{hitWords(averageHit(row))}</td>
      <td>{hitWords(maxHit)}</td>
      {RATES.map(kind => (
        <td key={kind}>{percentOf(row[kind], hits)}</td>
      ))}
    </tr>
  );
}

function hitWords(hit: number | null): string {
  return hit === null ? NO_NUMBER : formatInt(hit);
}

/** In the order of the columns. */
const RATES: readonly HitKind[] = ["crit", "back", "front", "perfect", "multi", "block"];

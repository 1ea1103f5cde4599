import { skillClassWords, skillFamilyId, skillRowName } from "../../../../shared/catalog/skills";
import { CardHead } from "../../../controls/CardHead";
import { DOT } from "../../../meter/fight-words";
import { formatInt, percentOf } from "../../../meter/numbers";
import { LaterSkillFacts } from "../../../skill-card/LaterSkillFacts";
import { SkillIcon } from "../../../skill-card/SkillIcon";
import { type MergedSkillRow, summonShareWords } from "./merged-skills";
import { averageHit, type HitKind } from "./skill-sort";

interface MeterSkillCardProps {
  readonly row: MergedSkillRow;
  readonly owner: SkillOwner;
}

export interface SkillOwner {
  /** The player's name as it may be shown. */
  readonly name: string;
  readonly damage: number;
}

/** The hover card of a skill that a player used. */
export function MeterSkillCard({ row, owner }: MeterSkillCardProps) {
  const { skill, name, bySummon, hits } = row;
  const about = [skillClassWords(skill), bySummon && "by a summon"].filter(Boolean).join(DOT);
  const part =
    owner.damage > 0 ? ` (${percentOf(row.damage, owner.damage)} of ${owner.name}'s)` : "";
  const average = averageHit(row);
  const facts: (readonly [label: string, value: string | null])[] = [
    ["Hits", formatInt(hits)],
    ["Damage", formatInt(row.damage) + part],
    ["Of which ticks", row.ticks > 0 ? formatInt(row.ticks) : null],
    ["Through a summon", summonShareWords(row)],
    ["A hit on average", average === null ? null : formatInt(average)],
    ...HIT_KINDS.map(
      ([kind, label]) => [label, row[kind] > 0 ? rateWords(row[kind], hits) : null] as const,
    ),
  ];
  return (
    <>
      <CardHead
        pic={<SkillIcon id={skill} name={name} size={48} />}
        name={skillRowName(row)}
        about={about || "Seen in combat"}
      />
      <dl className="facts">
        {facts.map(
          ([label, value]) =>
            value && [<dt key={label}>{label}</dt>, <dd key={`${label} value`}>{value}</dd>],
        )}
      </dl>
      <LaterSkillFacts id={skillFamilyId(skill)} />
    </>
  );
}

const HIT_KINDS: readonly (readonly [kind: HitKind, label: string])[] = [
  ["crit", "Critical hits"],
  ["back", "From behind the target"],
  ["front", "Facing the target"],
  ["perfect", "Perfect hits"],
  ["multi", "Struck several times"],
  ["block", "Blocked by the target"],
];

function rateWords(count: number, hits: number): string {
  return `${formatInt(count)} of ${formatInt(hits)}${DOT}${percentOf(count, hits)}`;
}

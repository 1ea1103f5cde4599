import { memo, useEffect, useState } from "react";
import type { PlayerRow } from "../../../../shared/meter/types";
import { oneStop } from "../../../controls/one-stop";
import { SKILL_FACTS } from "../../../skill-card/LaterSkillFacts";
import { HeadTipCard } from "../HeadTipCard";
import { useFrameLater } from "../use-frame-later";
import { LastCasts } from "./LastCasts";
import { mergeSkillRows } from "./merged-skills";
import { SkillTableRow } from "./SkillTableRow";
import { SortableHead } from "./SortableHead";
import { BY_DAMAGE, type SkillColumn, type SkillSort, sortPressed, sortSkills } from "./skill-sort";
import { useSidewaysScroll } from "./use-sideways-scroll";
import "./SkillTable.css";

const FACTS_AFTER_MS = 200;

interface SkillTableProps {
  readonly player: PlayerRow;
  /** The player's name as it may be shown. */
  readonly owner: string;
}

/** A player's skills under his opened row. */
export function SkillTable({ player, owner }: SkillTableProps) {
  const [sort, setSort] = useState(BY_DAMAGE);
  const scroll = useSidewaysScroll();
  // The hover cards of the skills will want them, but not before the table stands there.
  useEffect(() => {
    const later = setTimeout(() => void SKILL_FACTS.load(), FACTS_AFTER_MS);
    return () => clearTimeout(later);
  }, []);
  // The pressed head shows first.
  const listedSort = useFrameLater(sort);
  return (
    <div className="mt-skills">
      {player.skills.length === 0 ? (
        <p className="mt-skills-foot">No skills counted yet.</p>
      ) : (
        <>
          <div className="mt-skills-scroll" {...scroll}>
            <table className="table" aria-label={`Skills of ${owner}`}>
              <thead>
                <tr ref={oneStop}>
                  {COLUMNS.map(({ key, head, tip }) => (
                    <SortableHead
                      key={key}
                      label={head}
                      sorted={sort.column === key ? sort.direction : null}
                      onSort={() => setSort(sortPressed(sort, key))}
                      card={tip ? () => <HeadTipCard word={head} tip={tip} /> : undefined}
                    />
                  ))}
                </tr>
              </thead>
              <tbody ref={oneStop}>
                <SkillRows player={player} owner={owner} sort={listedSort} />
              </tbody>
            </table>
          </div>
          <p className="mt-skills-foot">Rates are of the skill's hits.</p>
        </>
      )}
      <LastCasts player={player} />
    </div>
  );
}

interface SkillRowsProps extends Pick<SkillTableProps, "player" | "owner"> {
  readonly sort: SkillSort;
}

const SkillRows = memo(function SkillRows({ player, owner, sort }: SkillRowsProps) {
  const rows = sortSkills(mergeSkillRows(player.skills), sort);
  return rows.map(row => (
    <SkillTableRow key={row.skill} row={row} owner={{ name: owner, damage: player.damage }} />
  ));
});

interface Column {
  readonly key: SkillColumn;
  readonly head: string;
  readonly tip?: string;
}

const COLUMNS: readonly Column[] = [
  { key: "name", head: "Skill" },
  {
    key: "hits",
    head: "Hits",
    tip: "How many times the skill landed on an enemy. A hit that struck several times at once counts once, as in the game's own window.",
  },
  {
    key: "damage",
    head: "Damage",
    tip: "Everything the skill dealt, its ticks over time included (shown apart under the number when there are any).",
  },
  { key: "min", head: "Min", tip: "The smallest single hit" },
  { key: "avg", head: "Avg", tip: "Damage ÷ hits, ticks over time left out" },
  { key: "max", head: "Max", tip: "The largest single hit" },
  {
    key: "crit",
    head: "Crit",
    tip: "Critical hits: the hit rolled a critical and dealt more. The share is of this skill’s hits.",
  },
  {
    key: "back",
    head: "Behind",
    tip: "Hits that landed from behind the target: the game's back attack, which deals extra damage.",
  },
  {
    key: "front",
    head: "In front",
    tip: "Hits that landed facing the target: the game's front attack.",
  },
  {
    key: "perfect",
    head: "Perfect",
    tip: "The game's perfect hits: the ones it marks as perfectly timed.",
  },
  {
    key: "multi",
    head: "Multi-hit",
    tip: "Hits that struck several times at once (a multi-hit), counted as one hit.",
  },
  { key: "block", head: "Blocked", tip: "Hits the target blocked, so they dealt less." },
];

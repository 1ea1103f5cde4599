import "./BoardPanel.css";
import type { ReactNode } from "react";
import {
  type Board,
  effectText,
  type NodeSkill,
  type NodeStat,
  nodeSetCost,
} from "../../shared/catalog/board";
import { boardTotals, statKey } from "../../shared/daevanion/effects";
import { counted, numberText } from "../../shared/words/numbers";
import { CardHead } from "../controls/CardHead";
import { HoverCard } from "../controls/HoverCard";
import { oneStop } from "../controls/one-stop";
import { Following } from "../moments/Later";
import { SkillIcon } from "../skill-card/SkillIcon";
import type { OpenNodes } from "./node-rules";
import { StatMark } from "./StatMark";

interface BoardPanelProps {
  readonly board: Board;
  readonly open: OpenNodes;
  /** What is open now, where `open` is what a plan would make of it: the sums that differ stand out. */
  readonly before?: OpenNodes;
  /** Stand between the counts and what the nodes give. */
  readonly children?: ReactNode;
}

/** What a board's open nodes cost and give together. */
export function BoardPanel({ board, open, before = open, children }: BoardPanelProps) {
  return (
    <section className="board-panel" aria-label={`${board.name}: what the open nodes add up to`}>
      <header>
        <h2 className="heading">{board.name}</h2>
        <BoardCount board={board} open={open} before={before} />
      </header>
      {children}
      <Following>
        <BoardBonuses board={board} open={open} before={before} />
      </Following>
    </section>
  );
}

type Counted = Required<Omit<BoardPanelProps, "children">>;

function BoardBonuses({ board, open, before }: Counted) {
  const totals = boardTotals(board, open);
  const had = before === open ? totals : boardTotals(board, before);
  const { stats, skills } = totals;
  const isNew = (stat: NodeStat) =>
    !had.stats.some(other => statKey(other) === statKey(stat) && other.value === stat.value);
  const isNewSkill = ({ name, plus }: NodeSkill) =>
    !had.skills.some(other => other.name === name && other.plus === plus);
  return (
    <div className="board-bonuses" ref={oneStop}>
      <Bonuses title="Stat bonuses">
        {stats.map(stat => (
          <li key={statKey(stat)} data-planned={isNew(stat) || undefined}>
            <StatChip stat={stat} board={board} open={open} />
          </li>
        ))}
      </Bonuses>
      <Bonuses title="Skill bonuses">
        {skills.map(skill => (
          <li key={skill.name} data-planned={isNewSkill(skill) || undefined}>
            <SkillChip skill={skill} board={board} open={open} />
          </li>
        ))}
      </Bonuses>
    </div>
  );
}

interface BonusesProps {
  readonly title: string;
  readonly children: readonly ReactNode[];
}

function Bonuses({ title, children }: BonusesProps) {
  return (
    <section>
      <h3 className="heading-s">{title}</h3>
      {children.length > 0 ? <ul>{children}</ul> : <p>None yet</p>}
    </section>
  );
}

function BoardCount({ board, open, before }: Counted) {
  const total = board.nodes.length - 1;
  const cost = nodeSetCost(board, open);
  const whole = nodeSetCost(board);
  return (
    <HoverCard
      className="board-count"
      data-planned={before !== open || undefined}
      tabIndex={0}
      card={() => (
        <>
          <p>
            {open.size} of {total} nodes open
          </p>
          <p>
            {cost} of the {whole} points the whole board costs, at the game data's costs (Common 1,
            Rare 2, Legend 3, Unique 4), to be confirmed in game
          </p>
        </>
      )}
    >
      <span>
        <b>{open.size}</b>/{total} nodes
      </span>
      <span>
        <b>{cost}</b> of {whole} points
      </span>
    </HoverCard>
  );
}

interface StatChipProps extends Pick<BoardPanelProps, "board" | "open"> {
  readonly stat: NodeStat;
}

function StatChip({ stat, board, open }: StatChipProps) {
  const amount = amountOf(stat);
  return (
    <HoverCard
      data-stop
      card={() => {
        const given = board.nodes
          .filter(node => open.has(node.id))
          .flatMap(node => node.stats.filter(other => statKey(other) === statKey(stat)));
        const amounts = [...new Set(given.map(amountOf))].join(" or ");
        return (
          <>
            <CardHead
              pic={<StatMark stat={stat} isLarge />}
              name={`${stat.name} ${amount}`}
              about={board.name}
            />
            <p>
              From {counted(given.length, "open node")} of {amounts} on {board.name}
            </p>
          </>
        );
      }}
    >
      <StatMark stat={stat} />
      {stat.name}
      <b>{amount}</b>
    </HoverCard>
  );
}

interface SkillChipProps extends Pick<BoardPanelProps, "board" | "open"> {
  readonly skill: NodeSkill;
}

function SkillChip({ skill, board, open }: SkillChipProps) {
  const { id, name, plus } = skill;
  const words = effectText({ name, value: plus });
  return (
    <HoverCard
      data-stop
      card={() => {
        const nodes = board.nodes.filter(node => open.has(node.id) && node.skill?.name === name);
        const levels = plus === 1 ? "One skill level" : `${plus} skill levels`;
        return (
          <>
            <CardHead
              pic={<SkillIcon id={id} size={36} />}
              name={words}
              about={`${levels} from ${board.name}`}
            />
            <p>
              From {counted(nodes.length, "open skill node")}; the levels add to what the skill is
              trained to
            </p>
          </>
        );
      }}
    >
      <SkillIcon id={id} size={16} />
      {name}
      <b>+{plus}</b>
    </HoverCard>
  );
}

/** "+1.5%" */
function amountOf({ value, unit }: NodeStat): string {
  return `+${numberText(Math.round(value * 100) / 100)}${unit}`;
}

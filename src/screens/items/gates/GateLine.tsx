import {
  type DungeonGate,
  gateState,
  gateText,
} from "../../../../shared/database/dungeons/dungeon-gates";
import { modeText } from "../../../../shared/database/dungeons/dungeon-words";
import { cardSource } from "../../../../shared/database/words/source-note";
import { joined } from "../../../../shared/database/words/words";
import { numberText } from "../../../../shared/words/numbers";
import { CardHead } from "../../../controls/CardHead";
import { HoverCard } from "../../../controls/HoverCard";
import { Icon, Strokes } from "../../../controls/Icon";
import type { IconStrokes } from "../../../controls/icon-paths";
import { CardHint, FactRows } from "../../../database/CardParts";

const LOCK: IconStrokes = [
  ["fill", "M5 10.5H19V20.5H5Z"],
  ["line", "M8 10.5V7.6a4 4 0 0 1 8 0V10.5"],
];

interface GateLineProps {
  readonly gate: DungeonGate;
  readonly itemLevel: number | null;
  readonly level: number | null;
  readonly onDungeon?: (name: string) => void;
}

/** A gate: what it asks for, and how far the player is from it. */
export function GateLine({ gate, itemLevel, level, onDungeon }: GateLineProps) {
  const { dungeon, minLevel, category } = gate;
  const state = gateState(gate, itemLevel, level);
  const share = itemLevel === null ? 0 : Math.min(itemLevel / gate.itemLevel, 1);
  return (
    <li
      className="db-gate"
      data-gate={state.state}
      data-low-level={(state.state === "locked" && state.levelShort > 0) || undefined}
    >
      <HoverCard
        className="db-gate-name"
        // Either it or its button is the list's stop.
        data-stop={onDungeon ? undefined : ""}
        card={() => (
          <GateCard gate={gate} itemLevel={itemLevel} level={level} isLink={Boolean(onDungeon)} />
        )}
      >
        {onDungeon ? (
          <button type="button" className="cut" onClick={() => onDungeon(dungeon)}>
            {dungeon}
          </button>
        ) : (
          <b className="cut">{dungeon}</b>
        )}
        <span className="cut">
          {modeText(gate, category)}
          <span className="db-gate-level">{`\u00a0· level ${minLevel}`}</span>
        </span>
      </HoverCard>
      <b className="db-gate-needs">{numberText(gate.itemLevel)}</b>
      <span className="db-gate-state">
        {state.state === "open" && <Icon name="check" />}
        {state.state === "locked" && <Strokes strokes={LOCK} />}
        {gateText(state, minLevel, true)}
      </span>
      <span className="db-gate-bar" style={{ "--fill": `${share * 100}%` }} />
    </li>
  );
}

interface GateCardProps extends Omit<GateLineProps, "onDungeon"> {
  /** A click shows the dungeon. */
  readonly isLink: boolean;
}

function GateCard({ gate, itemLevel, level, isLink }: GateCardProps) {
  const { dungeon, minLevel, players, weeklyTries, from, category } = gate;
  const source = cardSource(
    from
      ? `The item level from ${from}; the level and party as the EU client’s table has them (it still hides this mode)`
      : "As the EU client shows it, read from a community member’s table of instances",
  );
  const yours =
    itemLevel !== null && joined(numberText(itemLevel), level !== null && `level ${level}`);
  return (
    <>
      <CardHead pic={null} name={dungeon} about={modeText(gate, category)} />
      <FactRows
        rows={[
          ["Level needed", minLevel],
          ["Item level needed", numberText(gate.itemLevel)],
          ["Party", `${players} players`],
          ["Tries a week", weeklyTries],
          ["Yours", yours],
        ]}
      />
      <p className="db-gate-verdict">{gateText(gateState(gate, itemLevel, level), minLevel)}</p>
      {source && <p className="db-muted">{source}</p>}
      {isLink && <CardHint>Click for the dungeon’s card</CardHint>}
    </>
  );
}

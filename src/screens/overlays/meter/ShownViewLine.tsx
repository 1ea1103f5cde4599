import type { MeterState } from "../../../../shared/meter/types";
import { agoText, durationText } from "../../../../shared/words/spans";
import { IconButton } from "../../../controls/IconButton";
import { FightIcon } from "../../../meter/encounters/FightIcon";
import { Tagged } from "../../../meter/encounters/Tagged";
import { DOT, fightName, fightTag, sinceResetWords } from "../../../meter/fight-words";
import type { ViewPick } from "../../../meter/views";
import { useNow } from "../../../moments/use-now";
import "./ShownViewLine.css";

const VIEW_CLOCK_MS = 15_000;

interface ShownViewLineProps {
  readonly state: MeterState | null;
  readonly shown: Pick<ViewPick, "fight" | "kind">;
  readonly onBack: () => void;
}

/** Names what the plate shows when it is not this fight. */
export function ShownViewLine({ state, shown: { fight, kind }, onBack }: ShownViewLineProps) {
  const now = useNow(VIEW_CLOCK_MS);
  if (!fight || kind === "fight") return null;
  const isPast = kind === "past";
  const name = isPast ? fightName(fight) : "Since reset";
  const tag = isPast ? fightTag(fight) : null;
  const facts = isPast
    ? [durationText(fight.seconds), agoText(fight.endedAt, now)].filter(Boolean).join(DOT)
    : sinceResetWords(state);
  return (
    <div className="ov-view">
      {isPast && <FightIcon fight={fight} size={16} />}
      <Tagged tag={tag}>
        <b className="cut" title={name}>
          {name}
        </b>
      </Tagged>
      <span className="ov-view-facts">{facts}</span>
      <IconButton icon="close" label="Back to this fight" onClick={onBack} />
    </div>
  );
}

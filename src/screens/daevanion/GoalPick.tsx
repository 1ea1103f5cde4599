import type { ReactNode } from "react";
import { WEIGHT_WORDS } from "../../../shared/daevanion/fill/words";
import type { PickWeight } from "../../../shared/daevanion/goal";
import { HoverCard } from "../../controls/HoverCard";
import { SegmentedRadio } from "../../controls/SegmentedRadio";

interface GoalPickProps {
  readonly label: string;
  /** Null while it isn't picked. */
  readonly weight: PickWeight | null;
  readonly onToggle: () => void;
  readonly onWeight: (weight: PickWeight) => void;
  readonly card: () => ReactNode;
  /** Its picture. */
  readonly children: ReactNode;
}

const WEIGHTS = ([1, 2, 4] as const).map(id => ({ id, label: WEIGHT_WORDS[id] }));

/** A stat or skill that the goal may ask for. A picked one also says how much it counts. */
export function GoalPick(props: GoalPickProps) {
  const { label, weight, onToggle, onWeight, card, children } = props;
  return (
    <li className="dv-pick">
      <HoverCard card={card}>
        <button type="button" aria-pressed={weight !== null} onClick={onToggle}>
          {children}
          <span>{label}</span>
        </button>
      </HoverCard>
      {weight !== null && (
        <SegmentedRadio
          label={`How much ${label} counts`}
          value={weight}
          choices={WEIGHTS}
          onChange={onWeight}
          choosesByArrow
        />
      )}
    </li>
  );
}

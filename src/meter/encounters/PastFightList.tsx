import type { Ref } from "react";
import type { FightView } from "../../../shared/meter/types";
import { PastFightItem, type PastFightItemProps } from "./PastFightItem";

interface PastFightListProps extends Omit<PastFightItemProps, "fight" | "isPicked"> {
  /** Read out as the list's name. */
  readonly label: string;
  /** Newest first. */
  readonly fights: readonly FightView[];
  /** The id of the fight that is shown. */
  readonly picked: number | null;
  readonly ref?: Ref<HTMLUListElement>;
}

/** Fights to choose from. Keep `onPick` and `onDelete` the same functions: then a redraw is free. */
export function PastFightList({ label, fights, picked, ref, ...rest }: PastFightListProps) {
  return (
    <ul ref={ref} className="mt-encounters" aria-label={label}>
      {fights.map(fight => (
        <PastFightItem key={fight.id} fight={fight} isPicked={fight.id === picked} {...rest} />
      ))}
    </ul>
  );
}

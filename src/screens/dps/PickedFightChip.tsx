import type { FightView } from "../../../shared/meter/types";
import { IconButton } from "../../controls/IconButton";
import { fightName, fightTag } from "../../meter/fight-words";

interface PickedFightChipProps {
  readonly fight: FightView;
  readonly onBack: () => void;
}

/** Stands in for the choice of view while a past fight is shown. */
export function PickedFightChip({ fight, onBack }: PickedFightChipProps) {
  const name = fightName(fight);
  const tag = fightTag(fight);
  return (
    <span className="mt-picked-fight">
      <b className="cut" title={name}>
        {name}
      </b>
      {tag && <span className="tag">{tag}</span>}
      <IconButton icon="close" label="Back to since reset" onClick={onBack} />
    </span>
  );
}

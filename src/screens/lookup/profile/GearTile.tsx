import { gradeShown } from "../../../../shared/database/words/grades";
import type { Gear } from "../../../../shared/lookup/types";
import { EquippedItemCard } from "./EquippedItemCard";
import { ItemTile } from "./ItemTile";
import { PlainHoverCard } from "./PlainHoverCard";
import type { Wearer } from "./use-equipped-item";
import { enchantWords, exceedWords, joined } from "./words";

interface GearTileProps {
  readonly gear: Gear;
  /** Who wears it. A cosmetic item needs none: there is nothing to ask about it. */
  readonly owner?: Wearer;
}

export function GearTile({ gear, owner }: GearTileProps) {
  const { icon, name, grade } = gear;
  const about = joined(gear.slotLabel, gradeShown(grade), exceedWords(gear));
  return (
    <ItemTile
      icon={icon}
      name={name}
      enchant={enchantWords(gear)}
      grade={grade}
      about={about}
      card={() =>
        owner ? (
          <EquippedItemCard gear={gear} owner={owner} />
        ) : (
          <PlainHoverCard icon={icon} name={name} grade={grade} lines={["Cosmetic", about]} />
        )
      }
    />
  );
}

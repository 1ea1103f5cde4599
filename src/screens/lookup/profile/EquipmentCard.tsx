import type { CharacterRef, Gear } from "../../../../shared/lookup/types";
import { GearTile } from "./GearTile";
import { gearGroups } from "./gear-groups";
import { TileList } from "./TileList";

interface EquipmentCardProps {
  readonly owner: CharacterRef;
  readonly gear: readonly Gear[];
}

export function EquipmentCard({ owner, gear }: EquipmentCardProps) {
  if (gear.length === 0) return <p className="lu-none">Nothing equipped.</p>;
  return (
    <div className="lu-gear-groups">
      {gearGroups(gear).map(({ title, items }) => (
        <section key={title} aria-label={title}>
          <h3 className="heading-s">{title}</h3>
          <TileList of={items}>
            {(item, tabIndex) => <GearTile gear={item} owner={owner} tabIndex={tabIndex} />}
          </TileList>
        </section>
      ))}
    </div>
  );
}

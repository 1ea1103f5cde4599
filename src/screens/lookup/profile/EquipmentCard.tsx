import type { Gear } from "../../../../shared/lookup/types";
import { oneStop } from "../../../controls/one-stop";
import { GearTile } from "./GearTile";
import { gearGroups } from "./gear-groups";
import { SiteList } from "./SiteList";
import type { Wearer } from "./use-equipped-item";

interface EquipmentCardProps {
  readonly owner: Wearer;
  readonly gear: readonly Gear[];
}

export function EquipmentCard({ owner, gear }: EquipmentCardProps) {
  if (gear.length === 0) return <p className="lu-none">Nothing equipped.</p>;
  return (
    <div className="lu-gear-groups">
      {gearGroups(gear).map(({ title, items }) => (
        <section key={title} aria-label={title}>
          <h3 className="heading-s">{title}</h3>
          <SiteList ref={oneStop} of={items}>
            {item => <GearTile gear={item} owner={owner} />}
          </SiteList>
        </section>
      ))}
    </div>
  );
}

import {
  worldObjectKindText,
  worldObjectName,
} from "../../../../shared/database/places/world-object-words";
import type { WorldObject } from "../../../../shared/database/places/world-objects";
import { joined } from "../../../../shared/database/words/words";
import { zoneName } from "../../../../shared/database/words/zone-names";
import { mapIconUrl } from "../../../../shared/pictures";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, FactRows } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { taskName, timerName } from "../linked-names";

interface WorldObjectCardProps {
  readonly object: WorldObject;
  readonly facts: readonly string[];
}

export function WorldObjectCard({ object, facts: [more, also] }: WorldObjectCardProps) {
  const { kind, zone, icon, area, checklist = [], timer } = object;
  const name = worldObjectName(object);
  return (
    <>
      <CardHead
        pic={<DbPicture src={mapIconUrl(icon)} size={40} letter={name} />}
        name={name}
        about={joined(worldObjectKindText(kind), zoneName(zone))}
      />
      <FactRows
        rows={[
          ["Area", area],
          ["More", more],
          ["Also", also],
          ["On the Checklist", checklist.map(taskName).join(", ")],
          ["Timer", timer && timerName(timer)],
        ]}
      />
      <CardHint>Click to show it on the Interactive Map</CardHint>
    </>
  );
}

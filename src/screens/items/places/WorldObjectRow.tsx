import {
  worldObjectLine,
  worldObjectName,
} from "../../../../shared/database/places/world-object-words";
import type { WorldObject } from "../../../../shared/database/places/world-objects";
import { joined } from "../../../../shared/database/words/words";
import { mapIconUrl } from "../../../../shared/pictures";
import { Icon } from "../../../controls/Icon";
import { DbPicture } from "../../../database/DbPicture";
import { checklistTaskLink, timerCardLink } from "../../../database/links";
import { GoLink } from "../GoLink";
import { DbRow } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import { TextCell } from "../kit/TextCell";
import { taskName, timerName } from "../linked-names";
import { WorldObjectCard } from "./WorldObjectCard";

const MOST_TASKS = 2;

export function WorldObjectHead() {
  return (
    <>
      <span className="sorted">Place</span>
      <span>Area</span>
      <span>More</span>
      <span>Linked</span>
    </>
  );
}

interface WorldObjectRowProps {
  readonly object: WorldObject;
  readonly facts: readonly string[];
  readonly onPick: () => void;
}

export function WorldObjectRow({ object, facts, onPick }: WorldObjectRowProps) {
  const { icon, area, checklist = [], timer } = object;
  const name = worldObjectName(object);
  return (
    <DbRow onPick={onPick}>
      <RowName
        card={() => <WorldObjectCard object={object} facts={facts} />}
        picture={<DbPicture src={mapIconUrl(icon)} size={32} letter={name} />}
        name={name}
        about={worldObjectLine(object)}
      />
      <TextCell text={area} />
      <TextCell text={joined(...facts)} />
      <span className="db-pills">
        {checklist.slice(0, MOST_TASKS).map(task => (
          <GoLink
            key={task}
            to={checklistTaskLink(task)}
            variant="pill"
            title={`${taskName(task)} on the Checklist`}
          >
            {/* What stands in brackets has no room here. */}
            <span>{taskName(task).replace(/ \(.+\)$/, "")}</span>
          </GoLink>
        ))}
        {timer && (
          <GoLink
            to={timerCardLink(timer)}
            variant="pill"
            title={`${timerName(timer)} on Timers & Alerts`}
          >
            <Icon name="clock" />
            <span>{timerName(timer)}</span>
          </GoLink>
        )}
      </span>
    </DbRow>
  );
}

import { useNavigate } from "react-router";
import { markInstant } from "../../../../shared/map/instants";
import type { MapItem } from "../../../../shared/map/items";
import type { MapZone } from "../../../../shared/map/map-zone";
import { pinCode, type SharedSpot } from "../../../../shared/map/pin-code";
import { positionWords } from "../../../../shared/map/words";
import { copyText } from "../../../clipboard";
import type { MarkerActions } from "../cards/card-kit";
import { changeMap } from "../map-store";
import { removePin } from "../own-pins";
import type { DoneMarks } from "../use-done-marks";
import type { OpenOnMap } from "./use-open-things";

/** Adds a pin where it can be seen, and answers its id. */
export type AddPin = (place: SharedSpot) => string;

interface ActionParts {
  readonly zone: MapZone;
  readonly done: DoneMarks;
  readonly open: OpenOnMap;
  readonly onAddPin: AddPin;
  /** The temporary spot has become a pin. */
  readonly onSpotKept: () => void;
}

export function useMarkerActions(parts: ActionParts): MarkerActions {
  const { zone, done, open, onAddPin, onSpotKept } = parts;
  const navigate = useNavigate();
  return {
    toggleDone: done.toggle,
    check: ({ id }, on) => void changeMap({ checked: { [id]: on ? markInstant() : null } }),
    setHours: checkHours => void changeMap({ checkHours }),
    copyPosition: ({ x, y }) => copyText(positionWords(zone.name, x, y)),
    share: item => copyText(pinCode({ ...item, label: sharedLabel(item) })),
    go: path => void navigate(path),
    keepPin(spot) {
      const id = onAddPin({ ...spot, label: spot.name });
      onSpotKept();
      open.select(id);
    },
    removePin({ id }) {
      removePin(id);
      open.select(null);
    },
    close: () => open.select(null),
  };
}

function sharedLabel(item: MapItem): string {
  return (item.kind === "pets" ? item.facts.monster : item.name) ?? "";
}

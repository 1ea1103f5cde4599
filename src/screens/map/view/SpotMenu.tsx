import type { RefObject } from "react";
import type { MapZone } from "../../../../shared/map/map-zone";
import { pinCode, type SharedSpot } from "../../../../shared/map/pin-code";
import { onCanvas } from "../../../../shared/map/pins";
import { positionWords } from "../../../../shared/map/words";
import { copyText } from "../../../clipboard";
import type { ContextPoint, MapCanvasHandle } from "../canvas/types";
import { MapMenu } from "./MapMenu";

interface SpotMenuProps {
  readonly at: ContextPoint;
  readonly zone: MapZone;
  readonly canvas: RefObject<MapCanvasHandle | null>;
  /** Why no pin can be added now. */
  readonly pinRefusal: string | null;
  readonly onAddPin: (place: SharedSpot) => void;
  readonly onClose: () => void;
}

/** What a right-click on any spot of the map offers. */
export function SpotMenu({ at, zone, canvas, pinRefusal, onAddPin, onClose }: SpotMenuProps) {
  const { x, y } = at;
  const place = positionWords(zone.name, x, y);
  const spot = { zone: zone.key, x, y, label: "" };
  // The view reaches beyond the zone: no pin can stand there, and no search reads such a place.
  const isOutside = onCanvas(x, zone.key) === null || onCanvas(y, zone.key) === null;
  const outside = isOutside ? "Outside the zone" : null;
  return (
    <MapMenu
      at={at}
      title={place}
      canvas={canvas}
      onClose={onClose}
      entries={[
        { label: "Copy position", icon: "copy", off: outside, run: () => copyText(place) },
        {
          label: "Copy a share code",
          icon: "share",
          off: outside,
          run: () => copyText(pinCode(spot)),
        },
        {
          label: "Add a pin here",
          icon: "pin",
          off: outside ?? pinRefusal,
          run: () => onAddPin(spot),
        },
      ]}
    />
  );
}

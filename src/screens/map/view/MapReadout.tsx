import { useEffect, useState } from "react";
import { Icon } from "../../../controls/Icon";
import type { CursorInfo } from "../canvas/types";
import type { Signal } from "../signal";

interface MapReadoutProps {
  readonly cursor: Signal<CursorInfo | null>;
  readonly zoom: string;
}

/** What lies under the pointer. It moves all the time, so nothing else is drawn along. */
export function MapReadout({ cursor, zoom }: MapReadoutProps) {
  const [place, setPlace] = useState<CursorInfo | null>(null);
  useEffect(() => cursor.listen(setPlace), [cursor]);
  return (
    <div className="map-readout">
      {place?.area && <b>{place.area}</b>}
      {place && (
        <span>
          <Icon name="target" />
          {Math.round(place.x)}, {Math.round(place.y)}
        </span>
      )}
      <span title="The zoom, where 1× is the whole zone">{zoom}</span>
    </div>
  );
}

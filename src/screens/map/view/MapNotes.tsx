import type { MapZone } from "../../../../shared/map/map-zone";
import { useLongWait } from "../../../moments/use-long-wait";

interface MapNotesProps {
  readonly zone: MapZone;
  readonly isLoading: boolean;
}

/** Words about the whole map, above its middle. */
export function MapNotes({ zone, isLoading }: MapNotesProps) {
  const isLongWait = useLongWait(isLoading);
  return (
    <div className="map-notes">
      {zone.background.kind === "drawn" && (
        <p className="map-note">
          Drawn from the zone's borders: NC publishes no map of {zone.name}. Few places are known
          here yet.
        </p>
      )}
      {isLongWait && (
        <p className="map-note" role="status">
          Loading {zone.name}…
        </p>
      )}
    </div>
  );
}

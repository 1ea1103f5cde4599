import type { MapZone } from "../../../../shared/map/map-zone";

interface MapNotesProps {
  readonly zone: MapZone;
  readonly isLoading: boolean;
}

/** Words about the whole map, above its middle. */
export function MapNotes({ zone, isLoading }: MapNotesProps) {
  return (
    <div className="map-notes">
      {zone.background.kind === "drawn" && (
        <p className="map-note">
          Drawn from the zone's borders: NC publishes no map of {zone.name}. Few places are known
          here yet.
        </p>
      )}
      {isLoading && (
        <p className="map-note" role="status">
          Loading {zone.name}…
        </p>
      )}
    </div>
  );
}

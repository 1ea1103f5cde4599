import type { MapZone } from "../../../../shared/map/map-zone";
import { UnsavedNote } from "../../../controls/UnsavedNote";

interface MapNotesProps {
  readonly zone: MapZone;
  readonly isLoading: boolean;
  /** The last change of settings could not be written. */
  readonly isUnsaved: boolean;
}

/** Words about the whole map, above its middle. */
export function MapNotes({ zone, isLoading, isUnsaved }: MapNotesProps) {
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
      <UnsavedNote isShown={isUnsaved} />
    </div>
  );
}

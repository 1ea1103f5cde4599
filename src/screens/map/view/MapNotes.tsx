import type { MapZone } from "../../../../shared/map/map-zone";
import { useLongWait } from "../../../moments/use-long-wait";
import type { Notice } from "../../../moments/use-notice";

interface MapNotesProps {
  readonly zone: MapZone;
  readonly isLoading: boolean;
  /** What the player has removed, as long as it can be brought back. */
  readonly removed: Notice | null;
}

/** Words about the whole map, above its middle. */
export function MapNotes({ zone, isLoading, removed }: MapNotesProps) {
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
      {removed && (
        <p className="map-note" role="status">
          {removed.words}{" "}
          <button type="button" className="btn btn-s" onClick={removed.undo}>
            Undo
          </button>
        </p>
      )}
    </div>
  );
}

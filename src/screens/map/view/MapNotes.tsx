import type { MapZone } from "../../../../shared/map/map-zone";
import { useLongWait } from "../../../moments/use-long-wait";
import type { LayerChoice } from "../layer-choice";
import { ShowingOnly } from "../panel/LinkBanners";

interface MapNotesProps {
  readonly zone: MapZone;
  readonly isLoading: boolean;
  /** What a link shows while the panel, which tells of it, is folded. */
  readonly only: LayerChoice | null;
}

/** Words about the whole map, above its middle. */
export function MapNotes({ zone, isLoading, only }: MapNotesProps) {
  const isLongWait = useLongWait(isLoading);
  return (
    <div className="map-notes">
      {only && (
        <div className="map-note">
          <ShowingOnly layers={only.layers} />
        </div>
      )}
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

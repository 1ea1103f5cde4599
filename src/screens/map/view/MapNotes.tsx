import type { MapZone } from "../../../../shared/map/map-zone";
import { useLongWait } from "../../../moments/use-long-wait";
import type { LinkInForce } from "../links/use-map-link";
import { ShowingOnly } from "../panel/LinkBanners";

interface MapNotesProps {
  readonly zone: MapZone;
  readonly isLoading: boolean;
  /** The link in force while the panel, which tells of it, is folded. */
  readonly link: LinkInForce | null;
}

/** Words about the whole map, above its middle. */
export function MapNotes({ zone, isLoading, link }: MapNotesProps) {
  const isLongWait = useLongWait(isLoading);
  return (
    <div className="map-notes">
      {link && link.kinds.length > 0 && (
        <div className="map-note">
          <ShowingOnly kinds={link.kinds} />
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

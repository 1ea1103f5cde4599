import { KINDS } from "../../../../shared/map/kinds";
import type { LinkInForce } from "../links/use-map-link";

/** What a link from another tab decides here, until it is sent away. */
export function LinkBanners({ link }: { readonly link: LinkInForce }) {
  const { rows, kinds, endRows, endKinds } = link;
  return (
    <>
      {kinds.length > 0 && (
        <div className="map-banner">
          Showing only <b>{kinds.map(kind => KINDS[kind].plural).join(" and ")}</b>
          <button type="button" className="btn btn-s" onClick={endKinds}>
            Show my layers
          </button>
        </div>
      )}
      {rows.length > 0 && (
        <div className="map-banner">
          <b>{rows.length === 1 ? "The place" : `The ${rows.length} places`}</b> the link named,
          ringed on the map
          <button type="button" className="btn btn-s" onClick={endRows}>
            Clear
          </button>
        </div>
      )}
    </>
  );
}

import { KINDS } from "../../../../shared/map/kinds";
import type { LinkInForce } from "../links/use-map-link";
import { LINK } from "../map-memory";
import { endLinkKinds } from "../shown-layers";

/** What a link from another tab decides here until it is sent away. */
export function LinkBanners({ link: { rows, kinds } }: { readonly link: LinkInForce }) {
  function endRows() {
    const now = LINK.now();
    LINK.choose(now && { ...now, rows: [] });
  }
  return (
    <>
      {kinds.length > 0 && (
        <div className="map-banner">
          <ShowingOnly kinds={kinds} />
        </div>
      )}
      {rows.length > 0 && (
        <div className="map-banner">
          <span>
            <b>{rows.length === 1 ? "The place" : `The ${rows.length} places`}</b> the link named,
            ringed on the map
          </span>
          <button type="button" className="btn btn-s" onClick={endRows}>
            Clear
          </button>
        </div>
      )}
    </>
  );
}

/** Wherever a link's kinds show, this does: the player would miss his own layers. */
export function ShowingOnly({ kinds }: Pick<LinkInForce, "kinds">) {
  return (
    <>
      <span>
        Showing only <b>{kinds.map(kind => KINDS[kind].plural).join(" and ")}</b>
      </span>
      <button type="button" className="btn btn-s" onClick={endLinkKinds}>
        Show my layers
      </button>
    </>
  );
}

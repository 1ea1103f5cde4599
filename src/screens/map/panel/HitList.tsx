import { useEffect } from "react";
import { MAP_ICONS } from "../../../../shared/map/icons";
import type { ItemKind } from "../../../../shared/map/kinds";
import type { LayerKey } from "../../../../shared/map/layers";
import { mapZones } from "../../../../shared/map/map-zones";
import { layerPicture, type MarkerPicture, markerPicture } from "../../../../shared/map/pictures";
import { rowOfHit, type ZoneHits } from "../../../../shared/map/search";
import type { SearchHit } from "../../../../shared/map/search-index";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import { ZONE_NAMES } from "../../../../shared/map/zones";
import { MarkerImage } from "../MarkerImage";

interface HitListProps {
  readonly id: string;
  readonly groups: readonly ZoneHits[];
  readonly zones: ZoneTable;
  /** Its place among all hits as they are listed. */
  readonly active: number;
  readonly onActive: (place: number) => void;
  readonly onHit: (hit: SearchHit) => void;
}

export function HitList({ id, groups, zones, active, onActive, onHit }: HitListProps) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: other hits begin at the top again. Under the pointer nothing scrolls.
  useEffect(() => {
    document.getElementById(`${id}-${active}`)?.scrollIntoView?.({ block: "nearest" });
  }, [id, groups]);

  if (groups.length === 0)
    return <p className="empty map-hits">Nothing on the map by that name.</p>;
  let place = 0;
  return (
    <div id={id} className="map-hits" role="listbox" aria-label="Search results">
      {groups.map(({ zone, hits }) => (
        // biome-ignore lint/a11y/useSemanticElements: a list box may hold groups of options only.
        <div key={zone} role="group" aria-label={ZONE_NAMES[zone]}>
          <div className="map-hits-zone" aria-hidden="true">
            {ZONE_NAMES[zone]}
          </div>
          {hits.map(hit => {
            const own = place++;
            return (
              // biome-ignore lint/a11y/useFocusableInteractive lint/a11y/useKeyWithClickEvents: the field has the focus and takes the keys.
              <div
                key={hit.key}
                id={`${id}-${own}`}
                className="map-hit"
                role="option"
                aria-selected={own === active}
                onPointerMove={() => onActive(own)}
                // The field keeps the focus.
                onMouseDown={event => event.preventDefault()}
                onClick={() => onHit(hit)}
              >
                <span className="map-hit-pic">
                  <MarkerImage picture={hitPicture(hit, zones)} />
                </span>
                <span>
                  <b className="cut" title={hit.title}>
                    {hit.title}
                  </b>
                  {hit.sub && (
                    <small className="cut" title={hit.sub}>
                      {hit.sub}
                    </small>
                  )}
                </span>
              </div>
            );
          })}
        </div>
      ))}
    </div>
  );
}

function hitPicture(hit: SearchHit, zones: ZoneTable): MarkerPicture {
  const faction = mapZones.find(({ key }) => key === hit.zone)?.group ?? "Elyos";
  const row = rowOfHit(hit, zones);
  if (row) return markerPicture(MAP_ICONS, row, faction);
  if (hit.layer) return layerPicture(MAP_ICONS, layerOfKey(hit.layer), faction);
  if (hit.kind === "jump" || hit.kind === "code") return { mark: "target" };
  return { mark: hit.kind === "area" ? "pin" : "search" };
}

/** A kind's layer, or that of a material. */
function layerOfKey(key: LayerKey): { readonly kind: ItemKind; readonly family?: string } {
  const [kind, material = ""] = key.split(":");
  return { kind: kind as ItemKind, family: MAP_ICONS.materials[material]?.family };
}

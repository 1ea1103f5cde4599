import "./map.css";
import { useDeferredValue, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useNavigate, useParams } from "react-router";
import type { PinItem } from "../../../shared/map/items";
import { LAYERS, type LayerKey, layersOfKinds } from "../../../shared/map/layers";
import type { MapZone } from "../../../shared/map/map-zone";
import { mapZones } from "../../../shared/map/map-zones";
import { defaultLayers } from "../../../shared/map/presets";
import type { MapRow } from "../../../shared/map/rows";
import type { SearchHit } from "../../../shared/map/search-index";
import { isMapZone } from "../../../shared/map/zones";
import { StatusPlate } from "../../controls/StatusPlate";
import { useNotice } from "../../moments/use-notice";
import { useDrops } from "./drops/use-drops";
import type { Flight } from "./flight";
import type { LayerChoice } from "./layer-choice";
import { useMapLink } from "./links/use-map-link";
import { changeMap, useMapSettings } from "./map-store";
import { addPin } from "./own-pins";
import { MapPanel } from "./panel/MapPanel";
import { PANEL_FOLDED_PX, PANEL_GAP_PX, PANEL_WIDTH_PX } from "./panel-memory";
import { planOfHit } from "./search/hit-plan";
import { useMapSearch } from "./search/use-map-search";
import { useDoneMarks } from "./use-done-marks";
import { MapNotes } from "./view/MapNotes";
import { MapView } from "./view/MapView";
import { useZoneRows } from "./zone-rows";
import { useZoneScene } from "./zone-scene";

const DEFAULT_LAYERS = defaultLayers(LAYERS);
const NO_ROWS: readonly MapRow[] = [];
const NOTHING: readonly string[] = [];

/** The Interactive Map tab. */
export function MapPage() {
  const record = useMapSettings();
  const settings = record.value;
  const navigate = useNavigate();
  const { "*": named } = useParams();
  const routeZone = isMapZone(named) ? named : null;
  const zoneKey = routeZone ?? settings.zone;
  const zone = mapZones.find(({ key }) => key === zoneKey) as MapZone;
  const zones = useZoneRows(zoneKey);
  const table = zones[zoneKey];

  const [flight, setFlight] = useState<Flight | null>(null);
  const [spot, setSpot] = useState<PinItem | null>(null);
  const [found, setFound] = useState(NOTHING);
  const { notice: removed, say: tellRemoved } = useNotice();
  const link = useMapLink({ routeZone, zone: zoneKey, zones, record, onFlight: setFlight });
  const done = useDoneMarks(settings);
  const drops = useDrops(zones);
  const find = useMapSearch(zoneKey, zones, settings.pins, drops.dropped);

  const own = settings.shown ?? DEFAULT_LAYERS;
  const shown = useMemo(
    () => new Set(link.kinds.length > 0 ? layersOfKinds(link.kinds, LAYERS) : own),
    [own, link.kinds],
  );
  // The panel's groups are drawn a moment later than the page: a press on one means what shows now.
  const shownNow = useRef(shown);
  useLayoutEffect(() => {
    shownNow.current = shown;
  }, [shown]);
  function show(keys: readonly LayerKey[] | null) {
    link.endKinds();
    void changeMap({ shown: keys });
  }
  const layers: LayerChoice = {
    shown,
    show,
    turn(keys, isOn) {
      const others = [...shownNow.current].filter(key => !keys.includes(key));
      show(isOn ? [...others, ...keys] : others);
    },
  };
  /** What a link shows instead for a while is none of the player's own. */
  const addToOwn = (layer: LayerKey) => {
    if (!own.includes(layer)) void changeMap({ shown: [...own, layer] });
  };

  const isLoaded = table !== undefined && table !== "failed";
  const scene = useZoneScene({
    zone,
    rows: isLoaded ? table.rows : NO_ROWS,
    settings,
    spot,
    // Thousands of markers are looked through: the layer that was pressed shows first.
    shown: useDeferredValue(shown),
    marks: done.marks,
    linked: link.rows,
    found,
  });

  function goTo(hit: SearchHit) {
    const plan = planOfHit(hit, zones, Date.now());
    if (!plan) return;
    setFound(plan.found ?? NOTHING);
    if (plan.layer && !shown.has(plan.layer)) {
      link.endKinds();
      addToOwn(plan.layer);
    }
    if (plan.spot) setSpot(plan.spot);
    if (plan.flight) setFlight(plan.flight);
    if (hit.zone !== zoneKey) void navigate(`/map/${hit.zone}`);
  }

  if (table === "failed") {
    return (
      <StatusPlate
        title="Interactive Map"
        line="The map's data did not load. Pick another tab, then come back."
      />
    );
  }
  return (
    <MapView
      scene={scene}
      record={record}
      done={done}
      drops={drops}
      flight={isLoaded && flight?.zone === zoneKey ? flight : null}
      onArrival={() => setFlight(null)}
      inset={PANEL_GAP_PX + (settings.panelFolded ? PANEL_FOLDED_PX : PANEL_WIDTH_PX)}
      onAddPin={place => {
        link.addPins();
        addToOwn("pin");
        return addPin(place);
      }}
      onSpotKept={() => setSpot(null)}
      onRemoved={tellRemoved}
    >
      <MapNotes zone={zone} isLoading={!isLoaded} removed={removed} />
      <MapPanel
        zone={zone}
        record={record}
        items={scene.items}
        layers={layers}
        done={done}
        link={link}
        found={{
          count: found.filter(id => scene.byId.has(id)).length,
          end() {
            setFound(NOTHING);
            setSpot(null);
          },
        }}
        zones={zones}
        find={find}
        onHit={goTo}
        onRemoved={tellRemoved}
      />
    </MapView>
  );
}

/*
 * Waits for the map settings, then joins the zone in the address, the player's record, links and
 * search into one drawn map. The zone's rows and the layers in force make up a scene, which goes
 * to the view, and its items to the panel too. A link or a chosen hit can start a flight, which
 * stays in state until its zone is on screen with its rows loaded, and is dropped on arrival.
 */
import "./map.css";
import { useDeferredValue, useEffect, useMemo, useState } from "react";
import { useNavigate, useParams } from "react-router";
import type { PinItem } from "../../../shared/map/items";
import type { MapZone } from "../../../shared/map/map-zone";
import { mapZones } from "../../../shared/map/map-zones";
import type { MapRow } from "../../../shared/map/rows";
import type { SearchHit } from "../../../shared/map/search-index";
import type { MapSettings } from "../../../shared/map/settings";
import { isMapZone } from "../../../shared/map/zones";
import { StatusPlate, WaitPlate } from "../../controls/StatusPlate";
import type { OptimisticRecord } from "../../records/optimistic-store";
import { forgetView } from "./canvas/camera";
import { useDrops } from "./drops/use-drops";
import type { Flight } from "./flight";
import { useMapLink } from "./links/use-map-link";
import { useMapSettings } from "./map-store";
import { addPin, endPinWords } from "./own-pins";
import { MapPanel } from "./panel/MapPanel";
import { PANEL_FOLDED_PX, PANEL_GAP_PX, PANEL_WIDTH_PX } from "./panel-memory";
import { planOfHit } from "./search/hit-plan";
import { useMapSearch } from "./search/use-map-search";
import { layersInForce, turnLayers } from "./shown-layers";
import { useDoneMarks } from "./use-done-marks";
import { MapNotes } from "./view/MapNotes";
import { MapView } from "./view/MapView";
import { useZoneRows } from "./zone-rows";
import { useZoneScene } from "./zone-scene";

/**
 * One shared array, so the scene gets the same `rows` at each render until the table has come.
 */
const NO_ROWS: readonly MapRow[] = [];

/** The Interactive Map tab. */
export function MapPage() {
  const record = useMapSettings();
  // A press that came before the player's own layers would write over them.
  if (record.status === "loading") return <WaitPlate line="Reading the map" />;
  // Mounted only when there are settings to show, so its hooks can use `record.value` from the
  // first render on.
  return <LoadedMap record={record} />;
}

function LoadedMap({ record }: { readonly record: OptimisticRecord<MapSettings> }) {
  const settings = record.value;
  const isReady = record.status === "ready";
  // The program may have ended while they were typed.
  useEffect(() => {
    if (isReady) endPinWords();
  }, [isReady]);
  const navigate = useNavigate();
  const { "*": named } = useParams();
  const routeZone = isMapZone(named) ? named : null;
  // Without a known zone in the address the saved one is used, so a bare `/map` shows
  // `settings.zone`.
  const zoneKey = routeZone ?? settings.zone;
  const zone = mapZones.find(({ key }) => key === zoneKey) as MapZone;
  const zones = useZoneRows(zoneKey);
  // Undefined until the rows have come, and "failed" when they could not be loaded.
  const table = zones[zoneKey];

  const [flight, setFlight] = useState<Flight | null>(null);
  // Looked up or shared, and no pin yet: it goes when the player leaves the tab.
  const [spot, setSpot] = useState<PinItem | null>(null);
  const done = useDoneMarks(settings);
  const link = useMapLink({ routeZone, zone: zoneKey, zones, record, done, onFlight: travel });
  function travel(next: Flight) {
    // A flight brings its own target, so the view remembered for another zone is dropped. The zone
    // on screen keeps its view.
    if (next.zone !== zoneKey) forgetView(next.zone);
    setFlight(next);
  }
  const drops = useDrops(zones);
  const find = useMapSearch(zoneKey, zones, settings.pins, drops.items);

  const shown = useMemo(
    () => new Set(layersInForce(link.kinds, settings.shown)),
    [link.kinds, settings.shown],
  );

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
  });

  // Does each part that the plan holds. For a hit in poeta while verteron shows, the flight is set
  // first and the address changes last; the view gets null for the flight until `zoneKey` is poeta
  // and its rows are there.
  function goTo(hit: SearchHit) {
    const plan = planOfHit(hit, zones, Date.now());
    if (!plan) return;
    if (plan.layer) turnLayers([plan.layer], true);
    if (plan.spot) setSpot(plan.spot);
    if (plan.flight) travel(plan.flight);
    if (hit.zone !== zoneKey) void navigate(`/map/${hit.zone}`);
  }

  // Returns only below the hooks, because React needs the same hooks in the same order at each
  // render, also when a table has failed.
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
        // Without this the new pin would stay unseen if its layer was hidden.
        turnLayers(["pin"], true);
        return addPin(place);
      }}
      onSpotKept={() => setSpot(null)}
    >
      <MapNotes zone={zone} isLoading={!isLoaded} link={settings.panelFolded ? link : null} />
      <MapPanel
        zone={zone}
        record={record}
        items={scene.items}
        shown={shown}
        done={done}
        link={link}
        zones={zones}
        find={find}
        onHit={goTo}
      />
    </MapView>
  );
}

import { type ReactNode, useMemo, useRef, useState } from "react";
import { CHECKLIST_TASKS } from "../../../../shared/checklist/shipped";
import { isDone } from "../../../../shared/map/done";
import { type MapItem, SPOT_ID } from "../../../../shared/map/items";
import type { Point } from "../../../../shared/map/map-zone";
import type { MapSettings } from "../../../../shared/map/settings";
import { alsoVisible } from "../../../../shared/map/visible";
import { zoomWords } from "../../../../shared/map/words";
import { MINUTE } from "../../../../shared/units";
import { useNow } from "../../../moments/use-now";
import type { OptimisticRecord } from "../../../records/optimistic-store";
import { MapCanvas } from "../canvas/MapCanvas";
import type { CursorInfo, MapCanvasHandle } from "../canvas/types";
import type { CardKit } from "../cards/card-kit";
import type { Drops } from "../drops/drops-in-zones";
import type { Flight } from "../flight";
import { pinRefusal } from "../own-pins";
import { signal } from "../signal";
import type { DoneMarks } from "../use-done-marks";
import type { ZoneScene } from "../zone-scene";
import { MapReadout } from "./MapReadout";
import { OpenCards } from "./OpenCards";
import { SpotMenu } from "./SpotMenu";
import { useFlight } from "./use-flight";
import { useLinkedTimers } from "./use-linked-timers";
import { type AddPin, useMarkerActions } from "./use-marker-actions";
import { useOpenThings } from "./use-open-things";
import { isClosest, type ViewZoom, ZoomTools } from "./ZoomTools";

interface MapViewProps {
  readonly scene: ZoneScene;
  readonly record: OptimisticRecord<MapSettings>;
  readonly done: DoneMarks;
  readonly drops: Drops;
  /** Null until its zone is there. */
  readonly flight: Flight | null;
  readonly onArrival: () => void;
  /** Screen pixels at the left edge that the side panel covers. */
  readonly inset: number;
  readonly onAddPin: AddPin;
  /** The temporary spot has become a pin. */
  readonly onSpotKept: () => void;
  /** The panel. It stands between the map and its cards, and isn't drawn again with them. */
  readonly children: ReactNode;
}

/** The map with what floats over it. The clock ticks in here. */
export function MapView(props: MapViewProps) {
  const { scene, record, done, drops, flight, onArrival, inset } = props;
  const { onAddPin, onSpotKept } = props;
  const { zone, rows, items, byId, visible, goals } = scene;
  const { names, zoneNames, borders, checked, checkHours } = record.value;
  const { marks } = done;

  const canvas = useRef<MapCanvasHandle>(null);
  const [moves] = useState(() => signal<void>());
  const [cursor] = useState(() => signal<CursorInfo | null>());
  const [view, setView] = useState<ViewZoom>({ zoom: 0, fit: 0 });
  const [isZooming, setZooming] = useState(false);
  const [reducedMotion] = useState(() => matchMedia("(prefers-reduced-motion: reduce)").matches);

  const now = useNow(1000);
  const minute = Math.floor(now / MINUTE);
  const { timer, chips, live, down, clock12 } = useLinkedTimers(rows, now);

  const open = useOpenThings(zone.key);
  const selected = byId.get(open.selected ?? "") ?? null;
  const hovered = byId.get(open.hover?.id ?? "") ?? null;
  const ownCard = selected ?? (open.hover?.cluster ? null : hovered);

  useFlight(canvas, flight, ({ selects }) => {
    if (selects) open.select(selects);
    else if (selects === null) open.closeCard();
    onArrival();
  });
  const act = useMarkerActions({ zone, done, open, onAddPin, onSpotKept });
  const kit: CardKit = {
    zone,
    now,
    clock: { clock12, server: null },
    timer,
    taskName: id => CHECKLIST_TASKS.tasks.find(task => task.id === id)?.name ?? null,
    doneAt: done.doneAt,
    character: done.character,
    checked,
    checkHours,
    drops: drops.of,
    materialCount: material =>
      rows.filter(row => row.kind === "gather" && row.facts.material === material).length,
    pinRefusal: pinRefusal(record),
    isFound: open.isFound,
  };

  // The selected marker shows whatever is hidden, or its card would stand beside nothing.
  const drawn = useMemo(
    () => (selected ? alsoVisible(visible, [selected]) : visible),
    [visible, selected],
  );
  const doneIds = useMemo(
    () => new Set(items.filter(item => isDone(item, marks)).map(({ id }) => id)),
    [items, marks],
  );
  const pins = useMemo(
    () => ({ done: doneIds, down, checked, checkHours, minute, clock12 }),
    [doneIds, down, checked, checkHours, minute, clock12],
  );

  return (
    <div className="map" style={{ "--inset": `${inset}px` }}>
      <MapCanvas
        ref={canvas}
        zone={zone}
        all={rows}
        items={drawn}
        names={names}
        zoneNames={zoneNames}
        borders={borders}
        pins={pins}
        chips={chips}
        live={live}
        selected={open.selected}
        temporary={byId.has(SPOT_ID) ? SPOT_ID : null}
        goals={goals}
        dots={ownCard && furtherPlaces(ownCard)}
        inset={inset}
        reducedMotion={reducedMotion}
        openFold={open.fold?.key ?? null}
        onHover={open.point}
        onSelect={open.press}
        onFold={open.pressFold}
        onContext={open.openMenu}
        onCursor={cursor.tell}
        onZoom={(zoom, fit) => setView({ zoom, fit })}
        onFrame={zooming => {
          setZooming(zooming);
          if (zooming) open.zoomed();
          else moves.tell();
        }}
      />
      {props.children}
      <OpenCards
        open={open}
        selected={selected}
        hovered={hovered}
        visible={visible}
        kit={kit}
        act={act}
        pane={{ canvas, moves, inset }}
        isZooming={isZooming}
        isClosest={isClosest(view)}
      />
      {open.menu && (
        <SpotMenu
          at={open.menu}
          zone={zone}
          canvas={canvas}
          pinRefusal={kit.pinRefusal}
          onAddPin={place => open.select(onAddPin(place))}
          onClose={open.closeMenu}
        />
      )}
      <ZoomTools view={view} canvas={canvas} />
      <MapReadout cursor={cursor} zoom={zoomWords(view.zoom, view.fit)} />
    </div>
  );
}

/** A pet's or a boss's other places, drawn as dots while its card shows. */
function furtherPlaces(item: MapItem): readonly Point[] | null {
  if (item.kind === "pets") return item.facts.points;
  const isBoss = item.kind === "fieldBoss" || item.kind === "abyssBoss";
  return (isBoss && item.facts.spots) || null;
}

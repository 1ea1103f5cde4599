import { circleMarker, type LayerGroup, type LeafletMouseEvent, layerGroup } from "leaflet";
import { areaAt } from "../../../../shared/map/areas";
import { firstPress } from "../../../controls/first-press";
import { afterFrame } from "../../../moments/after-frame";
import { Camera } from "./camera";
import { type FlatMap, makeMap, placeOf } from "./flat-map";
import { Ground, linesIn, makePanes } from "./ground";
import { MarkerPane } from "./marker-pane";
import { type MarkerPlan, MarkerPlanner, type PlannedMarker } from "./pass/plan";
import type { MarkerView } from "./pass/scene";
import type { MapCanvasProps, MarkerInputs } from "./types";

/** Whether a change lays the markers out anew. The words of timers have their own way. */
const LAYS_OUT: Readonly<Record<keyof MarkerInputs, boolean>> = {
  zone: true,
  items: true,
  names: true,
  zoneNames: true,
  pins: true,
  chips: false,
  live: true,
  selected: true,
  temporary: true,
  goals: true,
  openFold: true,
  inset: true,
};
const PLANNED_FROM = (Object.keys(LAYS_OUT) as (keyof MarkerInputs)[]).filter(key => LAYS_OUT[key]);

interface Planned {
  readonly inputs: MarkerInputs;
  readonly view: MarkerView;
  readonly plan: MarkerPlan;
}

/** The map on the page's element, with everything drawn on it. */
export class ZoneMap {
  readonly camera: Camera;
  private readonly map: FlatMap;
  private readonly markers: MarkerPane;
  private readonly planner = new MarkerPlanner();
  private readonly dots: LayerGroup;
  private readonly dotLines = linesIn("mp-dots");
  private readonly size: ResizeObserver;
  private ground: Ground | null = null;
  private planned: Planned | null = null;
  private shown: MarkerPlan | null = null;
  private frame = 0;
  private planning = 0;
  /** Calls the coming layout off. */
  private layout: (() => void) | null = null;
  private isZooming = false;
  private isGone = false;

  /** `props` answers what the page gave last. */
  constructor(
    private readonly element: HTMLElement,
    private readonly props: () => MapCanvasProps,
  ) {
    this.map = makeMap(element, props().reducedMotion);
    makePanes(this.map);
    this.camera = new Camera(this.map, props);
    this.markers = new MarkerPane(this.map, marker => this.hover(marker));
    this.dots = layerGroup().addTo(this.map);
    this.listen();
    this.size = new ResizeObserver(() => this.camera.resized());
    this.size.observe(element);
  }

  remove(): void {
    this.isGone = true;
    this.size.disconnect();
    cancelAnimationFrame(this.frame);
    clearTimeout(this.planning);
    this.layout?.();
    this.markers.remove();
    this.map.remove();
    // The widget leaves timers behind. They would end a zoom, or tell of a move, on a map that is gone.
    Object.assign(this.map, { _animatingZoom: false }).off();
  }

  showZone(): void {
    const { zone, borders, onCursor } = this.props();
    // What was told lay in the zone before.
    onCursor(null);
    this.ground?.remove();
    this.markers.clear();
    this.shown = null;
    this.element.classList.toggle("mp-drawn", zone.background.kind === "drawn");
    this.ground = new Ground(this.map, zone);
    this.ground.showBorders(borders);
    this.camera.showZone();
    this.settle();
  }

  showBorders(): void {
    const { borders } = this.props();
    if (!borders) this.ground?.light(null);
    this.ground?.showBorders(borders);
  }

  showDots(): void {
    this.dots.clearLayers();
    for (const [x, y] of this.props().dots ?? []) {
      const look = { className: "mp-dot", renderer: this.dotLines, interactive: false };
      circleMarker(placeOf(x, y), { ...look, radius: 4 }).addTo(this.dots);
    }
  }

  /**
   * After every drawing of the page. Markers that have to be laid out anew wait until that is seen:
   * hundreds of them would hold up the press that led here.
   */
  update(): void {
    if (this.layout || this.holdsPlan()) return;
    this.layout = afterFrame(() => {
      this.layout = null;
      // What a zoom leads to is drawn at its end.
      if (!this.isZooming) this.drawMarkers();
    });
  }

  /** Lays the markers out, unless they are as they should be: each zoom asks twice. */
  private drawMarkers(): void {
    const plan = this.plan();
    if (plan === this.shown) return;
    this.shown = plan;
    for (const name of ["far", "mid", "near"]) {
      this.element.classList.toggle(`mp-${name}`, name === plan.band);
    }
    this.markers.show(plan.markers);
    this.ground?.placeNames(plan.areaNames);
    this.fillChips();
  }

  fillChips(): void {
    this.markers.fillChips(this.props().chips);
  }

  /** The last plan, while it holds. */
  private plan(): MarkerPlan {
    if (this.planned && this.holdsPlan()) return this.planned.plan;
    const inputs = this.props();
    const view = this.camera.look();
    const plan = this.planner.plan(inputs, view);
    this.planned = { inputs, view, plan };
    return plan;
  }

  private holdsPlan(): boolean {
    const { planned } = this;
    return (
      planned !== null &&
      isSame(this.props(), planned.inputs, PLANNED_FROM) &&
      isSame(this.camera.look(), planned.view)
    );
  }

  private listen(): void {
    const { map, props } = this;
    map.on("zoomstart", () => props().onFrame(true));
    map.on("zoomanim", () => {
      this.isZooming = true;
      // While the ground still moves by itself, there is time to plan for where it will stop.
      this.planning = window.setTimeout(() => this.markers.aim(this.plan().markers));
    });
    map.on("move", () => this.reportFrame());
    map.on("zoomend", () => {
      this.isZooming = false;
      this.settle();
      const { zoom, fit } = this.camera.look();
      props().onZoom(zoom, fit);
    });
    map.on("moveend", () => {
      this.camera.keep();
      this.settle();
      this.markers.rested();
    });
    const press = firstPress(({ target }: MouseEvent) => this.click(this.markers.at(target)));
    map.on("click", ({ originalEvent }) => press(originalEvent));
    map.on("contextmenu", ({ originalEvent, latlng, containerPoint }) => {
      originalEvent.preventDefault();
      const { x: px, y: py } = containerPoint;
      props().onContext({ x: latlng.lng, y: latlng.lat, px, py });
    });
    map.on("mousemove", event => this.point(event));
    map.on("mouseout", () => {
      this.ground?.light(null);
      props().onCursor(null);
    });
  }

  /** The view has come to rest. */
  private settle(): void {
    this.ground?.checkTiles();
    this.drawMarkers();
    this.reportFrame();
  }

  /** The page hears of a moving view once a frame at the most. */
  private reportFrame(): void {
    cancelAnimationFrame(this.frame);
    this.frame = requestAnimationFrame(() => this.props().onFrame(false));
  }

  private point({ latlng: { lng: x, lat: y } }: LeafletMouseEvent): void {
    const { zone, borders, onCursor } = this.props();
    const area = areaAt(zone.regions, x, y);
    this.ground?.light(borders && area ? area.key : null);
    onCursor({ x, y, area: area?.name ?? null });
  }

  private hover(marker: PlannedMarker | null): void {
    const { onHover } = this.props();
    const [first = null] = marker?.members ?? [];
    if (marker?.cluster) {
      const { ids, layer: label, x, y } = marker.cluster;
      onHover(first, { count: ids.length, label, x, y });
    } else onHover(first);
  }

  private click(marker: PlannedMarker | null): void {
    const { onSelect, onFold } = this.props();
    const cluster = marker?.cluster;
    if (!cluster) onSelect(marker?.members[0] ?? null);
    else {
      afterFrame(() => {
        if (!this.isGone && !this.camera.open(marker)) onFold(cluster);
      });
    }
  }
}

function isSame<Parts extends object>(
  a: Parts,
  b: Parts,
  keys: readonly (keyof Parts)[] = Object.keys(a) as (keyof Parts)[],
): boolean {
  return keys.every(key => a[key] === b[key]);
}

import {
  divIcon,
  imageOverlay,
  type Layer,
  type LayerGroup,
  layerGroup,
  type Marker,
  marker,
  type Polygon,
  polygon,
  type Renderer,
  svg,
  type Map as WidgetMap,
} from "leaflet";
import { placesOf } from "../../../../shared/map/areas";
import type { MapArea, MapZone } from "../../../../shared/map/map-zone";
import { TILE_PYRAMIDS } from "../../../../shared/map/tiles";
import { mapBgUrl } from "../../../../shared/pictures";
import { boundsOf, placeOf } from "./flat-map";
import type { AreaNamePlacement } from "./layout/area-names";
import { escapeHtml } from "./markup";
import { ZoneTileLayer } from "./zone-tile-layer";

/** From the lowest to the highest. */
const PANES = {
  "mp-bg": 200,
  "mp-tiles": 210,
  "mp-land": 250,
  "mp-borders": 260,
  "mp-names": 450,
  "mp-dots": 560,
  "mp-markers": 600,
} as const;

export function makePanes(map: WidgetMap): void {
  for (const [name, z] of Object.entries(PANES)) {
    map.createPane(name).style.zIndex = String(z);
  }
}

/** Draws so much more than is seen, in views, that a drag shows no edge. */
export function linesIn(pane: keyof typeof PANES): Renderer {
  return svg({ pane, padding: 0.5 });
}

/** All of a zone that lies below its markers: made when the zone is shown, and removed as a whole. */
export class Ground {
  /** All but the tiles, which come and go, and the borders. */
  private readonly layers: readonly Layer[];
  private readonly tiles: ZoneTileLayer | null;
  private readonly borders: ReadonlyMap<string, Polygon>;
  private readonly borderLines: LayerGroup;
  private readonly names: ReadonlyMap<string, Marker>;
  private lit: string | null = null;

  constructor(
    private readonly map: WidgetMap,
    zone: MapZone,
  ) {
    const areas = placesOf(zone);
    this.names = new Map(areas.map(area => [area.key, nameOf(area)]));
    const borders = linesIn("mp-borders");
    this.layers = [...backgroundOf(zone, areas), borders, ...this.names.values()];
    for (const layer of this.layers) layer.addTo(map);
    this.tiles = tilesOf(zone);
    this.borders = new Map(areas.map(area => [area.key, outlineOf(area, "mp-border", borders)]));
    this.borderLines = layerGroup([...this.borders.values()]);
  }

  remove(): void {
    for (const layer of [this.borderLines, ...this.layers]) layer.remove();
    this.tiles?.remove();
  }

  showBorders(isOn: boolean): void {
    if (isOn) this.borderLines.addTo(this.map);
    else this.borderLines.remove();
  }

  /** Lights the border of one area; null for none. */
  light(key: string | null): void {
    if (key === this.lit) return;
    const element = (area: string | null) => area && this.borders.get(area)?.getElement();
    const [old, next] = [element(this.lit), element(key)];
    if (old) old.classList.remove("lit");
    if (next) next.classList.add("lit");
    this.lit = key;
  }

  /** Tiles come and go with the zoom. */
  checkTiles(): void {
    if (!this.tiles) return;
    const isWanted = this.tiles.showsAt(this.map.getZoom());
    if (isWanted === this.map.hasLayer(this.tiles)) return;
    if (isWanted) this.tiles.addTo(this.map);
    else this.tiles.remove();
  }

  /** Shows the names that have found room. */
  placeNames(placements: readonly AreaNamePlacement[]): void {
    const placed = new Map(placements.map(placement => [placement.key, placement]));
    for (const [key, name] of this.names) {
      const placement = placed.get(key);
      const element = name.getElement();
      element?.classList.toggle("off", !placement);
      if (!element || !placement) continue;
      element.style.setProperty("--dx", `${placement.dx}px`);
      element.style.setProperty("--dy", `${placement.dy}px`);
    }
  }
}

function backgroundOf({ background, canvas }: MapZone, areas: readonly MapArea[]): Layer[] {
  if (background.kind === "drawn") {
    const land = linesIn("mp-land");
    return [land, ...areas.map(area => outlineOf(area, "mp-region", land))];
  }
  const whole = boundsOf({ x0: 0, y0: 0, x1: canvas.width, y1: canvas.height });
  return [
    imageOverlay(mapBgUrl(background.file), whole, { pane: "mp-bg", className: "mp-picture" }),
  ];
}

function tilesOf(zone: MapZone): ZoneTileLayer | null {
  const pyramid = TILE_PYRAMIDS[zone.key];
  return zone.background.kind === "picture" && pyramid
    ? new ZoneTileLayer(zone, zone.background.width, pyramid)
    : null;
}

function outlineOf({ rings }: MapArea, className: string, renderer: Renderer): Polygon {
  const corners = rings.map(ring => ring.map(([x, y]) => placeOf(x, y)));
  const look = { className, renderer, smoothFactor: 0.6, weight: 1 };
  return polygon(corners, { ...look, interactive: false });
}

function nameOf({ name, label: [x, y] }: MapArea): Marker {
  const html = `<span>${escapeHtml(name)}</span>`;
  return marker(placeOf(x, y), {
    icon: divIcon({ className: "mp-reg off", iconSize: [0, 0], html }),
    pane: "mp-names",
    interactive: false,
    keyboard: false,
  });
}

import {
  divIcon,
  imageOverlay,
  type LatLngTuple,
  type Layer,
  type LayerGroup,
  layerGroup,
  type Marker,
  marker,
  type Polygon,
  type PolylineOptions,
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
  // Read out, they would be hundreds of loose numbers: the panel counts and finds them in words.
  map.getPane("mapPane")?.setAttribute("aria-hidden", "true");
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
  if (background.kind === "drawn") return drawnLand(areas);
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

/** How wide the shallows are around drawn land, in screen pixels: each step lies over the last. */
const SHALLOWS = [30, 23, 16, 10, 5, 1.5];
/** By such steps, areas that follow each other get shades far apart. */
const GOLDEN = 0.618;

/** As on a painted map: land in its own shades, with the sea growing lighter towards it. */
function drawnLand(areas: readonly MapArea[]): Layer[] {
  const renderer = linesIn("mp-land");
  const all = areas.map(cornersOf);
  return [
    renderer,
    ...SHALLOWS.map(reach => shape(all, { className: "mp-shallows", renderer, weight: 2 * reach })),
    shape(all, { className: "mp-land", renderer }),
    ...areas.map((area, index) =>
      shape(cornersOf(area), {
        className: "mp-region",
        renderer,
        fillOpacity: (index * GOLDEN) % 1,
      }),
    ),
  ];
}

function outlineOf(area: MapArea, className: string, renderer: Renderer): Polygon {
  return shape(cornersOf(area), { className, renderer });
}

function cornersOf({ rings }: MapArea): LatLngTuple[][] {
  return rings.map(ring => ring.map(([x, y]) => placeOf(x, y)));
}

function shape(corners: LatLngTuple[][] | LatLngTuple[][][], look: PolylineOptions): Polygon {
  return polygon(corners, { smoothFactor: 0.6, weight: 1, interactive: false, ...look });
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

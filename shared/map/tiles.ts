import type { ZoneKey } from "./zones";

/** A zone's background as a square grid of sharper tiles. */
export interface TilePyramid {
  /** Names the folder of the tiles. */
  readonly level: number;
  /** Tiles on a side. */
  readonly grid: number;
  /** Pixels on a tile's side. */
  readonly px: number;
  /** Tiles that don't exist, as "column_row". */
  readonly absent: readonly string[];
}

const PAINTED: TilePyramid = { level: 4, grid: 16, px: 256, absent: [] };

/** Zones without an entry have no tiles. */
export const TILE_PYRAMIDS: Readonly<Partial<Record<ZoneKey, TilePyramid>>> = {
  verteron: PAINTED,
  altgard: PAINTED,
  "reshanta-lower": PAINTED,
};

/** Of the grid's side: so much of the picture fades out at each edge, and no tile shows there. */
const TILE_EDGE = 0.05;

/** The path of a tile's picture on its host. */
function tilePath(zone: ZoneKey, level: number, x: number, y: number): string {
  return `${zone}/${level}/${x}_${y}.webp`;
}

/** The zoom at which a tile's pixel is a screen pixel; only there are tiles asked for. */
export function nativeTileZoom(canvasWidth: number, { grid, px }: TilePyramid): number {
  return Math.log2((grid * px) / canvasWidth);
}

/** Up to this zoom the background picture is sharp without tiles. */
export function tileThresholdZoom(
  canvasWidth: number,
  pictureWidth: number,
  pixelRatio: number,
): number {
  return -Math.log2((canvasWidth / pictureWidth) * (pixelRatio > 0 ? pixelRatio : 1));
}

/** The path of the tile that a map asks for; null where there is none. */
export function tileUrl(
  zone: ZoneKey,
  canvasWidth: number,
  pyramid: TilePyramid,
  { x, y, z }: { readonly x: number; readonly y: number; readonly z: number },
): string | null {
  const isOnGrid = (k: number) => Number.isInteger(k) && k >= 0 && k < pyramid.grid;
  if (Math.abs(z - nativeTileZoom(canvasWidth, pyramid)) > 1e-9) return null;
  if (!isOnGrid(x) || !isOnGrid(y) || pyramid.absent.includes(`${x}_${y}`)) return null;
  return tilePath(zone, pyramid.level, x, y);
}

/** What to cut off a tile at the grid's edges, as a CSS inset; null for a whole tile. */
export function tileClip({ grid }: TilePyramid, x: number, y: number): string | null {
  const [left, right] = clippedEnds(grid, x);
  const [top, bottom] = clippedEnds(grid, y);
  const insets = [top, right, bottom, left];
  return insets.some(inset => inset > 0) ? insets.map(inset => `${inset}%`).join(" ") : null;
}

/** In percent of the tile, to two decimals. */
function clippedEnds(grid: number, k: number): [start: number, end: number] {
  const start = Math.min(1, Math.max(0, TILE_EDGE * grid - k));
  const end = Math.max(start, Math.min(1, (1 - TILE_EDGE) * grid - k));
  return [Math.round(start * 10_000) / 100, Math.round((1 - end) * 10_000) / 100];
}

import type { MapZone } from "./map-zone";

/** How high the names of areas are painted on a zone's picture, as a part of its side. */
export const LETTERING = 28 / 2048;
/** Smaller ones can't be read. */
export const SMALLEST_NAME_PX = 13;

/** How names are set: those of three words and more on two lines. */
export function letteringLines(name: string): readonly string[] {
  const set = name.replaceAll("'", "’");
  const [, first, second] = /^(\S+ \S+) (\S.*)$/.exec(set) ?? [];
  return first && second ? [first, second] : [set];
}

/** How high an area's name is written on the map, in screen pixels: as it is painted, if not smaller. */
export function areaNamePx(
  { background, canvas }: Pick<MapZone, "background" | "canvas">,
  scale: number,
): number {
  const painted = background.kind === "picture" ? LETTERING * canvas.width * scale : 0;
  return Math.max(SMALLEST_NAME_PX, painted);
}

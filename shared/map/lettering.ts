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

/** Whether the names that a zone's picture carries can be read, at so many screen pixels to a canvas pixel. */
export function isLetteringLegible(
  { background, canvas }: Pick<MapZone, "background" | "canvas">,
  scale: number,
): boolean {
  return background.kind === "picture" && LETTERING * canvas.width * scale >= SMALLEST_NAME_PX;
}

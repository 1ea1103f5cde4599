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

/** How high painted names show, at so many screen pixels to a canvas pixel; 0 on a zone without a picture. */
export function letteringPx(
  { background, canvas }: Pick<MapZone, "background" | "canvas">,
  scale: number,
): number {
  return background.kind === "picture" ? LETTERING * canvas.width * scale : 0;
}

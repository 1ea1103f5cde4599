import { type Colour, colour } from "./picture";

/** The colours of a zone's ground. */
export interface Palette {
  /** What covers open land, by the kinds of country that `areas.md` knows. */
  readonly soils: Readonly<Record<string, Colour>>;
  /** Flowers, moss or drifts, in patches. */
  readonly bloom: Colour;
  readonly woodland: Colour;
  readonly marsh: Colour;
  /** Above the meadows, then where no soil holds, then where snow lies. */
  readonly heath: Colour;
  readonly rock: Colour;
  readonly cliff: Colour;
  readonly peak: Colour;
  readonly snowFrom: number;
  readonly sand: Colour;
  /** The page's own colour: no edge shows where the picture ends. */
  readonly deep: Colour;
  readonly sea: Colour;
  readonly shoal: Colour;
  readonly foam: Colour;
  readonly lake: Colour;
  /** Frozen lakes, and floes along the coast. */
  readonly ice: Colour | null;
  readonly sun: Colour;
  readonly shade: Colour;
  readonly road: Colour;
}

export function coloursOf<Name extends string>(
  hexes: Readonly<Record<Name, string>>,
): Record<Name, Colour> {
  const entries = Object.entries<string>(hexes).map(([name, hex]) => [name, colour(hex)]);
  return Object.fromEntries(entries) as Record<Name, Colour>;
}

import type { Palette } from "../palette";
import type { Drawing } from "../stamps";

/** Something that some areas are known for. */
export interface Feature {
  readonly drawings: readonly Drawing[];
  /** How many of them an area has. */
  readonly count: number;
  /** "offshore" is shallow water, or the void beside an island; "below" is where its rock hangs down. */
  readonly on: "land" | "shore" | "offshore" | "below";
}

/** All that makes one zone's picture another than the next. */
export interface Look {
  readonly palette: Palette;
  /** Islands over a void, instead of land in the sea. */
  readonly isles: boolean;
  /** From one kind of wood to the next: neighbours in the list often stand side by side. */
  readonly trees: readonly Drawing[];
  /** What grows in a marsh. */
  readonly reeds: readonly Drawing[];
  readonly houses: readonly Drawing[];
  readonly hall: Drawing;
  /** For the land around a village; they are laid side by side. Camps have none. */
  readonly fields: readonly Drawing[];
  readonly stronghold: Drawing;
  readonly kibelisk: Drawing;
  readonly battlefield: Drawing;
  /** For roads that run across, down to the right, down, and down to the left. */
  readonly bridges: readonly Drawing[];
  /** By a kind of country, for every area that has it. */
  readonly countryside: Readonly<Record<string, readonly Feature[]>>;
  /** By an area's name: what its name and its people tell of. */
  readonly landmarks: Readonly<Record<string, readonly Feature[]>>;
}

const featureOn =
  (on: Feature["on"]) =>
  (count: number, ...drawings: readonly Drawing[]): Feature => ({ drawings, count, on });

export const inland = featureOn("land");
export const ashore = featureOn("shore");
export const afloat = featureOn("offshore");
export const below = featureOn("below");

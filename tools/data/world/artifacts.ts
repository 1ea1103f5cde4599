import { readRows } from "../tables";
import { type Area, areaNamed } from "./areas";
import { markerId } from "./ids";

/** A place in Lower Reshanta that both factions fight for. */
export interface Artifact {
  readonly name: string;
  readonly area: Area;
  /** The game's numbers of its maps, one for each side. */
  readonly maps: readonly number[];
  /** The id of its entrance's marker. */
  readonly marker: string;
}

export const ARTIFACTS: readonly Artifact[] = readRows(
  new URL("./dungeons.md", import.meta.url),
  "Abyss artifacts",
  row => {
    const name = row.text("Name");
    const area = areaNamed(row.text("Area"));
    const maps = row.list("Maps").map(Number);
    return { name, area, maps, marker: markerId("dungeon", area.zone, "abyssartifact", name) };
  },
);

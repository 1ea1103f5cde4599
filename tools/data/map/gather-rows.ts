import type { GatherFamily, MapRow } from "../../../shared/map/rows";
import type { ZoneKey } from "../../../shared/map/zones";
import { areaNamed } from "../world/areas";
import { markerId } from "../world/ids";
import type { Ground } from "../world/land/land";
import type { Place } from "../world/land/zone-terrain";
import { MATERIALS, type Material } from "../world/materials";
import type { Room } from "./room";
import { type RowMaker, row } from "./row";

interface Habit {
  readonly grounds: readonly Ground[];
  /** How many nodes a patch has. */
  readonly together: number;
}

const HABITS: Readonly<Record<GatherFamily, Habit>> = {
  odyle: { grounds: ["meadow", "woods", "rock", "marsh"], together: 2 },
  ore: { grounds: ["rock"], together: 4 },
  gems: { grounds: ["rock"], together: 2 },
  logs: { grounds: ["woods"], together: 5 },
  herbs: { grounds: ["meadow", "woods"], together: 6 },
  vegetables: { grounds: ["meadow", "marsh"], together: 5 },
  shellfish: { grounds: ["shore"], together: 4 },
  berries: { grounds: ["woods", "meadow"], together: 5 },
};

/** An area with less ground than that for a material has none of it; in cells of the land. */
const LEAST_GROUND = 400;

export const gatherRows: RowMaker = (zone, room) =>
  MATERIALS.flatMap((material): MapRow[] => {
    const { item, name, family } = material;
    const { grounds, together } = HABITS[family];
    const suits = ({ ground }: Place) => grounds.includes(ground);
    return sharesOf(material, zone, room).flatMap(({ area, count }) =>
      room.patches({ id: name, area, suits }, count, together).map((at, i) =>
        row("gather", {
          id: markerId("gather", zone, name, area, i + 1),
          zone,
          at,
          name,
          facts: { area, material: name, family },
          links: { item },
        }),
      ),
    );
  });

/** Deals a zone's nodes out among its areas, by how much ground each has for them. */
function sharesOf({ family, levels, spots }: Material, zone: ZoneKey, { terrain }: Room) {
  const count = spots.find(spots => spots.zone === zone)?.count ?? 0;
  const inSpan = (level: number) => level >= levels[0] && level <= levels[1];
  const areas = terrain.areas
    .filter(({ name }) => inSpan(areaNamed(name).levels[0]))
    .map(({ name, grounds }) => ({
      name,
      cells: HABITS[family].grounds.reduce((sum, ground) => sum + grounds[ground], 0),
    }))
    .filter(({ cells }) => cells >= LEAST_GROUND);
  const all = areas.reduce((sum, { cells }) => sum + cells, 0);
  let cellsSoFar = 0;
  return areas.map(({ name, cells }) => {
    const before = Math.round((count * cellsSoFar) / all);
    cellsSoFar += cells;
    return { area: name, count: Math.round((count * cellsSoFar) / all) - before };
  });
}

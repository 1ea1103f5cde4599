/*
 * Writes the `gathering` chunk, a row for each thing that can be gathered, sorted by id. Placed
 * materials, the fragment and the unplaced materials all go through `recordOf`, which takes what
 * differs between them as its second argument. Only placed materials bring an item and a picture.
 */
import type { GatherKind, GatherRecord } from "../../../shared/database/gathering/gathering";
import type { GatherFamily } from "../../../shared/map/rows";
import { gatheredPicture } from "../world/assets";
import { distinct } from "../world/ids";
import { FRAGMENT, type Gathered, MATERIALS, UNPLACED } from "../world/materials";
import { writeChunk } from "./write-chunk";

/**
 * Keyed by `GatherFamily`, so a new family fails to compile until it has a kind here. Three
 * families share "Food".
 */
const KINDS: Readonly<Record<GatherFamily, GatherKind>> = {
  odyle: "Od",
  ore: "Ore",
  gems: "Gemstone",
  logs: "Wood",
  herbs: "Herb",
  vegetables: "Food",
  shellfish: "Food",
  berries: "Food",
};

/** Of the spots that players know, the game's own files place this much. */
const TOLD_BY_GAME = 0.35;

export function make(folder: string): void {
  const rows = [
    ...MATERIALS.map(material =>
      recordOf(material, {
        kind: KINDS[material.family],
        item: material.item,
        pic: gatheredPicture(material.picture),
      }),
    ),
    recordOf(FRAGMENT, { kind: "Fragment", item: null, pic: null }),
    ...UNPLACED.map(material => ({
      ...recordOf(material, { kind: material.kind, item: null, pic: null }),
      unconfirmed:
        "no spot on a Global map is known (the client's map data and the open maps place none)",
    })),
  ].sort((a, b) => a.id - b.id);
  // One row may stand for several objects of the game, so `in` counts object ids and `folded`
  // tells how many more there are than rows.
  const ids = distinct(rows.flatMap(({ ids, name }) => ids.map(id => ({ id, name }))));
  const joined = rows.filter(({ item }) => item !== null);
  writeChunk(folder, "gathering", {
    counts: {
      in: ids.length,
      rows: rows.length,
      folded: ids.length - rows.length,
      joinedToItem: joined.length,
      objectsJoined: joined.flatMap(({ ids }) => ids).length,
      unjoined: rows.length - joined.length,
      withMapSpots: rows.filter(({ zones }) => zones.length > 0).length,
      pictures: new Set(rows.flatMap(({ pic }) => pic ?? [])).size,
    },
    rows,
  });
}

function recordOf(
  { id, name, objects, spots }: Gathered,
  told: Pick<GatherRecord, "kind" | "item" | "pic">,
): GatherRecord {
  // `map` makes a new array, so sorting the richest zone first doesn't disturb `spots`.
  const zones = spots
    .map(({ zone, count }) => ({ zone, spots: count }))
    .sort((a, b) => b.spots - a.spots);
  const total = zones.reduce((sum, { spots }) => sum + spots, 0);
  // The ids run on from the first: id 400 with 3 objects gives 400, 401 and 402. For the count,
  // zones of 40 and 15 spots make 55, and 55 × 0.35 = 19.25 is written as 19.
  return {
    id,
    ids: Array.from({ length: objects }, (_, i) => id + i),
    name,
    kind: told.kind,
    count: Math.round(total * TOLD_BY_GAME),
    item: told.item,
    pic: told.pic,
    zones,
  };
}

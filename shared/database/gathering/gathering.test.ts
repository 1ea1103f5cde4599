import { expect, test } from "vitest";
import { filterGathering, GATHER_FILTER_DEFAULTS, type GatherFilters } from "./gather-filters";
import { gatherSpotsText } from "./gather-words";
import type { GatherRecord } from "./gathering";

type Zones = GatherRecord["zones"];

function material(name: string, kind: GatherRecord["kind"], zones: Zones): GatherRecord {
  return { id: 1, ids: [1], name, kind, count: 0, item: null, pic: null, zones };
}

const MATERIALS = [
  material("Aria", "Herb", [{ zone: "altgard", spots: 300 }]),
  material("Ruby", "Gemstone", []),
  material("Opal", "Gemstone", [
    { zone: "altgard", spots: 200 },
    { zone: "verteron", spots: 100 },
  ]),
  material("Odyle", "Od", [{ zone: "reshanta-lower", spots: 1200 }]),
  // A kind that the game has added.
  material("Cushion", "Moss" as GatherRecord["kind"], [{ zone: "altgard", spots: 300 }]),
];

test.each<[Partial<GatherFilters>, names: readonly string[]]>([
  [{}, ["Odyle", "Cushion", "Opal", "Aria", "Ruby"]],
  [{ placedOnly: true, kinds: ["Gemstone", "Herb"] }, ["Opal", "Aria"]],
  [{ query: "gems" }, ["Opal", "Ruby"]],
  [{ query: "chaotic" }, ["Odyle"]],
])("%j finds its materials in order", (part, names) => {
  const found = filterGathering(MATERIALS, { ...GATHER_FILTER_DEFAULTS, ...part });
  expect(found.map(({ name }) => name)).toEqual(names);
});

test.each<[Zones, text: string]>([
  [[], "No Global spot known"],
  [[{ zone: "verteron", spots: 1 }], "Verteron 1 spot"],
  [
    [
      { zone: "altgard", spots: 1200 },
      { zone: "verteron", spots: 1 },
    ],
    "Altgard 1,200\u00a0· Verteron 1 spots",
  ],
])("%j reads '%s'", (zones, text) => {
  expect(gatherSpotsText(material("Aria", "Herb", zones))).toBe(text);
});

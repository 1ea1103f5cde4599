/*
 * Runs `filterSkins`, `sameLookPieces` and `copiesSummary` on small made-up records. The five
 * skins share looks, slots and sources in such a way that each filter and order gives a list of
 * its own.
 */
import { expect, test } from "vitest";
import { copiesSummary } from "./look-words";
import type { LookCopy, SkinRecord } from "./looks";
import { filterSkins, SKIN_FILTER_DEFAULTS, type SkinFilters, sameLookPieces } from "./skins";

/**
 * Each skin has a second id, 50 above its first: "52" finds skin 2 by it. `part` is spread last,
 * so it overrides the defaults.
 */
const skin = (id: number, look: string, slot: string, part: Partial<SkinRecord> = {}) =>
  ({
    ...{ id, ids: [id, id + 50], look, slot, name: `${look} (Skin: ${slot})`, kind: "armor" },
    ...{ grade: "Rare", gradeName: "Rare", sources: ["Quest"], ...part },
  }) as SkinRecord;

const SKINS = [
  skin(1, "Wolf", "Set", { kind: "costume", sources: [] }),
  skin(2, "Wolf", "Helm"),
  skin(3, "Wolf", "Boots"),
  skin(4, "Adder", "Helm", { grade: "Legend", gradeName: "Epic" }),
  skin(5, "Questing Beast", "Set", { kind: "costume", sources: [] }),
];

// By default looks come first, then slots: Adder, Questing Beast, then Wolf as Boots, Helm, Set.
// "quest wolf" leaves out skin 1, a Wolf without the source "Quest".
test.each<[Partial<SkinFilters>, ids: readonly number[]]>([
  [{}, [4, 5, 3, 2, 1]],
  [{ sort: "slot" }, [3, 4, 2, 5, 1]],
  [{ sort: "grade", slot: "Helm" }, [4, 2]],
  [{ grades: ["Epic"] }, [4]],
  [{ kinds: ["costume"] }, [5, 1]],
  [{ query: "quest wolf" }, [3, 2]],
  [{ query: "quest" }, [4, 5, 3, 2]],
  [{ query: "52" }, [2]],
])("%j finds its skins in order", (part, ids) => {
  const found = filterSkins(SKINS, { ...SKIN_FILTER_DEFAULTS, ...part });
  expect(found.map(({ id }) => id)).toEqual(ids);
});

test("a costume is no piece of the armour with its look", () => {
  expect(sameLookPieces(SKINS, SKINS[1] as SkinRecord).map(({ id }) => id)).toEqual([3]);
  expect(sameLookPieces(SKINS, SKINS[0] as SkinRecord)).toEqual([]);
});

const [BOUND, TRADABLE] = [
  { bound: true, tradable: false },
  { bound: false, tradable: true },
];
const NEITHER = { bound: false, tradable: false };

// A copy for "Both" adds no faction to the words. Counts appear when the copies are neither all
// tradable nor all bound, even if both are 0.
test.each<[readonly Partial<LookCopy>[], string]>([
  [
    [
      { faction: "Elyos", ...BOUND },
      { faction: "Asmodian", ...BOUND },
    ],
    "2\u00a0· Elyos and Asmodian\u00a0· bound",
  ],
  [
    [
      { faction: "Asmodian", ...BOUND },
      { faction: "Both", ...TRADABLE },
    ],
    "2\u00a0· Asmodian\u00a0· 1 tradable, 1 bound",
  ],
  [
    [
      { faction: "Both", ...NEITHER },
      { faction: "Both", ...NEITHER },
    ],
    "2\u00a0· 0 tradable, 0 bound",
  ],
])("copies are summed up: %j", (copies, expected) => {
  expect(copiesSummary(copies as readonly LookCopy[])).toBe(expected);
});

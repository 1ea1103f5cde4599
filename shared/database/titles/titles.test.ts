import { expect, test } from "vitest";
import type { Character, Race } from "../../lookup/types";
import { mergeTitleCopies } from "./title-copies";
import { filterTitles, TITLE_FILTER_DEFAULTS, type TitleFilters } from "./title-filters";
import type { TitleRecord } from "./titles";
import { wornTitleIds } from "./worn-titles";

function title(id: number, name: string, part: Partial<TitleRecord> = {}): TitleRecord {
  return {
    id,
    name,
    ...{ grade: "Rare", gradeName: "Rare", category: "Attack", kind: "Quest", visible: true },
    faction: id < 20_000_000 ? "Elyos" : "Asmodian",
    ...{ how: null, equip: [], collection: [], pic: null },
    ...part,
  };
}

const ROWS = [
  title(11010001, "Twin"),
  title(11010002, "Twin", { equip: ["HP +10"] }),
  title(11010003, "Alone", { category: null, kind: "Item" }),
  title(11010004, "Seasonal", { visible: false, category: "Etc" }),
  title(21010002, "Twin", { equip: ["HP +20"], collection: ["MP +1"] }),
  title(21010003, "Twin"),
  title(21010004, "Seasonal", { visible: false, grade: "Legend", gradeName: "Epic" }),
  title(21010005, "Twin"),
];

test("titles of one name are paired by their ids, and what is left in order", () => {
  const titles = mergeTitleCopies(ROWS);
  expect(titles.map(({ copies, faction }) => [faction, ...copies.map(({ id }) => id)])).toEqual([
    ["Both", 11010001, 21010003],
    ["Both", 11010002, 21010002],
    ["Elyos", 11010003],
    ["Elyos", 11010004],
    ["Asmodian", 21010004],
    ["Asmodian", 21010005],
  ]);
  expect(titles.map(({ differs }) => differs).slice(0, 3)).toEqual([
    [],
    ["equip", "collection"],
    [],
  ]);
});

test.each<[Partial<TitleFilters>, ids: readonly number[]]>([
  // The worn one shows though the game's window hides it.
  [{}, [21010004, 11010003, 11010001, 11010002, 21010005]],
  [{ sort: "slot" }, [21010004, 11010001, 11010002, 21010005, 11010003]],
  [{ sort: "kind", hidden: true }, [11010003, 21010004, 11010004, 11010001, 11010002, 21010005]],
  [{ worn: true }, [21010004]],
  [{ slots: ["none"] }, [11010003]],
  [{ factions: ["Asmodian"] }, [21010004, 11010001, 11010002, 21010005]],
  [{ grades: ["Epic"], kind: "Quest" }, [21010004]],
  [{ query: "+20 twin" }, [11010002]],
  [{ query: "21010002" }, [11010002]],
])("%j finds its titles in order", (part, ids) => {
  const filters = { ...TITLE_FILTER_DEFAULTS, ...part };
  const found = filterTitles(mergeTitleCopies(ROWS), filters, new Set([21010004]));
  expect(found.map(({ id }) => id)).toEqual(ids);
});

test.each<[Race | null, category: string, name: string, ids: readonly number[]]>([
  ["asmodian", "Attack", "Twin", [21010002]],
  ["elyos", "Attack", "Twin", [11010001]],
  [null, "Attack", "Twin", [11010001]],
  ["asmodian", "Attack", "Alone", [11010003]],
  ["elyos", "Defense", "Twin", []],
  ["elyos", "Attack", "Unheard of", []],
])("a character of race %s who wears for %s the title %s", (race, category, name, ids) => {
  const equipped = { name, grade: null, effects: [] };
  const groups = [
    { category, owned: 1, total: 9, equipped },
    { category: "Etc", owned: 0, total: 9, equipped: null },
  ];
  const character = { race, titles: { owned: 1, total: 18, groups } } as Partial<Character>;
  expect([...wornTitleIds(ROWS, character as Character)]).toEqual(ids);
});

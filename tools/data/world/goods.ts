import { SLOT_GROUPS } from "../../../shared/database/items/items";
import type { Grade } from "../../../shared/database/words/grades";
import { type Row, readRows } from "../tables";
import { assetPath } from "./assets";
import { FAMILIES, familyNamed } from "./families";
import { gearGrade } from "./gear";
import { gradeShown } from "./grades";
import { numberFrom } from "./ids";
import type { Item } from "./item";
import { lookUp } from "./look-up";

const FILE = new URL("./items.md", import.meta.url);

/** How the goods of a table are sorted in the index. */
const KINDS = readRows(FILE, "Kinds", row => ({
  table: row.text("Table"),
  slot: row.oneOf("Slot", SLOT_GROUPS),
  type: row.text("Type"),
  category: row.optional("Category"),
  /** The first three digits of their ids. */
  id: row.text("Id"),
}));
const kindOf = lookUp("table of goods", KINDS, kind => kind.table);

/** Everything that is neither gear nor arcana. */
export const GOODS: readonly Item[] = [
  ...goodsIn("Gathered materials", row => ({
    id: row.number("Id"),
    icon: assetPath(row.text("Picture")),
    from: ["Gathering"],
  })),
  ...spoils(),
  ...goodsIn("Rare finds", row => ({
    family: familyNamed(row.text("Family")),
    about: `${row.text("What it does")}.`,
  })),
  ...goodsIn("Goods of peoples", row => ({
    name: row.text("Good"),
    family: familyNamed(row.text("People")),
  })),
  ...goodsIn("Worked and rare materials", idAndSource),
  ...goodsIn("Potions and scrolls", row => ({
    ...idAndSource(row),
    category: row.text("Kind"),
    level: row.number("Level"),
    about: `${row.text("What it does")}.`,
  })),
  ...goodsIn("Food and drink", row => {
    const kind = row.oneOf("Kind", ["Food", "Drink"]);
    return {
      category: kind,
      level: row.number("Level"),
      race: row.ifAny("For", () => row.oneOf("For", ["Elyos", "Asmodians"])) ?? "All",
      from: ["Crafting"],
      about: `${row.text("What it does")} for ${kind === "Food" ? 30 : 15} minutes.`,
    };
  }),
  ...manastones(),
  ...goodsIn("Theostones", row => ({
    grade: "Unique",
    from: ["Nightmare", "Awakening towers"],
    about: `${row.text("What it does")}.`,
  })),
  ...goodsIn("Keys, chests and stones", row => ({
    ...idAndSource(row),
    level: row.number("Level"),
    about: `${row.text("What it is")}.`,
  })),
];

type Told = Partial<Item>;

function goodsIn(table: string, tell: (row: Row) => Told): Item[] {
  return readRows(FILE, table, row => {
    const told = tell(row);
    const grade = told.grade ?? gradeShown(row.text("Grade"));
    return good(table, row, told.name ?? row.text("Name"), grade, told);
  });
}

function idAndSource(row: Row): Told {
  const id = row.optionalNumber("Id");
  return { from: row.list("From", "; "), ...(id === null ? {} : { id }) };
}

function good(table: string, row: Row, name: string, grade: Grade, told: Told = {}): Item {
  const { slot, type, category, id: digits } = kindOf(table);
  const first = Number(`${digits}000000`);
  const id = told.id ?? numberFrom(`items of ${table}`, [name], first, first + 999_999);
  return {
    id,
    name,
    grade,
    slot,
    type,
    category: category ?? "",
    level: 1,
    itemLevel: 0,
    race: "All",
    icon: assetPath(`Icon_Item_${id}.png`),
    from: [],
    row,
    family: null,
    stats: [],
    about: null,
    set: null,
    gear: null,
    ...told,
  };
}

/** Every family of creatures leaves two materials, by its body. */
function spoils(): Item[] {
  const table = "Spoils of creatures";
  const bodies = readRows(FILE, table, row => ({
    row,
    body: row.text("Body"),
    common: row.text("Common"),
    rare: row.text("Rare"),
  }));
  const spoilsOf = lookUp("body with spoils", bodies, ({ body }) => body);
  return FAMILIES.filter(({ genus }) => genus !== null).flatMap(family => {
    const { row, common, rare } = spoilsOf(family.body);
    return [
      good(table, row, `${family.name} ${common}`, "Common", { family }),
      good(table, row, `${family.name} ${rare}`, "Rare", { family }),
    ];
  });
}

/** One stone in four grades, under one name. */
function manastones(): Item[] {
  const grades = ["Common", "Rare", "Epic", "Unique"].map(gearGrade);
  return readRows(FILE, "Manastones", row => {
    const [name, stat] = [row.text("Name"), row.text("Stat")];
    return grades.map(({ digit, grade }, place) => {
      const value = Math.round(row.number("Value") * (1 + place / 2));
      return good("Manastones", row, name, grade, {
        id: Number(`${row.text("Id")}${digit}0001`),
        stats: [{ name: stat, min: null, value: String(value) }],
        about: "Fits into any place for manastones.",
      });
    });
  }).flat();
}

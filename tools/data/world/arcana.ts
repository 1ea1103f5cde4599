import type { ArcanaGrade, ArcanaSet } from "../../../shared/database/items/arcana-sets";
import { SHOWN_GRADES } from "../../../shared/database/words/grades";
import { type Row, readRows } from "../tables";
import { assetPath } from "./assets";
import { gearGrade } from "./gear";
import type { Item } from "./item";

const FILE = new URL("./items.md", import.meta.url);

const PIECES = readRows(FILE, "Pieces of arcana", row => ({
  name: row.text("Piece"),
  id: row.text("Id"),
  stat: row.text("Stat"),
  value: row.number("Value"),
}));
const [BEST, ...LOWER] = ["Unique", "Epic", "Rare", "Common"].map(gearGrade);

const SETS = readRows(FILE, "Arcana", row => ({ row, set: setIn(row) }));
export const ARCANA_SETS: readonly ArcanaSet[] = SETS.map(({ set }) => set);

function setIn(row: Row): ArcanaSet {
  const number = row.text("Number").padStart(4, "0");
  const pieces = PIECES.map(piece => {
    const name = `${piece.name} of ${row.text("Of")}`;
    const at = ({ grade, digit }: ReturnType<typeof gearGrade>): ArcanaGrade => ({
      id: Number(`${piece.id}${digit}${number}`),
      name,
      grade,
      gradeName: SHOWN_GRADES[grade],
    });
    return { ...at(BEST as typeof BEST & {}), grades: LOWER.map(at) };
  });
  return {
    id: row.text("Set"),
    name: row.text("Name"),
    seed: pieces[0]?.id ?? 0,
    category: PIECES[0]?.name ?? "",
    type: "Equip",
    pieces,
    bonuses: [2, 4].map(pieces => ({ pieces, effects: [row.text(`${pieces} pieces`)] })),
  };
}

export const ARCANA: readonly Item[] = SETS.flatMap(({ row, set }) =>
  PIECES.flatMap(({ name: category, stat, value }, place) => {
    const best = set.pieces[place];
    const grades = best ? [best, ...best.grades] : [];
    return grades.map(({ id, name, grade }, below): Item => {
      // Each grade above Common gives half as much again.
      const worth = Math.round(value * (1 + (LOWER.length - below) / 2));
      return {
        id,
        name,
        grade,
        slot: "arcana",
        type: set.type,
        category,
        level: 45,
        itemLevel: 0,
        race: "All",
        icon: assetPath(`Icon_Arcana_${id}.png`),
        from: ["Sealed dungeons", "Transcendence"],
        row,
        family: null,
        stats: [{ name: stat, min: null, value: String(worth) }],
        about: null,
        set: set.id,
        gear: null,
      };
    });
  }),
);

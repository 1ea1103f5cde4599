import { GRADE_NAMES } from "../../../shared/database/items/items";
import type { WingRecord } from "../../../shared/database/looks/looks";
import { SHOWN_GRADES } from "../../../shared/database/words/grades";
import { WINGS, type Wings } from "../world/looks";
import { writeChunk } from "./write-chunk";

export function make(folder: string): void {
  const rows = WINGS.map(recordOf).sort(byGrade);
  const ids = rows.flatMap(({ ids }) => ids).length;
  writeChunk(folder, "wings", {
    counts: { in: ids, wings: rows.length, folded: ids - rows.length, withIcon: rows.length },
    rows,
  });
}

function byGrade(a: WingRecord, b: WingRecord): number {
  const grades: readonly string[] = GRADE_NAMES;
  const difference = grades.indexOf(a.gradeName) - grades.indexOf(b.gradeName);
  return difference || a.name.localeCompare(b.name, "en");
}

function recordOf({
  id,
  asmodianId,
  asmodian,
  name,
  grade,
  icon,
  trade,
  sources,
}: Wings): WingRecord {
  const copy = { bound: trade === "bound", tradable: trade === "tradable" };
  return {
    id,
    ids: [id, asmodianId],
    name,
    grade,
    gradeName: SHOWN_GRADES[grade],
    faction: "Both",
    icon,
    copies: [
      { id, faction: "Elyos", ...copy },
      {
        id: asmodianId,
        faction: "Asmodian",
        ...(asmodian && { icon: asmodian.icon }),
        ...copy,
      },
    ],
    sources,
    inIndex: false,
  };
}

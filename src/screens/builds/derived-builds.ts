import { priorityFrom } from "../../../shared/builds/build";
import type { BuildView } from "../../../shared/builds/build-view";
import { derivedNotesFrom } from "../../../shared/builds/derived-notes";
import { hotbarFrom } from "../../../shared/builds/hotbar";
import { macrosFrom } from "../../../shared/builds/macros";
import type { BuildsCatalog } from "../../../shared/catalog/builds";
import { isRecord, listOf, recordOf } from "../../../shared/untrusted";

type DerivedRow = Readonly<Record<string, unknown>>;

/** What the build rules made for each class, by its key. The first row of a class counts. */
export function derivedByClass(table: unknown): ReadonlyMap<string, DerivedRow> {
  const rows = new Map<string, DerivedRow>();
  for (const row of listOf(recordOf(table).classes)) {
    if (!isRecord(row) || typeof row.classKey !== "string" || rows.has(row.classKey)) continue;
    rows.set(row.classKey, row);
  }
  return rows;
}

/** Gives the builds of top players the hotbar, priority and macros of the rules. */
export function mergeDerived(
  builds: readonly BuildView[],
  table: unknown,
  catalog: BuildsCatalog,
): BuildView[] {
  const rows = derivedByClass(table);
  return builds.map(build => {
    const row = rows.get(build.classKey);
    const known = catalog.classes.get(build.classKey);
    if (build.origin !== "top" || !row || !known) return build;
    const hotbar = hotbarFrom(row.hotbar, known);
    return {
      ...build,
      hotbar,
      priority: priorityFrom(row.priority, known),
      macros: macrosFrom(row.macros, hotbar),
      derived: derivedNotesFrom(row.notes, known),
    };
  });
}

/** By skill id, the damage of a cast in casts of the class's filler; empty without recorded fights. */
export function perCastOf(table: unknown, classKey: string): ReadonlyMap<number, number> {
  const casts = Object.entries(recordOf(derivedByClass(table).get(classKey)?.perCast));
  return new Map(
    casts.flatMap(([id, hit]) =>
      /^\d+$/.test(id) && typeof hit === "number" && Number.isFinite(hit) && hit > 0
        ? [[Number(id), hit]]
        : [],
    ),
  );
}

/** The build with its skills for staggered targets on the main stack, as far as it has that choice. */
export function withAlternative(build: BuildView): BuildView {
  const { derived } = build;
  if (!derived?.alternative) return build;
  const { hotbar, macros, lines } = derived.alternative;
  const others = derived.lines.filter(({ section }) => section !== "hotbar" && section !== "macro");
  return { ...build, hotbar, macros, derived: { ...derived, lines: [...others, ...lines] } };
}

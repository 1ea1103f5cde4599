import {
  type ChecklistRow,
  inPeriod,
  type RowGroup,
  rowGroups,
} from "../../../shared/checklist/rows";
import type { ChecklistSettings } from "../../../shared/checklist/types";

/** The rows as the tab lists them, with the one that a link led to in any case. */
export function groupWithLinked(
  rows: readonly ChecklistRow[],
  settings: ChecklistSettings,
  linked: string | null,
): readonly RowGroup[] {
  const groups = rowGroups(rows, settings, linked);
  const row = rows.find(({ id }) => id === linked);
  if (!row || inPeriod(row, settings.show)) return groups;
  const [first = { key: "all" as const, rows: [] }, ...others] = groups;
  return [{ ...first, rows: [row, ...first.rows] }, ...others];
}

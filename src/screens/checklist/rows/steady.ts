import { type ComponentType, type MemoExoticComponent, memo } from "react";
import type { ChecklistRow } from "../../../../shared/checklist/rows";

interface RowProps {
  readonly row: ChecklistRow;
}

/**
 * For the parts of a row that show no countdown. The rows are worked out each second; these parts are
 * drawn again only when there is something new in theirs.
 */
export function steady<Props extends RowProps>(
  part: ComponentType<Props>,
): MemoExoticComponent<ComponentType<Props>> {
  return memo(
    part,
    (before, after) =>
      isSame({ ...before, row: null }, { ...after, row: null }) && isSame(before.row, after.row),
  );
}

function isSame(one: object, other: object): boolean {
  const fields = Object.entries(one);
  return fields.every(([key, value]) => Object.is(value, other[key as keyof typeof other]));
}

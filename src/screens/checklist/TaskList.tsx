import { type KeyboardEvent, memo, useRef } from "react";
import { type ChecklistRow, tallyOf } from "../../../shared/checklist/rows";
import type { ChecklistSettings } from "../../../shared/checklist/types";
import type { RowKit } from "./rows/row-kit";
import { sectionTitle } from "./rows/row-words";
import { TaskRow } from "./rows/TaskRow";
import { tellsTime } from "./rows/task-timing";
import { groupWithLinked } from "./sections";
import type { LinkedTask } from "./use-linked-task";
import { useSettledRows } from "./use-settled-rows";

interface TaskListProps {
  /** All of the character's tasks. */
  readonly rows: readonly ChecklistRow[];
  readonly settings: ChecklistSettings;
  readonly linked: LinkedTask;
  readonly now: number;
  readonly kit: RowKit;
}

/** The tasks that the filters leave, in their sections. */
export const TaskList = memo(({ rows, settings, linked, now, kit }: TaskListProps) => {
  const list = useRef<HTMLDivElement>(null);
  const settled = useSettledRows(rows, list);
  const byId = new Map(rows.map(row => [row.id, row]));
  const placed = rows.map(row => ({ ...row, done: settled.has(row.id) }));
  const sections = groupWithLinked(placed, settings, linked.id).map(group => ({
    ...group,
    rows: group.rows.flatMap(({ id }) => byId.get(id) ?? []),
  }));
  return (
    <>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keys are those of the ticks within. */}
      <div ref={list} className="cl-list" onKeyDown={stepThroughTicks}>
        {sections.map(section => {
          const { done, total } = tallyOf(section.rows);
          return (
            <section key={section.key}>
              <h3 className="cl-section">
                {sectionTitle(section, settings.show)}{" "}
                <span className="count">
                  {done}/{total}
                </span>
              </h3>
              <ul>
                {section.rows.map(row => (
                  <TaskRow
                    key={row.id}
                    row={row}
                    now={tellsTime(row) ? now : 0}
                    kit={kit}
                    isLinked={row.id === linked.glowing}
                    isSettled={row.done && settled.has(row.id)}
                  />
                ))}
              </ul>
            </section>
          );
        })}
      </div>
      {sections.length === 0 && (
        <p className="cl-nothing">Nothing under this filter: its rows are hidden.</p>
      )}
    </>
  );
});

const STEPS: Readonly<Record<string, number>> = { ArrowDown: 1, ArrowUp: -1 };

/** Up and Down lead from tick to tick: each row has several other stops of the Tab key. */
function stepThroughTicks(event: KeyboardEvent<HTMLElement>): void {
  const { key, target, currentTarget, altKey, ctrlKey, metaKey, shiftKey } = event;
  const step = STEPS[key];
  if (!step || event.defaultPrevented || altKey || ctrlKey || metaKey || shiftKey) return;
  if (!(target instanceof Element) || target.matches("input")) return;
  const rows = [...currentTarget.querySelectorAll(".cl-task")];
  const next = rows[rows.findIndex(row => row.contains(target)) + step];
  const tick = next?.querySelector<HTMLElement>(".cl-check, .cl-stepper [tabindex='0']");
  if (!tick) return;
  event.preventDefault();
  tick.focus();
}

import { memo, useCallback, useRef } from "react";
import { characterOf } from "../../../shared/checklist/characters";
import { progressOf, rowsOf, tallyOf } from "../../../shared/checklist/rows";
import type {
  ChecklistCharacter,
  ChecklistView,
  CustomTask,
} from "../../../shared/checklist/types";
import { countdownWords } from "../../../shared/words/spans";
import type { ServerNames } from "../../checklist/character-words";
import { HiddenList } from "../../controls/HiddenList";
import { useFocusInSight } from "../../controls/use-focus-in-sight";
import { useSame } from "../../keep-same";
import type { Schedule } from "../../timers/use-schedule";
import { CharacterHead } from "./characters/CharacterHead";
import { checklistStore } from "./checklist-store";
import { OwnTasks } from "./own-tasks/OwnTasks";
import { taskDraftOf, withOwnTask } from "./own-tasks/own-task-draft";
import { useOpenForm } from "./own-tasks/use-open-form";
import type { RowPatch } from "./rows/row-patches";
import { allDoneUntil, sectionTitle } from "./rows/row-words";
import { TaskRow } from "./rows/TaskRow";
import { groupWithLinked } from "./sections";
import type { LinkedTask } from "./use-linked-task";
import { useOpenLookup } from "./use-open-lookup";
import { useRowKit } from "./use-row-kit";
import { useSettledRows } from "./use-settled-rows";

interface CharacterChecklistProps {
  readonly view: ChecklistView;
  readonly schedule: Schedule;
  readonly character: ChecklistCharacter;
  readonly serverNames: ServerNames;
  readonly linked: LinkedTask;
  readonly now: number;
}

/** One character's tasks. Whatever opens in here belongs to it: give it the character's key. */
export const CharacterChecklist = memo((props: CharacterChecklistProps) => {
  const { view, schedule, character, serverNames, linked, now } = props;
  const { tasks, settings, you, looks } = view;
  const { file, settings: timerSettings } = schedule;
  const { key, name, server, custom, hidden } = character;
  const { region } = timerSettings;
  const { show } = settings;
  useFocusInSight(Object.entries(character.priority).join());

  const form = useOpenForm(key);
  const openLookup = useOpenLookup();
  const { id: linkedId, forget } = linked;
  const change = useCallback(
    async (patch: RowPatch) => {
      // Whoever hides the row that a link led to has seen it.
      if (patch.hidden?.some(id => id === linkedId && !hidden.includes(id))) forget();
      const changed = await checklistStore.change({ characters: [{ name, server, ...patch }] });
      return changed.settings;
    },
    [name, server, hidden, linkedId, forget],
  );
  const { open } = form;
  const onEdit = useCallback((task: CustomTask) => open(taskDraftOf(task)), [open]);
  const kit = useRowKit(view, schedule, character, now, { change, onEdit });

  // They are worked out each second, and drawn anew where they have news.
  const rows = useSame(rowsOf(settings, character, tasks, file, region, now));
  const byId = new Map(rows.map(row => [row.id, row]));
  const list = useRef<HTMLDivElement>(null);
  const settled = useSettledRows(rows, list);
  const placed = rows.map(row => ({ ...row, done: settled.has(row.id) }));
  const sections = groupWithLinked(placed, settings, linked.id).map(group => ({
    ...group,
    rows: group.rows.flatMap(({ id }) => byId.get(id) ?? []),
  }));
  const hiddenRows = rows.filter(row => row.hidden && !row.isResting && row.id !== linked.id);
  const openAgain = allDoneUntil(rows, show, file, region, now);

  /** What could not be written is in force all the same. */
  const save = async (task: CustomTask) => {
    const kept = await change({ custom: withOwnTask(custom, task) });
    const isKept = characterOf(kept, key)?.custom.some(({ id }) => id === task.id) === true;
    if (isKept) open(null);
    return isKept;
  };

  return (
    <section className="card" aria-label={`${name}'s checklist`}>
      <CharacterHead
        character={character}
        progress={progressOf(rows, show)}
        you={you}
        serverNames={serverNames}
        looks={looks}
        now={now}
        clock12={timerSettings.clock12}
        onMain={() => change({ main: true })}
        onRemove={() => checklistStore.change({ remove: [key] })}
        onLook={openLookup}
        onRetry={() => checklistStore.change({ match: [key] })}
      />
      {openAgain !== null && (
        <p className="cl-all-done">
          All done until the reset · in {countdownWords(openAgain - now)}
        </p>
      )}
      <div ref={list}>
        {sections.map(section => {
          const { done, total } = tallyOf(section.rows);
          return (
            <section key={section.key}>
              <h3 className="cl-section">
                {sectionTitle(section, show)}{" "}
                <span className="count">
                  {done}/{total}
                </span>
              </h3>
              <ul>
                {section.rows.map(row => (
                  <TaskRow
                    key={row.id}
                    row={row}
                    now={now}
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
      <OwnTasks owner={name} count={custom.length} form={form} onSave={save} />
      <HiddenList
        className="cl-hidden"
        kind="task"
        things={hiddenRows}
        onShow={ids => change({ hidden: hidden.filter(id => !ids.includes(id)) })}
        onHide={ids => change({ hidden: [...hidden, ...ids] })}
      />
    </section>
  );
});

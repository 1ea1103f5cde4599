import { memo, useCallback, useMemo } from "react";
import { characterOf } from "../../../shared/checklist/characters";
import { progressOf, rowsOf } from "../../../shared/checklist/rows";
import { nameAmong, type ServerNames } from "../../../shared/checklist/server-words";
import type {
  ChecklistCharacter,
  ChecklistView,
  CustomTask,
} from "../../../shared/checklist/types";
import { countdownWords } from "../../../shared/words/spans";
import { HiddenList } from "../../controls/HiddenList";
import { useFocusInSight } from "../../controls/use-focus-in-sight";
import { Following } from "../../moments/Later";
import { useSame } from "../../records/keep-same";
import type { Schedule } from "../../timers/use-schedule";
import { CharacterHead } from "./characters/CharacterHead";
import { checklistStore } from "./checklist-store";
import { OwnTasks, openFormOf } from "./own-tasks/OwnTasks";
import { withOwnTask } from "./own-tasks/own-task-draft";
import { datedPatch, type RowPatch } from "./rows/row-patches";
import { allDoneUntil } from "./rows/row-words";
import { TaskList } from "./TaskList";
import type { LinkedTask } from "./use-linked-task";
import { useOpenLookup } from "./use-open-lookup";
import { useRowKit } from "./use-row-kit";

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
  const { file } = schedule;
  const { key, name, server, custom } = character;
  const { region, clock12 } = schedule.settings;
  const { show } = settings;
  useFocusInSight(Object.entries(character.priority).join());

  const openLookup = useOpenLookup();
  const hiddenNow = useCallback(
    () => characterOf(checklistStore.now().settings, key)?.hidden,
    [key],
  );
  const change = useCallback(
    async (patch: RowPatch) => {
      const changed = await checklistStore.change({
        characters: [{ name, server, ...datedPatch(patch, Date.now()) }],
      });
      return changed.settings;
    },
    [name, server],
  );
  const onEdit = useCallback(({ id }: CustomTask) => openFormOf(key).choose({ id }), [key]);
  const kit = useRowKit(view, schedule, character, now, { hiddenNow, change, onEdit });

  // They are worked out each second, and drawn anew where they have news.
  const workedOut = useMemo(
    () => rowsOf(settings, character, tasks, file, region, now),
    [settings, character, tasks, file, region, now],
  );
  const rows = useSame(workedOut);
  const hiddenRows = rows.filter(row => row.hidden && row.id !== linked.id);
  const openAgain = allDoneUntil(rows, show, file, region, now);

  /** What could not be written is in force all the same. */
  const save = async (task: CustomTask) => {
    const kept = await change({ custom: withOwnTask(custom, task) });
    return characterOf(kept, key)?.custom.some(({ id }) => id === task.id) === true;
  };

  return (
    <section className="card" aria-label={`${name}'s checklist`}>
      {/* A tick shows on its row first. */}
      <Following>
        <CharacterHead
          character={character}
          progress={progressOf(rows, show)}
          you={you}
          serverNames={serverNames}
          looks={looks}
          now={now}
          clock12={clock12}
          onMain={() => change({ main: true })}
          onRemove={() => checklistStore.change({ remove: [key] })}
          onLook={openLookup}
          onRetry={() => checklistStore.change({ match: [key] })}
        />
      </Following>
      {openAgain !== null && (
        <p className="cl-all-done">
          All done until the reset · in {countdownWords(openAgain - now)}
        </p>
      )}
      <TaskList rows={rows} settings={settings} linked={linked} now={now} kit={kit} />
      <OwnTasks character={character} onSave={save} />
      <HiddenList
        className="cl-hidden"
        kind="task"
        things={hiddenRows}
        owner={nameAmong(character, settings.characters, serverNames)}
        hiddenNow={hiddenNow}
        onShow={ids => change({ hidden: hiddenNow()?.filter(id => !ids.includes(id)) })}
        onHide={ids => change({ hidden: [...(hiddenNow() ?? []), ...ids] })}
      />
    </section>
  );
});

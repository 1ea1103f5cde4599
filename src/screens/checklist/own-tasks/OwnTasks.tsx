import { MAX_CUSTOM_TASKS } from "../../../../shared/checklist/own-tasks";
import type { ChecklistCharacter, CustomTask } from "../../../../shared/checklist/types";
import { keptChoices, useAsFound, useKeptChoice } from "../../../choices/use-kept-choice";
import { CustomTaskForm } from "./CustomTaskForm";
import { formKey } from "./own-task-draft";

const NEW = "new";
/** The id of the own task whose form is open, or "new". Opened again, it is another one: it shows itself. */
const openForms = keptChoices<{ readonly id: string } | null>(null);
/** By a character's key. */
export const openFormOf = (character: string) => openForms(formKey(character));

interface OwnTasksProps {
  readonly character: ChecklistCharacter;
  readonly onSave: (task: CustomTask) => Promise<boolean>;
}

/** Where the player's own tasks are made and changed; their rows stand in the list. */
export function OwnTasks({ character, onSave }: OwnTasksProps) {
  const { key, name, custom } = character;
  const [open, setOpen] = useKeptChoice(openFormOf(key));
  const isFound = useAsFound(open);
  const edited = custom.find(({ id }) => id === open?.id) ?? null;
  if (open && (edited || open.id === NEW)) {
    return (
      <CustomTaskForm
        key={open.id}
        task={edited}
        isFound={isFound}
        owner={character}
        onSave={async task => {
          const isKept = await onSave(task);
          if (isKept) setOpen(null);
          return isKept;
        }}
        onClose={() => setOpen(null)}
        onReopen={() => setOpen(open)}
      />
    );
  }
  const isFull = custom.length >= MAX_CUSTOM_TASKS;
  return (
    <div className="cl-own">
      <button
        type="button"
        className="btn btn-s"
        disabled={isFull}
        title={isFull ? `At most ${MAX_CUSTOM_TASKS}` : undefined}
        onClick={() => setOpen({ id: NEW })}
      >
        Add a task
      </button>
      <p>
        Your own tasks: a legion boss, a craft, anything with a daily or weekly limit. {name}'s
        only.
      </p>
    </div>
  );
}

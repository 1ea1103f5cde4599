import { MAX_CUSTOM_TASKS } from "../../../../shared/checklist/own-tasks";
import type { CustomTask } from "../../../../shared/checklist/types";
import { CustomTaskForm } from "./CustomTaskForm";
import { EMPTY_TASK_DRAFT } from "./own-task-draft";
import type { OpenForm } from "./use-open-form";

interface OwnTasksProps {
  /** The name of the character whose tasks they are. */
  readonly owner: string;
  /** How many there are. */
  readonly count: number;
  readonly form: OpenForm;
  readonly onSave: (task: CustomTask) => Promise<boolean>;
}

/** Where the player's own tasks are made and changed; their rows stand in the list. */
export function OwnTasks({ owner, count, form, onSave }: OwnTasksProps) {
  const { draft, isFound, open, keep } = form;
  if (draft) {
    return (
      <CustomTaskForm
        key={draft.id}
        initial={draft}
        isFound={isFound}
        owner={owner}
        onType={keep}
        onSave={onSave}
        onCancel={() => open(null)}
      />
    );
  }
  const isFull = count >= MAX_CUSTOM_TASKS;
  return (
    <div className="cl-own">
      <button
        type="button"
        className="btn btn-s"
        disabled={isFull}
        title={isFull ? `At most ${MAX_CUSTOM_TASKS}` : undefined}
        onClick={() => open(EMPTY_TASK_DRAFT)}
      >
        Add a task
      </button>
      <p>
        Your own tasks: a legion boss, a craft, anything with a daily or weekly limit. {owner}'s
        only.
      </p>
    </div>
  );
}

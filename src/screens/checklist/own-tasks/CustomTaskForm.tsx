import { type FormEvent, useState } from "react";
import { NAME_MAX } from "../../../../shared/checklist/characters";
import { NOTE_MAX } from "../../../../shared/checklist/own-tasks";
import type { CustomTask } from "../../../../shared/checklist/types";
import { DigitsField, FormEnd, type FormProblem, TextField } from "../../../controls/Form";
import { SegmentedRadio } from "../../../controls/SegmentedRadio";
import { showWhole } from "../../../controls/show-whole";
import { type TaskDraft, taskFromDraft } from "./own-task-draft";

const CADENCE_CHOICES = [
  { id: "daily", label: "Daily" },
  { id: "weekly", label: "Weekly" },
] as const;

interface CustomTaskFormProps {
  /** What the form opens with; from then on it keeps its own. */
  readonly initial: TaskDraft;
  /** The player finds it as it was left: it neither takes the focus nor moves the page. */
  readonly isFound: boolean;
  /** The name of the character whose task it is. */
  readonly owner: string;
  readonly onType: (draft: TaskDraft) => void;
  /** Answers whether the task was kept. */
  readonly onSave: (task: CustomTask) => Promise<boolean>;
  readonly onCancel: () => void;
}

export function CustomTaskForm(props: CustomTaskFormProps) {
  const { initial, isFound, owner, onType, onSave, onCancel } = props;
  const [draft, setDraft] = useState(initial);
  const [problem, setProblem] = useState<FormProblem | null>(null);
  const [isSaving, setSaving] = useState(false);
  const change = (part: Partial<TaskDraft>) => {
    const next = { ...draft, ...part };
    setDraft(next);
    onType(next);
    setProblem(null);
  };

  const save = async (event: FormEvent) => {
    event.preventDefault();
    if (isSaving) return;
    const task = taskFromDraft(draft);
    if ("error" in task) return setProblem(task);
    setSaving(true);
    const isKept = await onSave(task);
    setSaving(false);
    if (!isKept) setProblem({ error: "The app could not keep this task. Try again." });
  };

  return (
    <form
      ref={isFound ? undefined : showWhole}
      className="form cl-task-form"
      aria-label={initial.id === null ? "Add a task" : `Edit ${initial.name}`}
      onSubmit={save}
    >
      <h3>{initial.id === null ? `Add a task to ${owner}` : "Edit your task"}</h3>
      <TextField
        label="Name"
        className="field-name"
        maxLength={NAME_MAX}
        placeholder="Legion boss"
        autoFocus={!isFound}
        value={draft.name}
        onChange={name => change({ name })}
      />
      <div className="field">
        <span>Clears</span>
        <SegmentedRadio
          label="Clears"
          value={draft.cadence}
          choices={CADENCE_CHOICES}
          onChange={cadence => change({ cadence })}
          choosesByArrow
        />
      </div>
      <DigitsField
        label="Times"
        maxLength={2}
        value={draft.count}
        onChange={count => change({ count })}
      />
      <TextField
        label="Note"
        className="cl-note-field"
        maxLength={NOTE_MAX}
        placeholder="Saturday 21:00 with the legion"
        value={draft.note}
        onChange={note => change({ note })}
      />
      <FormEnd submit="Save" isBusy={isSaving} problem={problem} onCancel={onCancel} />
    </form>
  );
}

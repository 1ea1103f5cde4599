import { memo } from "react";
import type { ChecklistRow } from "../../../../shared/checklist/rows";
import { ListBox, type ListBoxGroup } from "../../../controls/ListBox";
import type { RowKit } from "./row-kit";
import { choicePatch, type RowChoice } from "./row-patches";

const PRIORITY_CHOICES: ListBoxGroup<RowChoice> = {
  choices: [
    { value: "high", label: "High" },
    { value: "normal", label: "Normal" },
    { value: "low", label: "Low" },
    { value: "hide", label: "Hide" },
  ],
};
const OWN_TASK_CHOICES: ListBoxGroup<RowChoice> = {
  label: "Your task",
  choices: [
    { value: "edit", label: "Edit" },
    { value: "delete", label: "Delete" },
  ],
};
const SHIPPED = [PRIORITY_CHOICES];
const OWN = [PRIORITY_CHOICES, OWN_TASK_CHOICES];

interface PriorityMenuProps {
  readonly row: ChecklistRow;
  readonly kit: RowKit;
  /** Asks whether the own task is really to go. */
  readonly setAsking: (isAsking: boolean) => void;
}

export const PriorityMenu = memo(({ row, kit, setAsking }: PriorityMenuProps) => {
  const { custom } = row;
  const choose = (choice: RowChoice) => {
    if (choice === "delete") return setAsking(true);
    if (choice === "edit") return custom && kit.onEdit(custom);
    const patch = choicePatch(row, kit.hiddenNow() ?? [], choice);
    if (patch) kit.change(patch);
  };
  return (
    <ListBox<RowChoice>
      className="listbox-s cl-priority"
      label={`Priority of ${row.name}`}
      value={row.hidden ? "hide" : row.priority}
      groups={custom ? OWN : SHIPPED}
      onChange={choose}
      width={96}
    />
  );
});

import { type ReactNode, useState } from "react";
import type { ChecklistRow } from "../../../shared/checklist/rows";
import { ownServerWords, type ServerNames } from "../../../shared/checklist/server-words";
import type {
  ChecklistCharacter,
  ChecklistPatch,
  ChecklistSettings,
} from "../../../shared/checklist/types";
import { Question } from "../../controls/Question";
import { SegmentedRadio } from "../../controls/SegmentedRadio";
import { ToggleSwitch } from "../../controls/ToggleSwitch";
import { clearQuestion } from "./characters/questions";

const SHOW_CHOICES = [
  { id: "both", label: "Daily + Weekly" },
  { id: "daily", label: "Daily" },
  { id: "weekly", label: "Weekly" },
] as const;

interface FiltersProps {
  readonly settings: ChecklistSettings;
  readonly character: ChecklistCharacter;
  readonly serverNames: ServerNames;
  /** The character's rows as they stand now. */
  readonly rowsNow: () => readonly ChecklistRow[];
  readonly change: (patch: ChecklistPatch) => void;
  /** Called when other rows are asked for, or the same ones again. */
  readonly onFilter: () => void;
  /** The tab's other buttons. */
  readonly children: ReactNode;
}

/** What the list shows, and the way to clear it. */
export function Filters(props: FiltersProps) {
  const { settings, character, serverNames, rowsNow, change, onFilter, children } = props;
  const [isAsking, setAsking] = useState(false);
  const { name, server } = character;
  const filter = (patch: Pick<ChecklistPatch, "show" | "showHidden">) => {
    onFilter();
    change(patch);
  };
  const clear = () => {
    setAsking(false);
    change({ characters: [{ name, server, clear: true }] });
  };
  return (
    <>
      <SegmentedRadio
        label="Show"
        value={settings.show}
        choices={SHOW_CHOICES}
        onChange={show => filter({ show })}
        choosesByArrow
      />
      <ToggleSwitch
        on={settings.doneToBottom}
        onChange={on => change({ doneToBottom: on })}
        label="Done to bottom"
        title="Done rows move under the ones left"
      />
      <ToggleSwitch
        on={settings.showHidden}
        onChange={on => filter({ showHidden: on })}
        label="Show hidden"
        title="The rows you hid, in their lists"
      />
      <div className="cl-bar-end">
        {isAsking ? (
          <Question
            words={clearQuestion(name, rowsNow(), ownServerWords(character, serverNames))}
            confirm="Clear all"
            onConfirm={clear}
            onKeep={() => setAsking(false)}
          />
        ) : (
          <>
            <button type="button" className="btn btn-s" onClick={() => setAsking(true)}>
              Clear all
            </button>
            {children}
          </>
        )}
      </div>
    </>
  );
}

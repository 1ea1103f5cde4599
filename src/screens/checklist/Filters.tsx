import { useState } from "react";
import { ownServerWords, type ServerNames } from "../../../shared/checklist/server-words";
import type {
  ChecklistCharacter,
  ChecklistPatch,
  ChecklistSettings,
} from "../../../shared/checklist/types";
import { Question } from "../../controls/Question";
import { SegmentedRadio } from "../../controls/SegmentedRadio";
import { ToggleSwitch } from "../../controls/ToggleSwitch";

const SHOW_CHOICES = [
  { id: "both", label: "Daily + Weekly" },
  { id: "daily", label: "Daily" },
  { id: "weekly", label: "Weekly" },
] as const;

interface FiltersProps {
  readonly settings: ChecklistSettings;
  readonly character: ChecklistCharacter;
  readonly serverNames: ServerNames;
  readonly change: (patch: ChecklistPatch) => void;
}

/** What the list shows, and the way to clear it. */
export function Filters({ settings, character, serverNames, change }: FiltersProps) {
  const [isAsking, setAsking] = useState(false);
  const { name, server } = character;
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
        onChange={show => change({ show })}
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
        onChange={on => change({ showHidden: on })}
        label="Show hidden"
        title="The rows you hid, in their lists"
      />
      <div className="cl-bar-end">
        {isAsking ? (
          <Question
            words={`Clear every tick of ${name}? Rows shared by the server clear on all of ${ownServerWords(character, serverNames)}.`}
            confirm="Clear all"
            onConfirm={clear}
            onKeep={() => setAsking(false)}
          />
        ) : (
          <button type="button" className="btn btn-s" onClick={() => setAsking(true)}>
            Clear all
          </button>
        )}
      </div>
    </>
  );
}

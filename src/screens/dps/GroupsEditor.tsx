/*
 * Lists the groups, each with a button to delete it, and adds new ones through a small form. What
 * is typed lives in a draft, and the trimmed text is checked against the groups there are and the
 * most there may be. Only a name that passes is added to the settings, which ends the draft.
 */
import type { FormEvent } from "react";
import { type MeterSettings, MOST_GROUPS } from "../../../shared/meter/settings";
import { drafts, typedText, useDraft } from "../../choices/use-draft";
import { firstPress } from "../../controls/first-press";
import { IconButton } from "../../controls/IconButton";
import { SteadyButton } from "../../controls/SteadyButton";
import { hasGroup } from "../../meter/favourites";
import type { ChangeSettings } from "../../records/use-settings";
import { takeGroup } from "./take-away";

/**
 * Each field of the draft has its own reader, here typedText for the name.
 */
const DRAFTS = drafts<{ readonly name: string }>("group", { name: typedText });

interface GroupsEditorProps {
  readonly groups: readonly string[];
  readonly change: ChangeSettings<MeterSettings>;
}

export function GroupsEditor({ groups, change }: GroupsEditorProps) {
  const { draft, change: type, end } = useDraft(DRAFTS("new"), { name: "" });
  // Checked and stored without the spaces around it: " Raid " becomes "Raid", and spaces alone
  // count as nothing typed.
  const name = draft.name.trim();
  const isTaken = hasGroup(groups, name);
  // At or above the limit, so a stored list that is already too long takes no more either.
  const isFull = groups.length >= MOST_GROUPS;
  const isReady = name !== "" && !isTaken && !isFull;

  function add(event: FormEvent) {
    // Without this the browser would submit the form and load the page anew.
    event.preventDefault();
    // The form can be submitted by Enter too, so the rule is kept here and not left to the look of
    // the button.
    if (!isReady) return;
    // Adds to the groups as they are when the change is made, not to those last rendered, so a
    // change still on its way is not lost.
    end(change(kept => ({ groups: [...kept.groups, name] })));
  }

  return (
    <div className="mt-groups">
      <h3 className="heading-s">Groups</h3>
      {groups.length > 0 && (
        <ul className="chips">
          {groups.map(group => (
            <li key={group} className="mt-group">
              <span className="cut" title={group}>
                {group}
              </span>
              <IconButton
                icon="close"
                label={`Delete the group ${group}`}
                title="Delete group"
                onClick={firstPress(() => takeGroup(group))}
              />
            </li>
          ))}
        </ul>
      )}
      <form className="mt-add-row" onSubmit={add}>
        <input
          type="text"
          placeholder="New group"
          aria-label="New group"
          maxLength={40}
          spellCheck={false}
          value={draft.name}
          onChange={event => type({ name: event.target.value })}
        />
        <SteadyButton type="submit" className="btn btn-s" isOff={!isReady}>
          Add
        </SteadyButton>
      </form>
      {isFull && name !== "" && (
        <p className="mt-side-note" role="alert">
          There is room for {MOST_GROUPS} groups. Delete one first.
        </p>
      )}
    </div>
  );
}

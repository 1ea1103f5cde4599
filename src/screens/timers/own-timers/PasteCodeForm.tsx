import { counted } from "../../../../shared/words/numbers";
import "../../../controls/Form.css";
import "./own-timers.css";
import { useMemo } from "react";
import type { RegionId } from "../../../../shared/regions";
import { LONGEST_PASTE } from "../../../../shared/share-code";
import type { CustomTimer } from "../../../../shared/timers/types";
import { useDraft } from "../../../choices/use-draft";
import { useSaving } from "../../../choices/use-saving";
import { CancelButton } from "../../../controls/Form";
import { TimerIcon } from "../../../controls/Icon";
import { showWhole } from "../../../controls/show-whole";
import type { SaveOwnTimers } from "../use-timers";
import {
  addedWords,
  type CodePreview,
  draftsToAdd,
  importMessages,
  type ListPreview,
  type PastePreview,
  pastePreview,
} from "./paste-preview";
import { PASTED } from "./pasted-text";

interface PasteCodeFormProps {
  readonly own: readonly CustomTimer[];
  readonly region: RegionId;
  /** Names the clock of the region's server. */
  readonly serverLabel: string;
  readonly clock12: boolean;
  readonly onAdd: SaveOwnTimers;
  /** Told in words what was added. */
  readonly onAdded: (words: string) => void;
  /** The player finds it as it was left: it neither takes the focus nor moves the page. */
  readonly isFound: boolean;
  readonly onClose: () => void;
  /** Called when the player wants back what he gave up. */
  readonly onReopen: () => void;
}

/** Takes a code that someone shared, or a whole exported list. */
export function PasteCodeForm(props: PasteCodeFormProps) {
  const { own, region, serverLabel, clock12, onAdd, onAdded } = props;
  const { isFound, onClose, onReopen } = props;
  const form = useDraft(PASTED("form"), { text: "" });
  const { text } = form.draft;
  const preview = useMemo(
    () => pastePreview(text, own, region, serverLabel, clock12),
    [text, own, region, serverLabel, clock12],
  );
  const timers = draftsToAdd(preview);

  const { change, save, isSaving, problem } = useSaving(form, {
    read: () => timers,
    async keep() {
      const kept = await onAdd([...own, ...timers]);
      const added = kept.length - own.length;
      if (added > 0) onAdded(addedWords(timers, added));
      return added > 0;
    },
    failed: "Could not add it",
  });

  return (
    <form
      ref={isFound ? undefined : showWhole}
      className="card form"
      aria-label="Paste a timer code"
      onSubmit={save}
    >
      <h3>Paste a timer code</h3>
      <input
        type="text"
        aria-label="Timer code"
        aria-invalid={preview.kind === "error"}
        placeholder="The code a friend sent, VAEL2TIMER:…"
        spellCheck={false}
        autoComplete="off"
        maxLength={LONGEST_PASTE}
        // biome-ignore lint/a11y/noAutofocus: the player has just asked for it.
        autoFocus={!isFound}
        value={text}
        onChange={event => change({ text: event.target.value })}
      />
      <div className="tm-preview" aria-live="polite">
        <Preview preview={preview} />
      </div>
      <div className="form-end">
        <button
          type="submit"
          className="btn btn-gold"
          disabled={timers.length === 0}
          // Really disabled it would lose the focus.
          aria-disabled={isSaving}
        >
          Add
        </button>
        <CancelButton
          onGiveUp={() => form.giveUp("Pasted timer code not added", onReopen)}
          onClose={onClose}
        />
        {problem && <p role="alert">{problem.error}</p>}
      </div>
    </form>
  );
}

function Preview({ preview }: { readonly preview: PastePreview }) {
  switch (preview.kind) {
    case "empty":
      return null;
    case "error":
      return <p data-error>{preview.message}</p>;
    case "code":
      return <CodeWords {...preview} />;
    case "list":
      return <ListWords {...preview} />;
  }
}

function CodeWords({ timer, rule, length, clockNote, isKnown }: CodePreview) {
  return (
    <>
      <TimerIcon name="clock" />
      <b>{timer.name}</b>
      <span>{rule}</span>
      <span>{length}</span>
      {clockNote !== null && <p data-warn>{clockNote}</p>}
      {isKnown && <p>You have this timer already.</p>}
    </>
  );
}

function ListWords(preview: ListPreview) {
  const { timers } = preview;
  const count = counted(timers.length, "timer");
  return (
    <>
      <TimerIcon name="clock" />
      <b>{timers.length === 0 ? "No new timers" : count}</b>
      <span>{timers.map(({ name }) => name).join(" · ")}</span>
      {importMessages(preview).map(({ text, isWarning }) => (
        <p key={text} data-warn={isWarning || undefined}>
          {text}
        </p>
      ))}
    </>
  );
}

import { counted } from "../../../../shared/words/numbers";
import "./TimersExportImport.css";
import { useState } from "react";
import { LONGEST_PASTE } from "../../../../shared/share-code";
import type { CustomTimer } from "../../../../shared/timers/types";
import { useDraft } from "../../../choices/use-draft";
import { copyText } from "../../../clipboard";
import { SteadyButton } from "../../../controls/SteadyButton";
import type { SaveOwnTimers } from "../use-timers";
import { CodeToCopy } from "./CodeToCopy";
import { customTimersJson, parseExport } from "./export-text";
import { PASTED } from "./pasted-text";

interface TimersExportImportProps {
  readonly own: readonly CustomTimer[];
  readonly onImport: SaveOwnTimers;
}

/** Takes the own timers out as text, and in again. */
export function TimersExportImport({ own, onImport }: TimersExportImportProps) {
  const form = useDraft(PASTED("box"), { text: "" });
  const { text } = form.draft;
  /** What the clipboard refused. */
  const [refused, setRefused] = useState<string | null>(null);
  const [message, setMessage] = useState("");

  const exportTimers = async () => {
    const exported = customTimersJson(own);
    const isCopied = await copyText(exported);
    setRefused(isCopied ? null : exported);
    setMessage(
      isCopied
        ? `Copied your ${own.length === 1 ? "timer" : `${own.length} timers`}.`
        : "Could not reach the clipboard: copy the text from the field.",
    );
  };

  const importTimers = async () => {
    const parsed = parseExport(text, own);
    if ("error" in parsed) return setMessage(parsed.error);
    const { drafts, skipped } = parsed;
    if (drafts.length === 0) {
      return setMessage(
        skipped > 0 ? "You have those timers already." : "There are no timers in that text.",
      );
    }
    const kept = await onImport([...own, ...drafts]);
    const added = kept.length - own.length;
    setMessage(importedWords(added, drafts.length - added, skipped));
    // What did not fit can be imported once there is room.
    if (added === drafts.length) form.end();
  };

  return (
    <div className="tm-exchange">
      <div>
        <button
          type="button"
          className="btn"
          disabled={own.length === 0}
          title={
            own.length === 0
              ? "You have no timers of your own yet"
              : "Copies them as text, to keep or to share"
          }
          onClick={exportTimers}
        >
          Export your timers
        </button>
        <SteadyButton className="btn" isOff={text.trim() === ""} onClick={importTimers}>
          Import
        </SteadyButton>
      </div>
      <p role="status">{message}</p>
      {refused !== null && <CodeToCopy key={refused} code={refused} />}
      <textarea
        rows={3}
        spellCheck={false}
        maxLength={LONGEST_PASTE}
        aria-label="Timers to import"
        placeholder="Paste exported timers here, then Import"
        value={text}
        onChange={event => form.change({ text: event.target.value })}
      />
    </div>
  );
}

function importedWords(added: number, lost: number, skipped: number): string {
  const words = [`Added ${counted(added, "timer")}.`];
  if (lost > 0) words.push(`${lost} could not be read or did not fit.`);
  if (skipped > 0) words.push(`${skipped} you had already.`);
  return words.join(" ");
}

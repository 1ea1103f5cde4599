import { counted } from "../../../../shared/words/numbers";
import "./TimersExportImport.css";
import { useRef, useState } from "react";
import { flushSync } from "react-dom";
import { LONGEST_PASTE } from "../../../../shared/share-code";
import type { CustomTimer, TimerSettings } from "../../../../shared/timers/types";
import { copyText } from "../../../clipboard";
import type { SaveOwnTimers } from "../use-timers";
import { countNew, customTimersJson, parseExport } from "./export-text";

interface TimersExportImportProps {
  readonly own: readonly CustomTimer[];
  readonly alerts: TimerSettings["alerts"];
  readonly onImport: SaveOwnTimers;
}

/** Takes the own timers out as text, and in again. */
export function TimersExportImport({ own, alerts, onImport }: TimersExportImportProps) {
  const field = useRef<HTMLTextAreaElement>(null);
  const [text, setText] = useState("");
  const [message, setMessage] = useState("");

  const exportTimers = async () => {
    const exported = customTimersJson(own, alerts);
    if (await copyText(exported)) {
      setMessage(`Copied your ${own.length === 1 ? "timer" : `${own.length} timers`}.`);
      return;
    }
    flushSync(() => setText(exported));
    field.current?.select();
    setMessage("Could not reach the clipboard: copy the text from the field.");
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
    const added = countNew(kept, own);
    setMessage(importedWords(added, drafts.length - added, skipped));
    // What did not fit can be imported once there is room.
    if (added === drafts.length) setText("");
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
        <button type="button" className="btn" disabled={text.trim() === ""} onClick={importTimers}>
          Import
        </button>
      </div>
      <p role="status">{message}</p>
      <textarea
        ref={field}
        rows={3}
        spellCheck={false}
        maxLength={LONGEST_PASTE}
        aria-label="Timers to import"
        placeholder="Paste exported timers here, then Import"
        value={text}
        onChange={event => setText(event.target.value)}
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

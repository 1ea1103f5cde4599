import { useEffect, useRef, useState } from "react";
import { PRODUCT_NAME } from "../../shared/constants";
import { NO_UPDATE } from "../../shared/update-types";
import { bridge } from "../bridge";
import { UPDATES } from "../updates";
import { usePushed } from "../use-pushed";
import "./UpdateBanner.css";

/** How long the outcome of a check stays to be read. */
export const UPDATE_NOTE_MS = 4000;

type Note = "checking" | "current" | "failed";

const NOTES: Record<Note, string> = {
  checking: "Checking…",
  current: "Up to date",
  failed: "Could not check",
};

/** Where the self-update stands, and the way to check for one by hand. */
export function UpdateBanner() {
  const { update, note, check } = useUpdate();
  const { phase, version, percent } = update;

  if (phase === "downloading") {
    return (
      <div className="update">
        <span>
          <span role="status">Downloading {version ?? "an update"}</span>
          {/* Not read out with each step. */}
          {percent ? ` · ${percent}%` : ""}
        </span>
      </div>
    );
  }
  if (phase === "ready") {
    return (
      <div className="update update-ready" role="status">
        <b>{[PRODUCT_NAME, version, "is ready"].filter(Boolean).join(" ")}</b>
        <button type="button" className="btn btn-s" onClick={() => bridge.applyUpdate()}>
          Restart now
        </button>
      </div>
    );
  }
  const shownNote = phase === "checking" ? "checking" : note;
  return (
    <div className="update" role="status">
      {shownNote && <span data-note={shownNote}>{NOTES[shownNote]}</span>}
      {shownNote !== "checking" && (
        <button
          type="button"
          className="btn btn-quiet btn-s"
          disabled={phase === "unavailable"}
          title={
            phase === "unavailable"
              ? "Updates come with the installed app"
              : "Ask the update feed now"
          }
          onClick={check}
        >
          Check for updates
        </button>
      )}
    </div>
  );
}

function useUpdate() {
  const { value, take } = usePushed(UPDATES);
  const [note, setNote] = useState<Note | null>(null);
  const noteTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => () => clearTimeout(noteTimer.current), []);

  async function check() {
    clearTimeout(noteTimer.current);
    setNote("checking");
    const answer = await bridge.checkForUpdate().catch(() => null);
    if (answer) take(answer);
    if (answer?.phase === "downloading" || answer?.phase === "ready") return setNote(null);
    setNote(answer && answer.phase !== "error" ? "current" : "failed");
    noteTimer.current = setTimeout(setNote, UPDATE_NOTE_MS, null);
  }

  return { update: value ?? NO_UPDATE, note, check };
}

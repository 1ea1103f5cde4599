/*
 * Shows one of three banners by the update's phase: a download with its progress, a finished
 * update with a restart button, or a button that checks now. `useUpdate` joins the state that is
 * pushed with the answer to a check by hand, and adds a note that passes after `UPDATE_NOTE_MS`.
 * The note is drawn only in the third banner, and not during a check.
 */
import { useState } from "react";
import { PRODUCT_NAME } from "../../shared/constants";
import { NO_UPDATE } from "../../shared/update-types";
import { bridge } from "../bridge";
import { SteadyButton } from "../controls/SteadyButton";
import { RestartButton } from "../meter/RestartButton";
import { usePassing } from "../moments/use-passing";
import { UPDATES } from "../records/updates";
import { usePushed } from "../records/use-pushed";
import "./UpdateBanner.css";

/** How long the outcome of a check stays to be read. */
export const UPDATE_NOTE_MS = 4000;

/**
 * The keys are the outcomes that `show` accepts in `useUpdate`.
 */
const OUTCOMES = { current: "Up to date", failed: "Could not check" };

/** Where the self-update stands, and the way to check for one by hand. */
export function UpdateBanner() {
  const { update, isChecking, outcome, check } = useUpdate();
  const { phase, version, percent } = update;

  // Before the version is known the text says "an update". A percent of 0 or none at all adds
  // nothing.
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
      <div className="update update-ready">
        <b role="status">{[PRODUCT_NAME, version, "is ready"].filter(Boolean).join(" ")}</b>
        <RestartButton />
      </div>
    );
  }
  // The phases left here include the error of a check nobody pressed for, which shows the plain
  // button.
  return (
    <div className="update" role="status">
      {!isChecking && outcome && <span data-note={outcome}>{OUTCOMES[outcome]}</span>}
      <SteadyButton
        className="btn btn-quiet btn-s"
        isOff={isChecking}
        disabled={phase === "unavailable"}
        title={
          phase === "unavailable"
            ? "Updates come with the installed app"
            : "Ask the update feed now"
        }
        onClick={check}
      >
        {isChecking ? "Checking…" : "Check for updates"}
      </SteadyButton>
    </div>
  );
}

/**
 * A check counts as running from the press on, before any push tells of it, and also when the
 * pushed phase says so without a press.
 */
function useUpdate() {
  const { value, take } = usePushed(UPDATES);
  const [isAsking, setAsking] = useState(false);
  const { value: outcome, show, clear } = usePassing<keyof typeof OUTCOMES>();
  const update = value ?? NO_UPDATE;

  async function check() {
    // Takes the last note away first, so an old outcome can't come back under the new check.
    clear();
    setAsking(true);
    // A rejected call becomes null, so the line after it runs either way and the button doesn't
    // stay on "Checking…".
    const answer = await bridge.checkForUpdate().catch(() => null);
    setAsking(false);
    if (answer) take(answer);
    // An answer that brings a download or a ready update gets no note: the banner for its phase
    // says it.
    if (answer?.phase === "idle") show("current", UPDATE_NOTE_MS);
    if (!answer || answer.phase === "error") show("failed", UPDATE_NOTE_MS);
  }

  return { update, isChecking: isAsking || update.phase === "checking", outcome, check };
}

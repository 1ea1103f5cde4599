/*
 * Draws the line on how fresh the posts are and the buttons beside it. Refresh asks through notes,
 * Sources reports to the parent, which holds whether they are open, and the last button opens the
 * board outside the program.
 */
import { UPDATES_BOARD_URL } from "../../../../shared/patches/types";
import { bridge } from "../../../bridge";
import { firstPress } from "../../../controls/first-press";
import { SteadyButton } from "../../../controls/SteadyButton";
import { useLongWait } from "../../../moments/use-long-wait";
import { freshnessLine } from "./freshness";
import type { GameNotes } from "./use-game-notes";

interface GameNotesToolsProps {
  readonly notes: GameNotes;
  readonly now: number;
  readonly areSourcesOpen: boolean;
  readonly onSources: () => void;
}

/** What stands beside the tab's title. */
export function GameNotesTools({ notes, now, areSourcesOpen, onSources }: GameNotesToolsProps) {
  const { view, ask } = notes;
  // Until useLongWait confirms the wait, busy stays null for the line and for the button alike, so
  // a short one changes neither.
  const busy = useLongWait(notes.busy !== null) ? notes.busy : null;
  // With neither a view nor a confirmed wait there is nothing to tell, and the line is left out.
  const line = (view || busy) && freshnessLine(view, busy, now);
  return (
    <div className="pn-tools">
      {line && <span data-warn={line.isWarning}>{line.text}</span>}
      <SteadyButton className="btn" isOff={busy !== null} onClick={() => ask(true, "read")}>
        Refresh
      </SteadyButton>
      <button
        type="button"
        className="btn"
        aria-pressed={areSourcesOpen}
        onClick={firstPress(onSources)}
      >
        Sources
      </button>
      <button type="button" className="btn" onClick={() => bridge.openExternal(UPDATES_BOARD_URL)}>
        Updates board
      </button>
    </div>
  );
}

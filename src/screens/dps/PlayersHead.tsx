import type { MeterState } from "../../../shared/meter/types";
import type { OverlayView } from "../../../shared/overlays/meter-overlay";
import { type Choice, Segmented } from "../../controls/Segmented";
import { DOT, pastFightFacts, thisFightWords } from "../../meter/fight-words";
import { formatInt } from "../../meter/numbers";
import { partyMembers, partyWords } from "../../meter/party";
import { meterStatusWords, missingNamesWords } from "../../meter/status-words";
import type { ViewPick } from "../../meter/views";
import { COPY_WORDS, useCopyNote } from "../../moments/use-copy-note";
import { useNow } from "../../moments/use-now";
import { PickedFightChip } from "./PickedFightChip";
import { StatusLine } from "./StatusLine";

const COPY_NOTE_MS = 2000;
const TAB_CLOCK_MS = 15_000;

interface PlayersHeadProps {
  readonly state: MeterState;
  readonly view: ViewPick;
  readonly onPick: (view: OverlayView) => void;
  /** How often the game was asked for. */
  readonly attempts: number;
  readonly onRead: () => void;
  readonly onReset: () => void;
  /** The pane says below why the game can't be read: once is enough for so long a text. */
  readonly isRefusalBelow: boolean;
  /** Null while no player is listed. */
  readonly copyText: (() => string) | null;
}

/** Whose numbers the table shows, how the meter is doing, and what can be done with them. */
export function PlayersHead({
  state,
  view,
  onPick,
  attempts,
  onRead,
  onReset,
  isRefusalBelow,
  copyText,
}: PlayersHeadProps) {
  const now = useNow(TAB_CLOCK_MS);
  const [copied, copy] = useCopyNote(COPY_NOTE_MS);
  const { kind, fight } = view;
  const status = statusLine(state);
  const isOff = state.status === "off" || state.status === "refused";
  // A past fight's facts are those of the list: two tries at one boss have the same name.
  const fightWords =
    kind === "past" && fight ? pastFightFacts(fight, now).join(DOT) : thisFightWords(state, now);
  const missingNames = missingNamesWords(state);

  return (
    <header className="mt-players-head">
      <h1>Players</h1>
      {kind === "past" && fight ? (
        <PickedFightChip fight={fight} onBack={() => onPick("session")} />
      ) : (
        <Segmented
          label="Whose numbers"
          value={kind === "fight" ? kind : "session"}
          choices={WHOSE_CHOICES}
          onChange={onPick}
        />
      )}
      <div className="mt-players-about">
        {kind !== "session" && (
          <span className="mt-players-fight cut" title={fightWords}>
            {fightWords}
          </span>
        )}
        <p className="mt-players-state">
          {!isRefusalBelow && (
            <StatusLine
              words={status.words}
              isWarning={status.warn}
              attempts={attempts}
              title={`${status.words}. Ctrl+Shift+M shows or hides the window.`}
            />
          )}
          {missingNames && <span role="status">{missingNames}</span>}
          {state.lost > 0 && <span title={LOST_TIP}>lost {formatInt(state.lost)}</span>}
          {kind !== "session" && fight?.incomplete && (
            <span title={LOST_TIP}>This fight is incomplete</span>
          )}
        </p>
      </div>
      <div className="mt-players-tools">
        {isOff && (
          <button
            type="button"
            className="btn btn-s btn-gold"
            title="Windows asks for admin rights"
            onClick={onRead}
          >
            Read the game
          </button>
        )}
        <button
          type="button"
          className="btn btn-s mt-players-copy"
          title="Copy the list as text"
          disabled={!copyText}
          onClick={() => copyText && copy(copyText())}
        >
          {copied ? COPY_WORDS[copied] : "Copy"}
        </button>
        <button
          type="button"
          className="btn btn-s"
          title="Reset (Ctrl+R): clear the numbers and the past fights; the meter keeps reading"
          onClick={onReset}
        >
          Reset
        </button>
      </div>
    </header>
  );
}

const LOST_TIP = "Some of the game's messages did not arrive: the numbers are a floor";

const WHOSE_CHOICES: readonly Choice<"session" | "fight">[] = [
  { id: "session", label: "Since reset", title: "Everything since the last Reset" },
  {
    id: "fight",
    label: "This fight",
    title: "The fight that runs now, or the last one until a new one begins",
  },
];

function statusLine(state: MeterState): { words: string; warn: boolean } {
  const { words, warn } = meterStatusWords(state);
  // Nobody knows how long a party outlasts the reading.
  const party = state.status === "reading" && partyWords(partyMembers(state.party).length);
  return { words: party ? words + DOT + party : words, warn };
}

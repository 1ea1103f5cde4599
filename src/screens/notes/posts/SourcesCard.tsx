import type {
  PatchBoardName,
  PatchNotesView,
  PatchSources,
} from "../../../../shared/patches/types";
import { agoText } from "../../../../shared/words/spans";
import { SteadyButton } from "../../../controls/SteadyButton";
import type { PatchNotes } from "./use-patch-notes";

const SWITCHES: readonly {
  readonly source: keyof PatchSources;
  readonly label: string;
  readonly hint: string;
}[] = [
  {
    source: "korea",
    label: "Korea's updates (Korean)",
    hint: "The weekly notes since Nov 2025, as Korea posts them",
  },
  {
    source: "taiwan",
    label: "Taiwan's updates (Chinese)",
    hint: "The weekly notes since Nov 2025, as Taiwan posts them",
  },
];

/** The Updates board has none: the line beside Refresh tells of it. */
const FAILED_BOARD_WORDS: Readonly<Partial<Record<PatchBoardName, string>>> = {
  announcements:
    "The Announcements board did not answer; its last copy is shown, and it is tried again at the next read.",
  korea: "Korea's board did not answer; it is tried again at the next read.",
  taiwan: "Taiwan's board did not answer; it is tried again at the next read.",
};

interface SourcesCardProps extends Pick<PatchNotes, "busy" | "switched" | "ask"> {
  readonly view: PatchNotesView;
  readonly now: number;
}

/** Which boards are read, and how far back. */
export function SourcesCard({ view, busy, switched, ask, now }: SourcesCardProps) {
  const { history, failed } = view;
  const sources = { ...view.sources, ...switched };
  return (
    <section className="card pn-sources" aria-label="Sources">
      {SWITCHES.map(({ source, label, hint }) => (
        <button
          key={source}
          type="button"
          className="switch switch-row"
          role="switch"
          aria-checked={sources[source]}
          aria-disabled={busy !== null}
          aria-busy={source in switched}
          onClick={() => ask({ sources: { [source]: !sources[source] } }, "sources")}
        >
          <span>
            {label}
            <small>{switched[source] ? "Reading the board may take a minute" : hint}</small>
          </span>
          <span className="switch-track" />
        </button>
      ))}
      <div className="pn-older">
        <SteadyButton
          className="btn btn-s"
          isOff={busy !== null}
          onClick={() => ask({ older: true }, "older")}
        >
          Read older pages now
        </SteadyButton>
        <small>{historyLine(history, now)}</small>
      </div>
      {failed.map(board => {
        const words = FAILED_BOARD_WORDS[board];
        return (
          words && (
            <p key={board} role="status">
              {words}
            </p>
          )
        );
      })}
    </section>
  );
}

function historyLine({ complete, at }: PatchNotesView["history"], now: number): string {
  if (!complete) {
    return "The older pages are read a page a second; the rest follow at the next read";
  }
  return ["Every older page read", agoText(at, now)].filter(Boolean).join(" ");
}

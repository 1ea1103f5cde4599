import type { Answer, SearchResult, SearchRow } from "../../../shared/lookup/types";
import { numberText } from "../../../shared/words/numbers";
import { oneStop } from "../../controls/one-stop";
import { SteadyButton } from "../../controls/SteadyButton";
import { RACE_WORDS } from "../../lookup/race-words";
import { PersonRow } from "./PersonRow";
import { LOOKUP_MESSAGES } from "./reasons";

interface ResultsCardProps {
  /** Null until the first one comes. */
  readonly answer: Answer<SearchResult> | null;
  /** A newer search is on its way. */
  readonly isBusy: boolean;
  readonly picked: SearchRow | null;
  readonly onPick: (row: SearchRow) => void;
  /** The page asked for. */
  readonly page: number;
  readonly onPage: (page: number) => void;
  /** Null while no single server is searched. */
  readonly onEveryServer: (() => void) | null;
}

export function ResultsCard(props: ResultsCardProps) {
  const { answer, isBusy, picked, onPick, page, onPage, onEveryServer } = props;
  const result = answer?.ok ? answer.data : null;
  return (
    <section className="card lu-people" aria-label="Results">
      <h2 className="heading">
        Results {result && <span className="count">{numberText(result.total)}</span>}
      </h2>
      <p className="lu-none" role="status">
        {wordsFor(isBusy && !result ? null : answer, onEveryServer !== null)}
      </p>
      {result?.rows.length === 0 && onEveryServer && (
        <button type="button" className="btn btn-s lu-every" onClick={onEveryServer}>
          Search all servers
        </button>
      )}
      {result && result.rows.length > 0 && (
        // Another answer begins at its top.
        <ul ref={oneStop} key={answer?.ok ? answer.at : null} aria-busy={isBusy}>
          {result.rows.map((row, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the site may list one character twice.
            <li key={index}>
              <PersonRow
                row={row}
                size={40}
                picked={picked}
                onPick={onPick}
                about={[row.serverName, row.race && RACE_WORDS[row.race]]
                  .filter(Boolean)
                  .join(" · ")}
              />
            </li>
          ))}
        </ul>
      )}
      {result && result.pages > 1 && <Pager result={result} page={page} onPage={onPage} />}
    </section>
  );
}

function wordsFor(answer: Answer<SearchResult> | null, isOnOneServer: boolean): string | null {
  if (!answer) return "Searching";
  if (!answer.ok) return LOOKUP_MESSAGES[answer.reason];
  if (answer.data.rows.length > 0) return null;
  return isOnOneServer
    ? "No character by that name on this server."
    : "No character by that name here. Check the region.";
}

/** The site is never asked for a page beyond this one. */
const LAST_PAGE = 500;

interface PagerProps extends Pick<ResultsCardProps, "page" | "onPage"> {
  readonly result: SearchResult;
}

function Pager({ result, page, onPage }: PagerProps) {
  const last = Math.min(result.pages, LAST_PAGE);
  return (
    <nav className="lu-pager" aria-label="Pages">
      <SteadyButton className="btn btn-s" isOff={page <= 1} onClick={() => onPage(page - 1)}>
        Previous
      </SteadyButton>
      Page {result.page} of {result.pages}
      <SteadyButton className="btn btn-s" isOff={page >= last} onClick={() => onPage(page + 1)}>
        Next
      </SteadyButton>
    </nav>
  );
}

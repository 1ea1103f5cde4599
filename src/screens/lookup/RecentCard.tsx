import type { SearchRow } from "../../../shared/lookup/types";
import { oneStop } from "../../controls/one-stop";
import { PersonRow } from "./PersonRow";
import { refKey } from "./search-rows";

const RECENT_SHOWN = 4;

interface RecentCardProps {
  readonly rows: readonly SearchRow[];
  readonly picked: SearchRow | null;
  readonly onPick: (row: SearchRow) => void;
}

export function RecentCard({ rows, picked, onPick }: RecentCardProps) {
  return (
    <section className="card lu-people" aria-label="Recent">
      <h2 className="heading">Recent</h2>
      {rows.length === 0 ? (
        <p className="lu-none">Characters you open are kept here.</p>
      ) : (
        <ul ref={oneStop}>
          {rows.slice(0, RECENT_SHOWN).map(row => (
            <li key={refKey(row)}>
              <PersonRow
                row={row}
                size={28}
                picked={picked}
                onPick={onPick}
                about={row.serverName}
              />
            </li>
          ))}
        </ul>
      )}
    </section>
  );
}

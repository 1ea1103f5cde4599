import { type ReactNode, useMemo } from "react";
import { Icon } from "../../../controls/Icon";
import { SearchBox } from "../../../controls/SearchBox";
import { stepThrough } from "../../../step-through";
import { byMonth, monthKey } from "./dates";
import type { NotesEntry } from "./entry";
import { isMonthOpen, type NotesListState } from "./use-notes-list";
import "./NotesList.css";

interface NotesListProps<Entry> {
  readonly label: string;
  readonly placeholder: string;
  readonly searchLabel: string;
  readonly state: NotesListState;
  readonly entries: readonly Entry[];
  /** The one that the reader shows. */
  readonly shown: Entry | null;
  /** Draws an entry as a button. Only the shown one is a stop of the Tab key. */
  readonly children: (entry: Entry) => ReactNode;
}

/** From the search field, the arrow keys lead through months and entries. */
const moveThroughList = stepThrough("input[type=search], .pn-month > button, .pn-entry");

/** The left pane: a search above the entries, which fold away by months. */
export function NotesList<Entry extends NotesEntry>({
  label,
  placeholder,
  searchLabel,
  state,
  entries,
  shown,
  children,
}: NotesListProps<Entry>) {
  const months = useMemo(() => byMonth(entries), [entries]);
  const shownMonth = shown && monthKey(shown);
  return (
    <section className="card pn-list" aria-label={label} onKeyDown={moveThroughList}>
      <SearchBox
        value={state.query}
        onSearch={state.search}
        placeholder={placeholder}
        label={searchLabel}
      />
      <div className="pn-months">
        {months.map(({ key, label, entries }, place) => {
          const isOpen = isMonthOpen(key, place, state, shownMonth);
          return (
            <section key={key} aria-label={label}>
              <MonthHead label={label} isOpen={isOpen} onPress={() => state.fold(key, !isOpen)} />
              {isOpen && (
                <ul>
                  {entries.map(entry => (
                    <li key={entry.id}>{children(entry)}</li>
                  ))}
                </ul>
              )}
            </section>
          );
        })}
      </div>
    </section>
  );
}

interface MonthHeadProps {
  readonly label: string;
  readonly isOpen: boolean;
  readonly onPress: () => void;
}

function MonthHead({ label, isOpen, onPress }: MonthHeadProps) {
  return (
    <h2 className="pn-month">
      <button type="button" aria-expanded={isOpen} onClick={onPress}>
        <Icon name="chevron" />
        {label}
      </button>
    </h2>
  );
}

import { type ReactNode, useMemo, useRef } from "react";
import { firstPress } from "../../../controls/first-press";
import { Icon } from "../../../controls/Icon";
import { oneStop } from "../../../controls/one-stop";
import { SearchBox } from "../../../controls/SearchBox";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { stepThrough } from "../../../step-through";
import { byMonth, monthKey } from "./dates";
import type { NotesEntry } from "./entry";
import { useHeldStill } from "./use-held-still";
import { useNews } from "./use-news";
import { isMonthOpen, type NotesListState } from "./use-notes-list";
import { useWholeAtFirst } from "./use-whole-at-first";
import "./NotesList.css";

interface NotesListProps<Entry> {
  readonly label: string;
  readonly placeholder: string;
  readonly searchLabel: string;
  readonly state: NotesListState;
  readonly entries: readonly Entry[];
  /** The one that the reader shows. */
  readonly shown: Entry | null;
  /** Said of the list, above its first month. */
  readonly note?: string | null | false;
  /** Draws an entry as a button. */
  readonly children: (entry: Entry) => ReactNode;
}

/** Between the search field and the months with their entries, which are one stop. */
const moveToList = stepThrough("input[type=search], .pn-months button:not([tabindex='-1'])");

/** The left pane: a search above the entries, which fold away by months. */
export function NotesList<Entry extends NotesEntry>({
  label,
  placeholder,
  searchLabel,
  state,
  entries,
  shown,
  note,
  children,
}: NotesListProps<Entry>) {
  const list = useRef<HTMLElement>(null);
  const held = useHeldStill(entries, () => list.current, state.subject);
  const months = useMemo(() => byMonth(held), [held]);
  const shownMonth = shown && monthKey(shown);
  const isWhole = useWholeAtFirst(label);
  const lastPicked = useRef(state.picked);
  useNews(label, `${state.subject} ${state.picked} ${shown?.id}`, () => {
    const isPressed = state.picked !== lastPicked.current;
    lastPicked.current = state.picked;
    // What was pressed stays where the pointer is.
    if (!isPressed && list.current) showCurrent(list.current);
  });
  return (
    <section ref={list} className="card pn-list" aria-label={label} onKeyDown={moveToList}>
      <SearchBox
        value={state.query}
        onSearch={state.search}
        placeholder={placeholder}
        label={searchLabel}
      />
      {note && <p role="status">{note}</p>}
      <div
        ref={useKeptScroll(label, state.subject)}
        className="pn-months"
        data-whole={isWhole || undefined}
      >
        <div ref={oneStop}>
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
      </div>
    </section>
  );
}

/** The name of a month stays at the top of the list, over its entries. */
const MONTH_HEAD_PX = 28;

/** Scrolls the months alone: in a narrow window the whole tab scrolls too. */
function showCurrent(list: HTMLElement): void {
  const entry = list.querySelector("[aria-current]");
  const pane = entry?.closest(".pn-months");
  if (!entry || !pane) return;
  const place = entry.getBoundingClientRect();
  const { top, bottom } = pane.getBoundingClientRect();
  if (place.top < top + MONTH_HEAD_PX || place.bottom > bottom) {
    pane.scrollTop += place.top - top - MONTH_HEAD_PX;
  }
}

interface MonthHeadProps {
  readonly label: string;
  readonly isOpen: boolean;
  readonly onPress: () => void;
}

function MonthHead({ label, isOpen, onPress }: MonthHeadProps) {
  return (
    <h2 className="pn-month">
      <button type="button" aria-expanded={isOpen} onClick={firstPress(onPress)}>
        <Icon name="chevron" />
        {label}
      </button>
    </h2>
  );
}

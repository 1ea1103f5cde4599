import type { KeyboardEvent } from "react";
import { DATABASE_SUBTABS, type DatabaseSub } from "../../../shared/database/settings";
import { FIRST_ROW_SECTIONS, SECTIONS } from "./sections";
import "./SectionTabs.css";

interface SectionTabsProps {
  readonly current: DatabaseSub | null;
  readonly onPick: (id: DatabaseSub) => void;
}

const ROWS = [
  { label: "Sections", ids: DATABASE_SUBTABS.slice(0, FIRST_ROW_SECTIONS) },
  { label: "More sections", ids: DATABASE_SUBTABS.slice(FIRST_ROW_SECTIONS) },
];

/** The sections in two rows. The arrow keys go through both and open none: that would load its data. */
export function SectionTabs({ current, onPick }: SectionTabsProps) {
  const stop = current ?? DATABASE_SUBTABS[0];
  return ROWS.map(({ label, ids }) => (
    <div
      key={label}
      className="db-sections"
      role="tablist"
      aria-label={label}
      onKeyDown={moveThroughTabs}
    >
      {ids.map(id => (
        <button
          key={id}
          type="button"
          className="db-section-tab"
          role="tab"
          aria-selected={id === current}
          tabIndex={id === stop ? 0 : -1}
          onClick={() => onPick(id)}
        >
          {SECTIONS[id].label}
        </button>
      ))}
    </div>
  ));
}

function moveThroughTabs(event: KeyboardEvent<HTMLElement>): void {
  const bar = event.currentTarget.parentElement;
  const tabs = [...(bar?.querySelectorAll<HTMLElement>('[role="tab"]') ?? [])];
  const from = tabs.indexOf(event.target as HTMLElement);
  const places: Readonly<Record<string, number>> = {
    ArrowRight: (from + 1) % tabs.length,
    ArrowLeft: (from - 1 + tabs.length) % tabs.length,
    Home: 0,
    End: tabs.length - 1,
  };
  const place = places[event.key];
  if (place === undefined || from === -1) return;
  event.preventDefault();
  tabs[place]?.focus();
}

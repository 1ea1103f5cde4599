import type { ReactNode } from "react";
import { oneStop } from "../../controls/one-stop";
import { Tagged } from "./Tagged";
import "./EncounterItem.css";

interface EncounterItemProps {
  readonly name: string;
  readonly icon?: ReactNode;
  readonly tag?: string | null;
  readonly facts: string;
  /** Stands in place of the facts for a moment. */
  readonly note?: { readonly words: string; readonly ok: boolean } | null;
  readonly isPicked: boolean;
  readonly onPick: () => void;
  readonly title: string;
  /** Small tools, out of sight until the item is pointed at or reached by the keyboard. */
  readonly actions?: ReactNode;
}

/** Something to show the numbers of, in the tab's list of past fights and in the overlay's panel. */
export function EncounterItem({
  name,
  icon,
  tag,
  facts,
  note,
  isPicked,
  onPick,
  title,
  actions,
}: EncounterItemProps) {
  return (
    <li ref={oneStop} className="mt-encounter" data-noted={note ? true : undefined}>
      <button
        type="button"
        className="mt-encounter-pick"
        aria-pressed={isPicked}
        title={title}
        onClick={onPick}
      >
        <span className="mt-encounter-line">
          {icon}
          <b className="cut">{name}</b>
        </span>
        <Tagged tag={tag}>
          <span className="mt-encounter-facts cut" data-warn={note?.ok === false || undefined}>
            {note?.words ?? facts}
          </span>
        </Tagged>
      </button>
      {actions && <span className="mt-encounter-actions">{actions}</span>}
    </li>
  );
}

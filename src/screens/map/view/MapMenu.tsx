import { type KeyboardEvent, type RefObject, useLayoutEffect, useRef } from "react";
import { Icon } from "../../../controls/Icon";
import type { IconName } from "../../../controls/icon-paths";
import { useOutsidePress } from "../../../controls/use-outside-press";
import type { ContextPoint, MapCanvasHandle } from "../canvas/types";
import { useFocusReturn } from "../use-focus-return";

export interface MenuEntry {
  readonly label: string;
  readonly icon: IconName;
  /** Why it can't be used now. */
  readonly off?: string | null;
  readonly run: () => void;
}

interface MapMenuProps {
  readonly at: ContextPoint;
  readonly title: string;
  readonly entries: readonly MenuEntry[];
  readonly canvas: RefObject<MapCanvasHandle | null>;
  readonly onClose: () => void;
}

/** From the edges of the map, in pixels. */
const MARGIN = 8;

/** What a right-click on a place offers. */
export function MapMenu({ at, title, entries, canvas, onClose }: MapMenuProps) {
  const menu = useRef<HTMLDivElement>(null);
  useOutsidePress(menu, true, onClose);
  useFocusReturn(menu, canvas);

  useLayoutEffect(() => {
    const own = menu.current;
    const pane = own?.offsetParent;
    if (!own) return;
    // Near an edge it moves back into the map.
    const right = (pane?.clientWidth ?? Infinity) - own.offsetWidth - MARGIN;
    const bottom = (pane?.clientHeight ?? Infinity) - own.offsetHeight - MARGIN;
    own.style.left = `${Math.round(Math.min(at.px, right))}px`;
    own.style.top = `${Math.round(Math.min(at.py, bottom))}px`;
    (own.querySelector<HTMLElement>("button:enabled") ?? own).focus();
  }, [at]);

  function onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (!step) return;
    event.preventDefault();
    const buttons = [...event.currentTarget.querySelectorAll<HTMLElement>("button:enabled")];
    const from = buttons.indexOf(document.activeElement as HTMLElement);
    buttons.at((from + step) % buttons.length)?.focus();
  }

  return (
    <div
      ref={menu}
      className="map-menu"
      role="menu"
      tabIndex={-1}
      aria-label={title}
      onKeyDown={onKeyDown}
      // The keyboard goes on elsewhere, such as in the search.
      onBlur={({ currentTarget, relatedTarget }) => {
        if (relatedTarget && !currentTarget.contains(relatedTarget)) onClose();
      }}
    >
      <p>{title}</p>
      {entries.map(({ label, icon, off, run }) => (
        <button
          key={label}
          type="button"
          className="map-menu-entry"
          role="menuitem"
          disabled={Boolean(off)}
          title={off ?? undefined}
          onClick={() => {
            onClose();
            run();
          }}
        >
          <Icon name={icon} />
          {label}
        </button>
      ))}
    </div>
  );
}

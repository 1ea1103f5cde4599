import { type KeyboardEvent, useEffect, useId, useRef, useState } from "react";
import { useOutsidePress } from "./use-outside-press";

export interface ListBoxChoice<Value> {
  readonly value: Value;
  readonly label: string;
}

export interface ListBoxGroup<Value> {
  /** A heading above the choices. */
  readonly label?: string;
  readonly choices: readonly ListBoxChoice<Value>[];
}

interface ListBoxProps<Value> {
  /** Read out as the control's name. A form finds the control by it too. */
  readonly label: string;
  readonly value: Value;
  readonly groups: readonly ListBoxGroup<Value>[];
  /** Not called when the current value is chosen again. */
  readonly onChange: (value: Value) => void;
  readonly width?: number;
  /** "listbox-s" makes it fit into cards and rows. */
  readonly className?: string;
}

/** The program's select. The button keeps the focus; the keys act on the active option. */
export function ListBox<Value extends string | number>({
  label,
  value,
  groups,
  onChange,
  width,
  className = "",
}: ListBoxProps<Value>) {
  const id = useId();
  const control = useRef<HTMLDivElement>(null);
  const [open, setOpen] = useState(false);
  const [active, setActive] = useState(0);

  const choices = groups.flatMap(group => group.choices);
  const chosen = Math.max(
    0,
    choices.findIndex(choice => choice.value === value),
  );
  const words = choices[chosen]?.label;
  const close = () => setOpen(false);
  useOutsidePress(control, open, close);
  useEffect(() => {
    if (!open) return;
    const top = () => control.current?.getBoundingClientRect().top;
    const opened = top();
    // It hangs on the button, and would follow it out of the window. A pane may also scroll by itself to
    // hold still what it shows.
    const follow = () => top() !== opened && setOpen(false);
    document.addEventListener("scroll", follow, { capture: true, passive: true });
    return () => document.removeEventListener("scroll", follow, { capture: true });
  }, [open]);

  function openList() {
    setActive(chosen);
    setOpen(true);
  }

  function choose(choice: ListBoxChoice<Value> | undefined) {
    close();
    if (choice && choice.value !== value) onChange(choice.value);
  }

  function onKeyDown(event: KeyboardEvent) {
    const act = open ? openListKeys(event) : closedListKeys(event);
    if (!act) return;
    event.preventDefault();
    act();
  }

  function closedListKeys({ key }: KeyboardEvent) {
    return ["ArrowDown", "ArrowUp", "Enter", " "].includes(key) ? openList : null;
  }

  function openListKeys({ key, ctrlKey, altKey, metaKey }: KeyboardEvent) {
    const last = choices.length - 1;
    switch (key) {
      case "Escape":
        return close;
      case "ArrowDown":
        return () => setActive(Math.min(active + 1, last));
      case "ArrowUp":
        return () => setActive(Math.max(active - 1, 0));
      case "Home":
        return () => setActive(0);
      case "End":
        return () => setActive(last);
      case "Enter":
      case " ":
        return () => choose(choices[active]);
      case "Tab":
        // The focus moves on.
        close();
        return null;
    }
    if (key.length === 1 && !ctrlKey && !altKey && !metaKey) {
      setActive(nextByLetter(choices, active, key));
    }
    return null;
  }

  return (
    <div className={`listbox ${className}`} ref={control} style={{ width }}>
      <button
        type="button"
        name={label}
        className="listbox-button"
        role="combobox"
        aria-label={label}
        aria-haspopup="listbox"
        aria-expanded={open}
        aria-controls={open ? id : undefined}
        aria-activedescendant={open ? `${id}-${active}` : undefined}
        onClick={open ? close : openList}
        onKeyDown={onKeyDown}
      >
        <span className="listbox-value cut" title={words}>
          {words}
        </span>
        <svg className="listbox-chevron" viewBox="0 0 12 12" aria-hidden="true">
          <path d="M2.75 4.5 6 7.75 9.25 4.5" />
        </svg>
      </button>
      {open && (
        <List
          id={id}
          label={label}
          groups={groups}
          value={value}
          active={active}
          onActive={setActive}
          onChoose={choose}
        />
      )}
    </div>
  );
}

interface ListProps<Value> {
  readonly id: string;
  readonly label: string;
  readonly groups: readonly ListBoxGroup<Value>[];
  readonly value: Value;
  readonly active: number;
  readonly onActive: (position: number) => void;
  readonly onChoose: (choice: ListBoxChoice<Value>) => void;
}

function List<Value extends string | number>(props: ListProps<Value>) {
  const { id, label, groups, value, active, onActive, onChoose } = props;
  const list = useRef<HTMLDivElement>(null);

  // In the top layer no scrolling pane around the control cuts the list off.
  useEffect(() => list.current?.showPopover?.(), []);
  useEffect(() => {
    document.getElementById(`${id}-${active}`)?.scrollIntoView?.({ block: "nearest" });
  }, [id, active]);

  let position = 0;
  return (
    <div
      id={id}
      className="listbox-list"
      role="listbox"
      aria-label={label}
      popover="manual"
      ref={list}
      // The button keeps the focus.
      onMouseDown={event => event.preventDefault()}
    >
      {groups.map((group, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: groups have no other identity.
        // biome-ignore lint/a11y/useSemanticElements: a list box may hold groups of options only.
        <div key={index} role="group" aria-label={group.label}>
          {group.label && <div className="listbox-heading">{group.label}</div>}
          {group.choices.map(choice => {
            const own = position++;
            return (
              // biome-ignore lint/a11y/useFocusableInteractive lint/a11y/useKeyWithClickEvents: the button has the focus and takes the keys.
              <div
                key={choice.value}
                id={`${id}-${own}`}
                className="listbox-option"
                role="option"
                aria-selected={choice.value === value}
                data-active={own === active || undefined}
                onPointerMove={() => onActive(own)}
                onClick={() => onChoose(choice)}
              >
                {choice.label}
              </div>
            );
          })}
        </div>
      ))}
    </div>
  );
}

/** The next choice that starts with the letter, else the first one that does. */
function nextByLetter(
  choices: readonly ListBoxChoice<unknown>[],
  active: number,
  letter: string,
): number {
  const starts = (choice: ListBoxChoice<unknown>) =>
    choice.label.toLowerCase().startsWith(letter.toLowerCase());
  const next = choices.findIndex((choice, position) => position > active && starts(choice));
  const found = next === -1 ? choices.findIndex(starts) : next;
  return found === -1 ? active : found;
}

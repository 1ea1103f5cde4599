import { type InputHTMLAttributes, useRef } from "react";
import { Icon } from "./Icon";
import { IconButton } from "./IconButton";

/** Whatever else a field takes goes to the field: its keys and what it controls. */
interface SearchBoxProps extends InputHTMLAttributes<HTMLInputElement> {
  readonly value: string;
  /** Told the whole text with every change. */
  readonly onSearch: (text: string) => void;
  readonly placeholder: string;
  /** Read out as the field's name. */
  readonly label: string;
  /** In pixels; without it, the field takes the room it is given. */
  readonly width?: number;
}

export function SearchBox({ value, onSearch, label, width, ...rest }: SearchBoxProps) {
  const field = useRef<HTMLInputElement>(null);
  function clear() {
    onSearch("");
    field.current?.focus();
  }
  return (
    <div className="search" style={{ width }}>
      <Icon name="search" />
      <input
        ref={field}
        type="search"
        aria-label={label}
        spellCheck={false}
        value={value}
        onChange={event => onSearch(event.target.value)}
        {...rest}
      />
      {value.trim() && <IconButton icon="close" label="Clear the search" onClick={clear} />}
    </div>
  );
}

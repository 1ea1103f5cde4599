interface ToggleSwitchProps {
  readonly on: boolean;
  readonly onChange: (on: boolean) => void;
  readonly label: string;
  /** Read out where the label makes no sense alone; it begins with the label. */
  readonly name?: string;
  readonly disabled?: boolean;
  readonly title?: string;
  /** "switch-row" spreads label and track over the whole width. */
  readonly className?: string;
}

export function ToggleSwitch({
  on,
  onChange,
  label,
  name,
  disabled = false,
  title,
  className = "",
}: ToggleSwitchProps) {
  return (
    <button
      type="button"
      className={`switch ${className}`}
      role="switch"
      aria-checked={on}
      aria-label={name}
      title={title}
      disabled={disabled}
      onClick={() => onChange(!on)}
    >
      {label}
      <span className="switch-track" />
    </button>
  );
}

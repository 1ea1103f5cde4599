interface ToggleSwitchProps {
  readonly on: boolean;
  readonly onChange: (on: boolean) => void;
  readonly label: string;
  readonly disabled?: boolean;
  readonly title?: string;
  /** "switch-row" spreads label and track over the whole width. */
  readonly className?: string;
}

export function ToggleSwitch({
  on,
  onChange,
  label,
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
      title={title}
      disabled={disabled}
      onClick={() => onChange(!on)}
    >
      {label}
      <span className="switch-track" />
    </button>
  );
}

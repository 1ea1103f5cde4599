interface SwitchProps {
  readonly on: boolean;
  readonly onChange: (on: boolean) => void;
  /** Read out for it. */
  readonly label: string;
  readonly disabled?: boolean;
}

/** A switch without words of its own, for a place that names its subject already. */
export function Switch({ on, onChange, label, disabled = false }: SwitchProps) {
  return (
    <button
      type="button"
      className="switch"
      role="switch"
      aria-checked={on}
      aria-label={label}
      title={label}
      disabled={disabled}
      onClick={() => onChange(!on)}
    >
      <span className="switch-track" />
    </button>
  );
}

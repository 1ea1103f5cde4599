import "./SettingsCard.css";
import { type ReactNode, useState } from "react";
import { showWhole } from "./show-whole";

interface SettingsCardProps {
  readonly title: string;
  readonly onClose: () => void;
  /** Groups, side by side. */
  readonly children: ReactNode;
}

export function SettingsCard({ title, onClose, children }: SettingsCardProps) {
  /** The button that opened it, where the keyboard goes on afterwards. */
  const [opener] = useState(() => document.activeElement as HTMLElement | null);
  return (
    <section ref={showWhole} className="card settings" aria-label={title}>
      <header>
        <h2 className="heading">{title}</h2>
        <button
          type="button"
          className="btn btn-s"
          onClick={() => {
            opener?.focus();
            onClose();
          }}
        >
          Close
        </button>
      </header>
      <div className="settings-groups">{children}</div>
    </section>
  );
}

interface NamedProps {
  readonly children: ReactNode;
}

export function SettingsGroup({ title, children }: NamedProps & { readonly title: string }) {
  return (
    <div className="settings-group">
      <h3 className="heading-s">{title}</h3>
      {children}
    </div>
  );
}

/** A control with its name before it. */
export function Setting({ label, children }: NamedProps & { readonly label: string }) {
  return (
    <div className="setting">
      <span>{label}</span>
      {children}
    </div>
  );
}

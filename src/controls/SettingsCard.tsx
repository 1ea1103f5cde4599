import "./SettingsCard.css";
import type { ReactNode } from "react";
import { showWhole } from "./show-whole";
import { useClosing } from "./use-closing";

interface SettingsCardProps {
  readonly title: string;
  /** The player finds it as it was left: it doesn't move the page. */
  readonly isFound?: boolean;
  readonly onClose: () => void;
  /** Groups, side by side. */
  readonly children: ReactNode;
}

export function SettingsCard({ title, isFound, onClose, children }: SettingsCardProps) {
  useClosing(onClose);
  return (
    <section ref={isFound ? undefined : showWhole} className="card settings" aria-label={title}>
      <header>
        <h2 className="heading">{title}</h2>
        <button type="button" className="btn btn-s" onClick={onClose}>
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

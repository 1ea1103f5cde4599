import type { ReactNode } from "react";
import { Switch } from "./Switch";

interface OverlayCardProps {
  readonly name: string;
  readonly picture: ReactNode;
  readonly isShown: boolean;
  /** Its settings have not been read yet. */
  readonly isUnread: boolean;
  readonly onShow: (shown: boolean) => void;
  /** What it is, or how it stands. */
  readonly children: ReactNode;
}

/** An overlay with its picture, and the switch that puts it over the game. */
export function OverlayCard({
  name,
  picture,
  isShown,
  isUnread,
  onShow,
  children,
}: OverlayCardProps) {
  return (
    <section className="card ovs-card" aria-label={name}>
      {picture}
      <div className="ovs-card-head">
        <h2 className="heading">{name}</h2>
        <Switch on={isShown} onChange={onShow} label={`Show the ${name}`} disabled={isUnread} />
      </div>
      <p className="ovs-card-about">{children}</p>
    </section>
  );
}

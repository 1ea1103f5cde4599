import type { PingReading } from "../../../../shared/meter/types";
import { IconButton } from "../../../controls/IconButton";
import { pingWords } from "../../../meter/status-words";
import { useNow } from "../../../moments/use-now";
import { PlateIcon } from "./PlateIcon";
import { ClassBadge } from "./players/ClassBadge";
import "./OverlayFooter.css";

const PING_CLOCK_MS = 5000;

interface OverlayFooterProps {
  /** Yours. */
  readonly name: string | null;
  readonly cls: string | null;
  readonly ping: PingReading | null;
  /** The game is being read. */
  readonly isRead: boolean;
  readonly isLocked: boolean;
  readonly onLock: () => void;
}

export function OverlayFooter({ name, cls, ping, isRead, isLocked, onLock }: OverlayFooterProps) {
  return (
    <footer className="ov-foot">
      <ClassBadge cls={cls} size={16} />
      <span className="cut">{name ?? "You"}</span>
      <Ping ping={ping} isRead={isRead} />
      <IconButton
        icon={<PlateIcon name={isLocked ? "lock" : "unlock"} />}
        label={isLocked ? "Unlock" : "Lock in place"}
        aria-pressed={isLocked}
        onClick={onLock}
      />
    </footer>
  );
}

function Ping({ ping, isRead }: Pick<OverlayFooterProps, "ping" | "isRead">) {
  const now = useNow(PING_CLOCK_MS);
  const { words, muted } = pingWords(ping, now);
  return (
    <span
      className="ov-ping"
      data-muted={muted || undefined}
      title={pingTip(ping, isRead, muted, now)}
    >
      <span className="ov-bars" aria-hidden="true">
        <i />
        <i />
        <i />
      </span>
      <span>
        <span className="sr-only">Ping </span>
        {words}
      </span>
    </span>
  );
}

function pingTip(ping: PingReading | null, isRead: boolean, isOld: boolean, now: number): string {
  const subject = "Ping to the game server";
  // Some servers answer no ping.
  if (!ping) return `${subject}: ${isRead ? "no answer" : "none (not reading the game)"}`;
  return isOld ? `${subject}, ${Math.floor((now - ping.at) / 1000)} s ago` : subject;
}

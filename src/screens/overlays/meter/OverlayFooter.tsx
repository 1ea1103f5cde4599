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
  readonly isLocked: boolean;
  readonly onLock: () => void;
}

export function OverlayFooter({ name, cls, ping, isLocked, onLock }: OverlayFooterProps) {
  return (
    <footer className="ov-foot">
      <ClassBadge cls={cls} size={16} />
      <span className="cut">{name ?? "You"}</span>
      <Ping ping={ping} />
      <IconButton
        icon={<PlateIcon name={isLocked ? "lock" : "unlock"} />}
        label={isLocked ? "Unlock" : "Lock in place"}
        aria-pressed={isLocked}
        onClick={onLock}
      />
    </footer>
  );
}

function Ping({ ping }: { ping: PingReading | null }) {
  const now = useNow(PING_CLOCK_MS);
  const { words, muted } = pingWords(ping, now);
  return (
    <span className="ov-ping" data-muted={muted || undefined} title={pingTip(ping, muted, now)}>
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

function pingTip(ping: PingReading | null, isOld: boolean, now: number): string {
  const subject = "Ping to the game server";
  if (!ping) return `${subject}: none (not reading the game)`;
  return isOld ? `${subject}, ${Math.floor((now - ping.at) / 1000)} s ago` : subject;
}

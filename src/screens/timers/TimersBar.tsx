import { REGIONS, regionName } from "../../../shared/regions";
import { zoneWords } from "../../../shared/timers/time-words";
import { ListBox } from "../../controls/ListBox";
import { ToggleSwitch } from "../../controls/ToggleSwitch";
import { quietUntilWords } from "./alerts/quiet-hours";
import type { CardKit } from "./card-kit";

interface TimersBarProps {
  readonly kit: CardKit;
  readonly now: number;
  readonly serverZone: string;
  /** When the game's day begins: "16:00 Seoul time". */
  readonly resetTime: string | null;
  /** Whether this computer can show notifications. */
  readonly notifications: boolean;
  readonly isSettingsOpen: boolean;
  readonly onSettings: () => void;
  readonly onTestAlert: () => void;
}

export function TimersBar(props: TimersBarProps) {
  const { kit, now, serverZone, resetTime, notifications } = props;
  const { isSettingsOpen, onSettings, onTestAlert } = props;
  const { region, master, quiet, clock12, serverTime } = kit.settings;
  const quietUntil = quietUntilWords(now, quiet, clock12);
  return (
    <div className="tm-bar">
      <ListBox
        label="Region"
        width={190}
        value={region}
        groups={[{ choices: REGIONS.map(({ id, name }) => ({ value: id, label: name })) }]}
        onChange={chosen => kit.change({ region: chosen })}
      />
      <p className="tm-note">
        Times in your clock{serverTime && " · server time beside"} · the {regionName(region)} server
        keeps {zoneWords(serverZone)}
        {resetTime !== null && ` · resets at ${resetTime}`}
        {quietUntil !== null && (
          <>
            {" · "}
            <span className="tm-quiet">{quietUntil}</span>
          </>
        )}
      </p>
      <ToggleSwitch
        label="Alerts"
        title={master ? "Every alert off at once" : "Every alert is off"}
        on={master}
        onChange={() => kit.change(kept => ({ master: !kept.master }))}
      />
      <button
        type="button"
        className="btn"
        aria-pressed={isSettingsOpen}
        aria-expanded={isSettingsOpen}
        onClick={onSettings}
      >
        Settings
      </button>
      <button type="button" className="btn" onClick={onTestAlert}>
        Test alert
      </button>
      {!notifications && (
        <span
          className="tm-unavailable"
          title="This computer shows no notifications. The tones play all the same."
        >
          Alerts are not available here.
        </span>
      )}
    </div>
  );
}

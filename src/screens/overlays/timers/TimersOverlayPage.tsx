import "../window/overlay-window.css";
import { bridge } from "../../../bridge";
import { useNow } from "../../../moments/use-now";
import { type Schedule, useSchedule } from "../../../timers/use-schedule";
import { OverlayHandle } from "./OverlayHandle";
import { OverlayPanel } from "./OverlayPanel";
import { maxPanelHeight, panelHeightFor } from "./panel-height";
import { serverClock } from "./server-clock";
import { useOverlayList } from "./use-overlay-list";
import { useOverlayPanel } from "./use-overlay-panel";

/** The next timers at the screen's left edge: a handle that opens to a list. */
export function TimersOverlayPage() {
  const now = useNow(1000);
  const schedule = useSchedule();
  const { settings, isShown, isClosing, open, close } = useOverlayPanel();
  const { rows, next } = useOverlayList(schedule, settings?.seasons ?? false, now);

  if (!settings) return null;
  if (!isShown) {
    const onOpen = () => open(panelHeightFor(rows.length, maxPanelHeight()));
    return <OverlayHandle rows={rows} now={now} onOpen={onOpen} />;
  }
  return (
    <OverlayPanel
      rows={rows}
      now={now}
      width={settings.width}
      maxHeight={maxPanelHeight()}
      next={next}
      clock={schedule && serverClock(schedule, now)}
      empty={emptyWords(schedule)}
      closing={isClosing}
      onClose={close}
      onSettings={() => bridge.openApp("#/overlays")}
    />
  );
}

/** Why the list has no rows. */
function emptyWords(schedule: Schedule | null): string {
  if (!schedule) return "Reading the schedule";
  return schedule.file.timers.length === 0
    ? "The schedule did not load. Restart the app."
    : "Every timer is hidden. The Timers tab brings them back.";
}

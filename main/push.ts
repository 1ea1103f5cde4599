import type { DesktopWindow, Windows } from "../desktop/types";
import type { PushChannel, Pushes } from "../shared/channels";

/** Tells every open window. */
export type Push = <C extends PushChannel>(channel: C, value: Pushes[C]) => void;

export function pushTo(windows: Windows): Push {
  return (channel, value) => {
    for (const window of windows.all()) tell(window, channel, value);
  };
}

/** Tells one window; false when it is gone. */
export function tell<C extends PushChannel>(
  window: DesktopWindow | null,
  channel: C,
  value: Pushes[C],
): boolean {
  if (window === null || window.isDestroyed()) return false;
  window.send(channel, value);
  return true;
}

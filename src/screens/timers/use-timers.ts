import { useCallback, useEffect, useMemo, useState } from "react";
import { newCustomId } from "../../../shared/timers/custom-timers";
import { defaultTimerSettings } from "../../../shared/timers/settings";
import type {
  CustomTimer,
  TimerPatch,
  TimerSettings,
  TimersView,
} from "../../../shared/timers/types";
import { bridge } from "../../bridge";
import { tellChange } from "../../records/any-change";
import { keepSame } from "../../records/keep-same";
import { type SettingsSource, useSettings } from "../../records/use-settings";

/** An own timer as a text holds it; nobody has looked at its fields yet. */
export interface TimerRecord {
  readonly name: unknown;
  readonly rule: unknown;
  readonly minutes: unknown;
  /** How it alerted where it comes from. */
  readonly alert?: unknown;
}

/** Timers without an id are new ones. Nobody has to have looked at them: the main process does. */
export type OwnTimersToSave = readonly (TimerRecord & { readonly id?: string })[];

/** Answers the own timers as the main process keeps them. */
export type SaveOwnTimers = (timers: OwnTimersToSave) => Promise<readonly CustomTimer[]>;

/**
 * Takes a patch, or what makes one of the settings as they are when the change's turn comes. Answers once
 * the main process has.
 */
export type ChangeTimers = (
  made: TimerPatch | ((kept: TimerSettings) => TimerPatch),
) => Promise<unknown>;

export interface TimersActions {
  readonly change: ChangeTimers;
  readonly saveOwnTimers: SaveOwnTimers;
  readonly testAlert: () => void;
}

let reading: Promise<TimersView> | null = null;

/** The schedule with the settings. Whoever asks meanwhile gets the same answer. */
function readTimers(): Promise<TimersView> {
  reading ??= bridge.getTimers().finally(() => {
    reading = null;
  });
  return reading;
}

let latest: TimerSettings | null = null;

/** Each change is both pushed and answered: said twice, it is drawn once. */
function sameSettings(settings: TimerSettings): TimerSettings {
  latest = keepSame(latest, settings);
  return latest;
}

/** The newest settings that this page knows, for a way back. */
export const timerSettingsNow = (): TimerSettings | null => latest;

/** For an undo, which the player may press when the tab is long gone. */
export async function changeTimersLater(make: (kept: TimerSettings) => TimerPatch): Promise<void> {
  const { settings } = await readTimers();
  await TIMER_SETTINGS.send(make(settings)).catch(error => console.warn("[settings]", error));
  tellChange();
}

const TIMER_SETTINGS: SettingsSource<TimerSettings, TimerPatch> = {
  // The region may follow the player's character.
  listen: listener => bridge.onTimerSettings(settings => listener(sameSettings(settings))),
  ask: async () => sameSettings((await readTimers()).settings),
  send: async patch => sameSettings(await bridge.setTimerSettings(patch)),
  defaults: defaultTimerSettings(),
};

/** The schedule and the player's settings, null until they have been read. */
export function useTimers(): TimersActions & { readonly view: TimersView | null } {
  const [schedule, setSchedule] = useState<Omit<TimersView, "settings"> | null>(null);
  const { settings, change: changeKept } = useSettings(TIMER_SETTINGS);
  useEffect(() => void readTimers().then(setSchedule), []);
  const view = useMemo(
    () => schedule && settings && { ...schedule, settings },
    [schedule, settings],
  );

  const change: ChangeTimers = useCallback(
    made => changeKept(kept => (typeof made === "function" ? made(kept) : made)),
    [changeKept],
  );
  const saveOwnTimers: SaveOwnTimers = useCallback(
    async timers => {
      const kept = await changeKept(() => withAlerts(timers));
      return kept?.custom ?? [];
    },
    [changeKept],
  );
  const testAlert = useCallback(async () => {
    const notifications = await bridge.testAlert();
    setSchedule(kept => kept && { ...kept, notifications });
  }, []);

  return { view, change, saveOwnTimers, testAlert };
}

/** The alert rules of new timers name them, so these get their ids here. */
function withAlerts(timers: OwnTimersToSave): TimerPatch {
  const alerts: Record<string, unknown> = {};
  const custom = timers.map(({ alert, ...timer }) => {
    if (alert === undefined) return timer;
    const id = newCustomId();
    alerts[id] = alert;
    return { ...timer, id };
  });
  return { custom, alerts } as TimerPatch;
}

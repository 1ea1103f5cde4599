import { useCallback, useEffect, useState } from "react";
import type { CustomTimer, TimerPatch, TimersView } from "../../../shared/timers/types";
import { bridge } from "../../bridge";
import type { TimerRecord } from "./own-timers/export-text";

/** Timers without an id are new ones. Nobody has to have looked at them: the main process does. */
export type OwnTimersToSave = readonly (TimerRecord & { readonly id?: string })[];

/** Answers the own timers as the main process keeps them; null when they could not be saved. */
export type SaveOwnTimers = (timers: OwnTimersToSave) => Promise<readonly CustomTimer[] | null>;

export interface TimersActions {
  readonly change: (patch: TimerPatch) => void;
  readonly saveOwnTimers: SaveOwnTimers;
  readonly testAlert: () => void;
}

/**
 * The schedule and the player's settings, null until they have been read. They change only with
 * the answers to this page's own requests.
 */
export function useTimers(): TimersActions & { readonly view: TimersView | null } {
  const [view, setView] = useState<TimersView | null>(null);
  const read = useCallback(async () => setView(await bridge.getTimers()), []);
  useEffect(() => void read(), [read]);

  const save = useCallback(async (patch: TimerPatch) => {
    try {
      const settings = await bridge.setTimerSettings(patch);
      setView(kept => kept && { ...kept, settings });
      return settings;
    } catch (error) {
      console.warn("[timers]", error);
      return null;
    }
  }, []);

  const change = useCallback(
    async (patch: TimerPatch) => {
      // What could not be written holds all the same until the program ends.
      if (!(await save(patch))) await read();
    },
    [save, read],
  );

  const saveOwnTimers: SaveOwnTimers = useCallback(
    async timers => (await save({ custom: timers as readonly CustomTimer[] }))?.custom ?? null,
    [save],
  );

  const testAlert = useCallback(async () => {
    const notifications = await bridge.testAlert();
    setView(kept => kept && { ...kept, notifications });
  }, []);

  return { view, change, saveOwnTimers, testAlert };
}

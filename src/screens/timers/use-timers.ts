import { useCallback, useEffect, useRef, useState } from "react";
import type {
  CustomTimer,
  TimerPatch,
  TimerSettings,
  TimersView,
} from "../../../shared/timers/types";
import { bridge } from "../../bridge";
import { useTurns } from "../../use-turns";
import type { TimerRecord } from "./own-timers/export-text";

/** Timers without an id are new ones. Nobody has to have looked at them: the main process does. */
export type OwnTimersToSave = readonly (TimerRecord & { readonly id?: string })[];

/** Answers the own timers as the main process keeps them. */
export type SaveOwnTimers = (timers: OwnTimersToSave) => Promise<readonly CustomTimer[]>;

/** Takes a patch, or what makes one of the settings as they are when the change's turn comes. */
export type ChangeTimers = (made: TimerPatch | ((kept: TimerSettings) => TimerPatch)) => void;

export interface TimersActions {
  readonly change: ChangeTimers;
  readonly saveOwnTimers: SaveOwnTimers;
  readonly testAlert: () => void;
}

/**
 * The schedule and the player's settings, null until they have been read. They change only with the
 * answers to this page's own requests.
 */
export function useTimers(): TimersActions & { readonly view: TimersView | null } {
  const [view, setView] = useState<TimersView | null>(null);
  const latest = useRef<TimersView | null>(null);
  const inTurn = useTurns();

  const take = useCallback((part: Partial<TimersView>) => {
    latest.current = latest.current && { ...latest.current, ...part };
    setView(latest.current);
  }, []);
  const read = useCallback(async () => {
    latest.current = await bridge.getTimers();
    setView(latest.current);
  }, []);
  useEffect(() => void read(), [read]);

  const send = useCallback(
    async (patch: TimerPatch) => {
      try {
        take({ settings: await bridge.setTimerSettings(patch) });
      } catch (error) {
        console.warn("[timers]", error);
        // What could not be written holds all the same.
        await read();
      }
    },
    [take, read],
  );

  const change: ChangeTimers = useCallback(
    made =>
      void inTurn(async () => {
        if (!latest.current) return;
        await send(typeof made === "function" ? made(latest.current.settings) : made);
      }),
    [inTurn, send],
  );

  const saveOwnTimers: SaveOwnTimers = useCallback(
    timers =>
      inTurn(async () => {
        await send({ custom: timers as readonly CustomTimer[] });
        return latest.current?.settings.custom ?? [];
      }),
    [inTurn, send],
  );

  const testAlert = useCallback(async () => {
    take({ notifications: await bridge.testAlert() });
  }, [take]);

  return { view, change, saveOwnTimers, testAlert };
}

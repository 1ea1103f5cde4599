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

/** Answers the own timers as the main process keeps them; null when they could not be saved. */
export type SaveOwnTimers = (timers: OwnTimersToSave) => Promise<readonly CustomTimer[] | null>;

/** Takes a patch, or what makes one of the settings as they are when the change's turn comes. */
export type ChangeTimers = (made: TimerPatch | ((kept: TimerSettings) => TimerPatch)) => void;

export interface TimersActions {
  readonly change: ChangeTimers;
  readonly saveOwnTimers: SaveOwnTimers;
  readonly testAlert: () => void;
}

export interface KeptTimers {
  /** Null until it has been read. */
  readonly view: TimersView | null;
  /** The last change could not be written. */
  readonly isUnsaved: boolean;
}

/**
 * The schedule and the player's settings. They change only with the answers to this page's own
 * requests.
 */
export function useTimers(): TimersActions & KeptTimers {
  const [view, setView] = useState<TimersView | null>(null);
  const [isUnsaved, setUnsaved] = useState(false);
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
        const settings = await bridge.setTimerSettings(patch);
        take({ settings });
        setUnsaved(false);
        return settings;
      } catch (error) {
        console.warn("[timers]", error);
        setUnsaved(true);
        return null;
      }
    },
    [take],
  );

  const change: ChangeTimers = useCallback(
    made =>
      void inTurn(async () => {
        if (!latest.current) return;
        const patch = typeof made === "function" ? made(latest.current.settings) : made;
        // What could not be written holds all the same until the program ends.
        if (!(await send(patch))) await read();
      }),
    [inTurn, send, read],
  );

  const saveOwnTimers: SaveOwnTimers = useCallback(
    timers =>
      inTurn(async () => {
        if (!latest.current) return null;
        const { custom } = latest.current.settings;
        const settings = await send({ custom: timers as readonly CustomTimer[] });
        // What could not be written holds all the same: a timer that the player takes for lost
        // would alert.
        if (!settings) {
          await send({ custom });
          setUnsaved(true);
        }
        return settings?.custom ?? null;
      }),
    [inTurn, send],
  );

  const testAlert = useCallback(async () => {
    take({ notifications: await bridge.testAlert() });
  }, [take]);

  return { view, isUnsaved, change, saveOwnTimers, testAlert };
}

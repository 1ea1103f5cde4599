import { useCallback } from "react";
import { tellChange } from "./any-change";
import { type PushSource, usePushed } from "./use-pushed";
import { useTurns } from "./use-turns";

export interface SettingsSource<Settings> extends PushSource<Settings> {
  readonly send: (patch: Partial<Settings>) => Promise<Settings>;
  /** What changes start from until the settings have been read. */
  readonly defaults: Settings;
}

/**
 * Given the settings as they are when the change's turn comes. Answers those that hold afterwards, or
 * null if the main process has no answer.
 */
export type ChangeSettings<Settings> = (
  make: (kept: Settings) => Partial<Settings>,
) => Promise<Settings | null>;

/**
 * Settings that the main process keeps, shown as it answers them: an overlay's window changes along
 * with its own. What may show at once has an `optimisticStore`.
 */
export function useSettings<Settings extends object>(source: SettingsSource<Settings>) {
  const { value, latest, take } = usePushed(source);
  const inTurn = useTurns();

  const change: ChangeSettings<Settings> = useCallback(
    make =>
      inTurn(async () => {
        const settings = await source.send(make(latest.current ?? source.defaults)).catch(error => {
          console.warn("[settings]", error);
          // What could not be written holds all the same.
          return source.ask().catch(() => null);
        });
        if (settings) take(settings);
        tellChange();
        return settings;
      }),
    [source, latest, take, inTurn],
  );
  return { settings: value, change };
}

import { useCallback, useRef, useState } from "react";
import { type PushSource, usePushed } from "./use-pushed";

export interface SettingsSource<Settings> extends PushSource<Settings> {
  readonly send: (patch: Partial<Settings>) => Promise<Settings>;
  /** What changes start from until the settings have been read. */
  readonly defaults: Settings;
}

/** Given the settings as they are when the change's turn comes. */
export type ChangeSettings<Settings> = (make: (kept: Settings) => Partial<Settings>) => void;

/**
 * Settings that the main process keeps, shown as it answers them. One change is under way
 * at a time: if the second of two quick ones were made from what the page shows, it would
 * take the first one back.
 */
export function useSettings<Settings>(source: SettingsSource<Settings>) {
  const { value, latest, take } = usePushed(source);
  const [isUnsaved, setUnsaved] = useState(false);
  const turn = useRef<Promise<void>>(Promise.resolve());

  const change: ChangeSettings<Settings> = useCallback(
    make => {
      turn.current = turn.current.then(async () => {
        try {
          take(await source.send(make(latest.current ?? source.defaults)));
          setUnsaved(false);
        } catch (error) {
          console.warn("[settings]", error);
          setUnsaved(true);
        }
      });
    },
    [source, latest, take],
  );
  return { settings: value, change, isUnsaved };
}

/*
 * Turns the state of the settings file into an alert, or into nothing while that state has no
 * words.
 */
import type { SettingsFileState } from "../../shared/settings-file-state";
import "./SettingsNote.css";

/**
 * The record needs an entry for each state, so a new one won't compile until it has words or null.
 */
const WORDS: Readonly<Record<SettingsFileState, string | null>> = {
  saved: null,
  waiting: null,
  unsaved:
    "Your last changes could not be saved yet. Check that the disk has room: the app keeps trying.",
  unread:
    "Your settings could not be read, because another program is using their file. They come back as soon as it is done. What you change until then is not kept.",
};

/** Below every tab, while the file of all settings is in trouble. */
export function SettingsNote({ state }: { readonly state: SettingsFileState }) {
  // Null ends the expression below, so no empty alert is drawn.
  const words = WORDS[state];
  return (
    words && (
      <p className="settings-note" role="alert">
        {words}
      </p>
    )
  );
}

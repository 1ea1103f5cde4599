import "./UnsavedNote.css";

interface UnsavedNoteProps {
  /** The last change of settings could not be written. */
  readonly isShown: boolean;
}

/** Stays in sight at the end of the pane that holds it, wherever that is scrolled to. */
export function UnsavedNote({ isShown }: UnsavedNoteProps) {
  if (!isShown) return null;
  return (
    <p className="unsaved-note" role="alert">
      Your last change was not saved. Check that the disk has room, then try again.
    </p>
  );
}

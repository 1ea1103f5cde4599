/*
 * Three forms for board sets, to make, rename and paste one, each a thin layer over LineForm. They
 * hold no state: the caller's place props go through unchanged, and what the player enters goes to
 * the matching action in `act`.
 */
import { type BoardSet, SET_NAME_MAX } from "../../../shared/daevanion/board-sets";
import { LineForm, type LineFormPlace } from "../../daevanion/LineForm";
import type { SetActions } from "./set-actions";
import { nextSetName } from "./set-names";

interface SetFormProps extends LineFormPlace {
  readonly act: SetActions;
}

interface NewSetFormProps extends SetFormProps {
  readonly sets: readonly BoardSet[];
  /** The one to copy. */
  readonly active: BoardSet | null;
}

/**
 * Offers two ways to send the same name: the form's own submit makes an empty set, the extra
 * button copies the active one. Without an active set there is no copy button.
 */
export function NewSetForm({ sets, active, act, ...place }: NewSetFormProps) {
  return (
    <LineForm
      {...place}
      label="The new set's name"
      start={nextSetName(sets, "New set")}
      maxLength={SET_NAME_MAX}
      submit="Empty"
      onSubmit={name => {
        // The second argument tells whether to copy: false starts empty.
        act.make(name, false);
        return null;
      }}
      onBlankEnter={() => act.make("", false)}
    >
      {(name, onSent) =>
        active && (
          <button
            type="button"
            className="btn btn-s cut"
            disabled={!name.trim()}
            onClick={() => {
              // This button goes round the form's own submit, so it has to report by onSent that
              // the name was used.
              act.make(name, true);
              onSent();
            }}
          >
            A copy of {active.name}
          </button>
        )
      }
    </LineForm>
  );
}

export function RenameSetForm({ set, act, ...place }: SetFormProps & { readonly set: BoardSet }) {
  return (
    <LineForm
      {...place}
      label="The set's name"
      start={set.name}
      maxLength={SET_NAME_MAX}
      submit="Rename"
      onSubmit={act.rename}
      onBlankEnter={() => {}}
    />
  );
}

export function PasteSetForm({ act, ...place }: SetFormProps) {
  return (
    <LineForm
      {...place}
      label="A board set's code or one board's"
      placeholder="VAEL2BOARDS:… or VAEL2BOARD:…"
      submit="Use the code"
      onSubmit={act.paste}
    />
  );
}

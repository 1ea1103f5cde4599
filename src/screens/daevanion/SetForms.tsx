import { type BoardSet, SET_NAME_MAX } from "../../../shared/daevanion/board-sets";
import { LineForm } from "../../daevanion/LineForm";
import type { SetActions } from "./set-actions";
import { nextSetName } from "./set-names";

interface SetFormProps {
  readonly act: SetActions;
  readonly onClose: () => void;
}

interface NewSetFormProps extends SetFormProps {
  readonly sets: readonly BoardSet[];
  /** The one to copy. */
  readonly active: BoardSet | null;
}

export function NewSetForm({ sets, active, act, onClose }: NewSetFormProps) {
  return (
    <LineForm
      label="The new set's name"
      start={nextSetName(sets, "New set")}
      maxLength={SET_NAME_MAX}
      submit="Empty"
      onSubmit={name => {
        act.make(name, false);
        return null;
      }}
      onBlankEnter={() => {
        act.make("", false);
        onClose();
      }}
      onClose={onClose}
    >
      {name =>
        active && (
          <button
            type="button"
            className="btn btn-s cut"
            disabled={!name.trim()}
            onClick={() => {
              act.make(name, true);
              onClose();
            }}
          >
            A copy of {active.name}
          </button>
        )
      }
    </LineForm>
  );
}

export function RenameSetForm({ set, act, onClose }: SetFormProps & { readonly set: BoardSet }) {
  return (
    <LineForm
      label="The set's name"
      start={set.name}
      maxLength={SET_NAME_MAX}
      submit="Rename"
      onSubmit={act.rename}
      onBlankEnter={onClose}
      onClose={onClose}
    />
  );
}

export function PasteSetForm({ act, onClose }: SetFormProps) {
  return (
    <LineForm
      label="A board set's code or one board's"
      placeholder="VAEL2BOARDS:… or VAEL2BOARD:…"
      submit="Use the code"
      onSubmit={act.paste}
      onClose={onClose}
    />
  );
}

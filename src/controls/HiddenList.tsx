import { counted } from "../../shared/words/numbers";
import { leaveWayBack } from "../moments/ways-back";
import { firstPress } from "./first-press";

interface HiddenListProps {
  readonly className: string;
  /** What the player has hidden. */
  readonly things: readonly { readonly id: string; readonly name: string }[];
  /** What one of them is called: "timer". */
  readonly kind: string;
  /** Whose they are, where there are several lists. */
  readonly owner?: string;
  /** The ids as they are hidden at any time, also when the page is gone; undefined once the list is gone, too. */
  readonly hiddenNow: () => readonly string[] | undefined;
  /** `hiddenNow` has the change at once. */
  readonly onShow: (ids: readonly string[]) => unknown;
  /** An undo calls it, perhaps from another tab. */
  readonly onHide: (ids: readonly string[]) => unknown;
}

/** The way back for what was hidden. "Show all" undoes many presses with one, so that one can be undone too. */
export function HiddenList(props: HiddenListProps) {
  const { className, things, kind, owner, hiddenNow, onShow, onHide } = props;
  if (things.length === 0) return null;
  const showAll = () => {
    const ids = things.map(({ id }) => id);
    onShow(ids);
    leaveWayBack({
      words: `${counted(ids.length, kind)} shown again`,
      owner,
      part() {
        const hidden = hiddenNow();
        // Who hides some of them again himself may still want the rest to go.
        return hidden && ids.every(id => hidden.includes(id));
      },
      undo: () => onHide(ids),
    });
  };
  return (
    <div className={className}>
      Hidden ({things.length})
      {things.map(({ id, name }) => (
        <button
          key={id}
          type="button"
          className="chip"
          title="Show it again"
          onClick={firstPress(() => void onShow([id]))}
        >
          {name}
        </button>
      ))}
      {things.length > 1 && (
        <button type="button" className="btn btn-quiet btn-s" onClick={firstPress(showAll)}>
          Show all
        </button>
      )}
    </div>
  );
}

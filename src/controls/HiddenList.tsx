import { useState } from "react";
import { counted } from "../../shared/words/numbers";
import { firstPress } from "./first-press";
import { showWhole } from "./show-whole";

interface HiddenListProps {
  readonly className: string;
  /** What the player has hidden. */
  readonly things: readonly { readonly id: string; readonly name: string }[];
  /** What one of them is called: "timer". */
  readonly kind: string;
  readonly onShow: (ids: readonly string[]) => void;
  readonly onHide: (ids: readonly string[]) => void;
}

/** The way back for what was hidden. "Show all" undoes many presses with one, so that one can be undone too. */
export function HiddenList({ className, things, kind, onShow, onHide }: HiddenListProps) {
  /** What "Show all" has brought back. */
  const [back, setBack] = useState<readonly string[]>([]);
  if (things.length === 0 && back.length === 0) return null;
  if (things.length === 0) {
    return (
      // What came back has pushed it down.
      <div ref={showWhole} className={className}>
        {counted(back.length, kind)} shown again
        <button
          type="button"
          className="btn btn-quiet btn-s"
          onClick={firstPress(() => {
            onHide(back);
            setBack([]);
          })}
        >
          Hide them again
        </button>
      </div>
    );
  }
  const show = (ids: readonly string[]) =>
    firstPress(() => {
      onShow(ids);
      setBack(ids.length > 1 ? ids : []);
    });
  return (
    <div className={className}>
      Hidden ({things.length})
      {things.map(({ id, name }) => (
        <button key={id} type="button" className="chip" title="Show it again" onClick={show([id])}>
          {name}
        </button>
      ))}
      {things.length > 1 && (
        <button
          type="button"
          className="btn btn-quiet btn-s"
          onClick={show(things.map(({ id }) => id))}
        >
          Show all
        </button>
      )}
    </div>
  );
}

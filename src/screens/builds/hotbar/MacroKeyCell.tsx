import { HoverCard } from "../../../controls/HoverCard";
import { Strokes } from "../../../controls/Icon";
import type { IconStrokes } from "../../../controls/icon-paths";

const MACRO: IconStrokes = [
  ["line", "M4 7.2H15.5M4 12H11M4 16.8H9"],
  ["fill", "M14.2 11.4L21 15.8L14.2 20.2Z"],
];

interface MacroKeyCellProps {
  /** The name of the skill held on the left mouse button. */
  readonly held: string | null;
}

/** The empty key that runs the macro. */
export function MacroKeyCell({ held }: MacroKeyCellProps) {
  return (
    <HoverCard
      className="hotbar-cell hotbar-macro"
      data-big="true"
      data-ring="hold"
      role="img"
      aria-label="Right mouse button: the macro key"
      data-stop
      card={() => (
        <>
          <b className="hv-name">The macro key: hold it</b>
          <p>
            Bind the macro to the right mouse button and hold it
            {held && ` with ${held} on the left`}. The right button is the game's skill quick slot 2
            (the heavy attack's); a mouse button as the macro key does nothing in VAEL 1 control
            mode.
          </p>
        </>
      )}
    >
      <Strokes strokes={MACRO} />
      Macro
    </HoverCard>
  );
}

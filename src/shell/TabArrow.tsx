import arrow from "#data/page-pictures/tab-arrow.webp";
import { useRecentInput } from "./use-recent-input";
import { useWindowFocus } from "./use-window-focus";
import "./TabArrow.css";

const SPARKS = [0, 1, 2, 3, 4, 5];

/**
 * Marks the open tab. It rests while the player is in the game, which needs the graphics card more, or
 * reads: its sixty frames a second cost more than all else on a quiet tab.
 */
export function TabArrow() {
  const isFocused = useWindowFocus();
  const isMoving = useRecentInput() && isFocused;
  return (
    <span className="tab-arrow" data-resting={!isMoving} aria-hidden="true">
      <img className="tab-arrow-glow" src={arrow} alt="" />
      <img className="tab-arrow-picture" src={arrow} alt="" />
      {SPARKS.map(spark => (
        <i key={spark} className="tab-spark" style={{ "--i": spark }} />
      ))}
    </span>
  );
}

/*
 * Draws the arrow beside an open tab from one picture used twice, as glow and as shape, with six
 * sparks.
 */
import arrow from "#data/page-pictures/tab-arrow.webp";
import "./TabArrow.css";

/**
 * Each number is a spark's key and its `--i`, by which styles can tell the sparks apart.
 */
const SPARKS = [0, 1, 2, 3, 4, 5];

/** Marks the open tab. */
export function TabArrow() {
  return (
    <span className="tab-arrow" aria-hidden="true">
      <img className="tab-arrow-glow" src={arrow} alt="" />
      <img className="tab-arrow-picture" src={arrow} alt="" />
      {SPARKS.map(spark => (
        <i key={spark} className="tab-spark" style={{ "--i": spark }} />
      ))}
    </span>
  );
}

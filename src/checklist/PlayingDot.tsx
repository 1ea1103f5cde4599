import "./characters.css";

const NAMED = { role: "img", "aria-label": "Playing now", title: "Playing now" };

/** Marks the character being played; `isNamed` where no word beside it says so. */
export function PlayingDot({ isNamed = false }: { readonly isNamed?: boolean }) {
  return <i className="playing" {...(isNamed ? NAMED : { "aria-hidden": true })} />;
}

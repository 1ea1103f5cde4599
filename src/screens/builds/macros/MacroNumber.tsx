import "./MacroNumber.css";

/** Says which of a build's macros it is. `index` counts from 0. */
export function MacroNumber({ index }: { readonly index: number }) {
  return <span className="macro-n">{index + 1}</span>;
}

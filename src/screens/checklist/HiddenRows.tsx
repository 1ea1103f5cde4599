import type { ChecklistRow } from "../../../shared/checklist/rows";

interface HiddenRowsProps {
  readonly rows: readonly ChecklistRow[];
  readonly onShow: (id: string) => void;
  readonly onShowAll: () => void;
}

/** The way back for what the player has hidden. */
export function HiddenRows({ rows, onShow, onShowAll }: HiddenRowsProps) {
  return (
    <div className="cl-hidden">
      <span>Hidden ({rows.length})</span>
      {rows.map(({ id, name }) => (
        <button
          key={id}
          type="button"
          className="chip"
          title="Show it again"
          onClick={() => onShow(id)}
        >
          {name}
        </button>
      ))}
      {rows.length > 1 && (
        <button type="button" className="btn btn-quiet btn-s" onClick={onShowAll}>
          Show all
        </button>
      )}
    </div>
  );
}

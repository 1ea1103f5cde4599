import "./BoardTabs.css";
import type { KeyboardEvent } from "react";
import { type Board, nodeSetCost } from "../../shared/catalog/board";
import { classColourVar } from "../../shared/catalog/classes";
import type { BoardPreview } from "./board-view";

export interface BoardTab {
  readonly board: Board;
  /** Its number among the class's boards, from 1. */
  readonly n: number;
  readonly open: readonly number[];
  readonly preview?: BoardPreview | null;
}

interface BoardTabsProps {
  readonly tabs: readonly BoardTab[];
  /** The place of the board in view. */
  readonly at: number;
  readonly onPick: (at: number) => void;
  readonly label: string;
  /** What stands under a board's name. */
  readonly counts: (board: Board) => string;
  readonly locked?: (board: Board) => string | null;
  /** How many boards the class has. */
  readonly of?: number;
}

export function BoardTabs(props: BoardTabsProps) {
  const { tabs, at, onPick, label, counts, locked, of = tabs.length } = props;

  function onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const step = { ArrowRight: 1, ArrowLeft: -1 }[event.key];
    if (!step) return;
    event.preventDefault();
    const next = (at + step + tabs.length) % tabs.length;
    onPick(next);
    event.currentTarget.querySelectorAll<HTMLElement>('[role="tab"]')[next]?.focus();
  }

  return (
    <div className="board-tabs" role="tablist" aria-label={label} onKeyDown={onKeyDown}>
      {tabs.map((tab, place) => {
        const { board, n } = tab;
        const lockWords = locked?.(board) ?? null;
        const lockTitle = lockWords ? ` · ${lockWords}` : "";
        return (
          <button
            key={board.id}
            type="button"
            className="board-tab"
            role="tab"
            aria-selected={place === at}
            tabIndex={place === at ? 0 : -1}
            title={`Daevanion board ${n} of ${of}: ${board.name}${lockTitle}`}
            data-locked={lockWords !== null || undefined}
            style={{ "--class": `var(${classColourVar(board.className)})`, ...barOf(tab) }}
            onClick={() => onPick(place)}
          >
            <i>{n}</i>
            <b className="cut">{board.name}</b>
            <small>{lockWords ?? counts(board)}</small>
          </button>
        );
      })}
    </div>
  );
}

/** Both shares of the whole board's points. */
function barOf({ board, open, preview }: BoardTab) {
  const whole = nodeSetCost(board);
  const kept = preview ? open.filter(id => !preview.refund.has(id)) : open;
  const share = (ids: Iterable<number>) => (nodeSetCost(board, ids) / whole) * 100;
  return {
    "--open": `${share(kept)}%`,
    "--planned": `${share([...kept, ...(preview?.add ?? [])])}%`,
  };
}

import type { ReactNode } from "react";
import type { Board, BoardNode } from "../../shared/catalog/board";
import type { Shares } from "../../shared/daevanion/fill/request";

/** What the cards of nodes tell of top players. */
export interface BoardNotes {
  /** How many per cent of them took a node, by its id. */
  readonly rates?: Shares;
  /** Who they are, as "top Gladiators". */
  readonly who?: string;
  /** Nodes that fewer than half took, but that others hang on. */
  readonly bridges?: ReadonlySet<number>;
}

/** What a plan would do to one board. */
export interface BoardPreview {
  readonly add: ReadonlySet<number>;
  readonly refund: ReadonlySet<number>;
  /** Why the plan takes a node; null for one on the way to others. */
  readonly why: (node: BoardNode) => string | null;
}

/** What the planner adds to a class's boards. */
export interface ClassBoardsExtras {
  /** The place of the board in view, for an owner that keeps it. */
  readonly at?: number;
  readonly onAt?: (at: number) => void;
  /** Called before each change. */
  readonly onEdit?: () => void;
  /** What stands under a board's name. */
  readonly counts?: (board: Board) => string;
  /** Why a board isn't open to the character yet; null when it is. */
  readonly locked?: (board: Board) => string | null;
  readonly preview?: (board: Board) => BoardPreview | null;
  readonly panelExtra?: (board: Board) => ReactNode;
}

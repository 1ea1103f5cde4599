import type { BoardNode } from "../../shared/catalog/board";
import type { Shares } from "../../shared/daevanion/fill/request";
import type { OpenNodes } from "./node-rules";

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

export function openAfter(open: OpenNodes, { add, refund }: BoardPreview): OpenNodes {
  return new Set([...open, ...add].filter(id => !refund.has(id)));
}

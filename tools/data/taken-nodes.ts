import { type Board, type BoardNode, nodeCost } from "../../shared/catalog/board";
import { joinedToStart, neighbours, startOf } from "../../shared/daevanion/open-set";

/** What the players of a class do with one board. */
export interface TakenNodes {
  /** Per cent of players by node id, without the nodes that nobody took. */
  readonly shares: ReadonlyMap<number, number>;
  /** The nodes that at least half took, and the bridges, by rising id. */
  readonly nodeIds: readonly number[];
  /** Fewer than half took these, but others hang on them. */
  readonly bridges: readonly number[];
}

const BRIDGES = 3;

/**
 * Players open a board in about one order, and stop at different points of it: so the shares fall
 * along it. `count` is how many nodes the build has.
 */
export function takenNodes(
  board: Board,
  count: number,
  worthOf: (node: BoardNode) => number,
): TakenNodes {
  const order = openingOrder(board, worthOf);
  const taken = order.slice(0, count);
  const bridges = bridgesAmong(board, taken, worthOf);
  const shares = new Map<number, number>();
  order.forEach((node, place) => {
    const share = bridges.includes(node)
      ? 48 - 3 * bridges.indexOf(node)
      : place < count
        ? 97 - 45 * (place / count) ** 1.6
        : 46 * 0.93 ** (place - count);
    if (Math.round(share) > 0) shares.set(node.id, Math.round(share));
  });
  const rising = (nodes: readonly BoardNode[]) => nodes.map(({ id }) => id).sort((a, b) => a - b);
  return { shares, nodeIds: rising(taken), bridges: rising(bridges) };
}

/** Outwards from the start, always to what brings the most for the points on the way there. */
function openingOrder(board: Board, worthOf: (node: BoardNode) => number): BoardNode[] {
  const start = startOf(board);
  if (!start) throw new Error(`${board.name} has no start`);
  const open = new Set<BoardNode>([start]);
  const sumOf = (way: readonly BoardNode[], amountOf: (node: BoardNode) => number) =>
    way.reduce((sum, node) => sum + amountOf(node), 0);
  const gainOf = (way: readonly BoardNode[]) => sumOf(way, worthOf) / sumOf(way, nodeCost);
  for (;;) {
    const ways = cheapestWays(board, open);
    const [first, ...others] = ways;
    if (!first) break;
    const best = others.reduce((best, way) => (gainOf(way) > gainOf(best) ? way : best), first);
    for (const node of best) open.add(node);
  }
  return [...open].slice(1);
}

/** For every closed node the nodes to open on the way to it, itself the last. */
function cheapestWays(board: Board, open: ReadonlySet<BoardNode>): BoardNode[][] {
  const ways = new Map<BoardNode, { cost: number; way: BoardNode[] }>();
  let edge = [...open].map(node => ({ node, cost: 0, way: [] as BoardNode[] }));
  while (edge.length > 0) {
    edge = edge.flatMap(({ node, cost, way }) =>
      neighbours(board, node.id).flatMap(next => {
        const total = cost + nodeCost(next);
        if (open.has(next) || total >= (ways.get(next)?.cost ?? Number.POSITIVE_INFINITY)) {
          return [];
        }
        const found = { cost: total, way: [...way, next] };
        ways.set(next, found);
        return [{ node: next, ...found }];
      }),
    );
  }
  return [...ways.values()].map(({ way }) => way);
}

/** Dull nodes of the outer half that lead to better ones, which can be reached another way too. */
function bridgesAmong(
  board: Board,
  taken: readonly BoardNode[],
  worthOf: (node: BoardNode) => number,
): BoardNode[] {
  const ids = new Set(taken.map(({ id }) => id));
  const bridges: BoardNode[] = [];
  const behind = new Set<number>();
  for (const node of taken.slice(taken.length / 2)) {
    if (bridges.length === BRIDGES) break;
    const joined = joinedToStart(board, new Set([...ids].filter(id => id !== node.id)));
    const cutOff = taken.filter(other => other !== node && !joined.has(other.id));
    const isDull = cutOff.every(other => worthOf(other) > worthOf(node));
    const hasOtherWay = cutOff.some(({ id }) =>
      neighbours(board, id).some(next => next.kind !== "start" && !ids.has(next.id)),
    );
    const isNew = !behind.has(node.id) && !cutOff.some(({ id }) => behind.has(id));
    if (cutOff.length === 0 || !isDull || !hasOtherWay || !isNew) continue;
    bridges.push(node);
    for (const { id } of [node, ...cutOff]) behind.add(id);
  }
  return bridges;
}

import type { Board } from "../../shared/catalog/board";
import { startOf } from "../../shared/daevanion/open-set";
import { type BoardFrame, type BoardLink, boardLinks, type LinkState } from "./board-geometry";
import { type BoardPreview, openAfter } from "./board-view";
import type { OpenNodes } from "./node-rules";

interface BoardLinksProps {
  readonly board: Board;
  readonly open: OpenNodes;
  readonly preview: BoardPreview | null;
  readonly frame: BoardFrame;
}

/** The lines between neighbours, on the ground that open nodes share. */
export function BoardLinks({ board, open, preview, frame }: BoardLinksProps) {
  const { size, row0, col0 } = frame;
  const startId = startOf(board)?.id;
  const links = boardLinks(board, open);
  const isOn = new Set(links.filter(link => link.state === "on").map(keyOf));
  const later = preview ? boardLinks(board, openAfter(open, preview)) : links;
  const willBeOn = new Set(later.filter(link => link.state === "on").map(keyOf));
  const planned = links.filter(link => willBeOn.has(keyOf(link)) && !isOn.has(keyOf(link)));
  const gone = links.filter(link => isOn.has(keyOf(link)) && !willBeOn.has(keyOf(link)));

  const linesOf = (links: readonly BoardLink[]) =>
    links.map(({ x1, y1, x2, y2 }) => `M${x1} ${y1}L${x2} ${y2}`).join("");
  const groundOf = (isOpen: (id: number) => boolean) =>
    board.nodes
      .filter(node => isOpen(node.id))
      .map(({ row, col }) => `M${col - 0.5} ${row - 0.5}h0`)
      .join("") + linesOf(links.filter(({ a, b }) => isOpen(a) && isOpen(b)));
  const inState = (state: LinkState) => linesOf(links.filter(link => link.state === state));

  return (
    <svg className="board-links" viewBox={`${col0} ${row0} ${size} ${size}`} aria-hidden="true">
      <path
        className="board-ground"
        data-link="on"
        d={groundOf(id => id === startId || open.has(id))}
      />
      {preview && (
        <path
          className="board-ground"
          data-link="planned"
          d={groundOf(id => preview.add.has(id))}
        />
      )}
      <path data-link="off" d={inState("off")} />
      <path data-link="half" d={inState("half")} />
      <path data-link="on" d={inState("on")} />
      <path data-link="gone" d={linesOf(gone)} />
      <path data-link="planned" d={linesOf(planned)} />
    </svg>
  );
}

function keyOf({ a, b }: BoardLink): string {
  return `${a}-${b}`;
}

import { type KeyboardEvent, type ReactNode, useState } from "react";

interface TileListProps<Item> {
  readonly className?: string;
  readonly of: readonly Item[];
  /** Draws a tile that takes the focus with this `tabIndex`. */
  readonly children: (item: Item, tabIndex: 0 | -1) => ReactNode;
}

/**
 * Tiles in the site's order. A character has some seventy: the Tab key stops once at each
 * list, and the arrow keys lead from tile to tile.
 */
export function TileList<Item>({ className, of, children }: TileListProps<Item>) {
  const [stop, setStop] = useState(0);
  return (
    <ul className={className} onKeyDown={moveToTile}>
      {of.map((item, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two equal rings differ by their places alone.
        <li key={place} onFocus={() => setStop(place)}>
          {children(item, place === Math.min(stop, of.length - 1) ? 0 : -1)}
        </li>
      ))}
    </ul>
  );
}

function moveToTile(event: KeyboardEvent<HTMLElement>) {
  const tiles = [...event.currentTarget.querySelectorAll<HTMLElement>("[tabindex]")];
  const next = neighbour(tiles, tiles.indexOf(event.target as HTMLElement), event.key);
  if (!next) return;
  event.preventDefault();
  next.focus();
}

function neighbour(tiles: readonly HTMLElement[], from: number, key: string) {
  if (key === "ArrowRight") return tiles[from + 1];
  if (key === "ArrowLeft") return tiles[from - 1];
  const side = { ArrowDown: 1, ArrowUp: -1 }[key];
  const start = tiles[from]?.getBoundingClientRect();
  if (!side || !start) return undefined;
  // In the next row, the one that stands nearest to straight below or above.
  const distances = tiles.flatMap(tile => {
    const { left, top } = tile.getBoundingClientRect();
    const down = (top - start.top) * side;
    return down > 1 ? { tile, distance: down * 1000 + Math.abs(left - start.left) } : [];
  });
  return distances.sort((a, b) => a.distance - b.distance)[0]?.tile;
}

/** The ref of a part that opens on the player's wish: none of it stays out of sight. */
export function showWhole(part: Element | null): void {
  part?.scrollIntoView({ block: "nearest" });
}

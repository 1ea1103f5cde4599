/** Where a hover card stands; all boxes in window coordinates. */
const HOVER_GAP = 12;
const HOVER_MARGIN = 8;
const HOVER_BESIDE_GAP = 8;

type Box = Pick<DOMRect, "left" | "right" | "top" | "bottom">;

export interface HoverSurroundings {
  readonly target: Box;
  readonly card: { readonly width: number; readonly height: number };
  readonly window: { readonly width: number; readonly height: number };
  /** How far right the screen reaches, as seen from the window's left edge. */
  readonly screenRight: number;
  /** The overlay plate around the target, and the row whose height the card takes. */
  readonly panel?: { readonly box: Box; readonly open: boolean; readonly rowTop: number };
}

/** Beside the whole panel, which may be outside the window as long as the screen has room. */
export function placeBeside(around: HoverSurroundings): { x: number; y: number } {
  const { panel, card, screenRight } = around;
  if (!panel || panel.open) return placeNear(around);
  const x = Math.ceil(panel.box.right) + HOVER_BESIDE_GAP;
  if (x + card.width > screenRight) return placeNear(around);
  return { x, y: Math.round(Math.max(0, Math.min(panel.rowTop, panel.box.bottom - card.height))) };
}

/** To the right of the target, else to its left, and always within the window. */
export function placeNear({ target, card, window }: HoverSurroundings): { x: number; y: number } {
  const right = target.right + HOVER_GAP;
  const fits = right + card.width <= window.width - HOVER_MARGIN;
  const x = fits ? right : Math.max(HOVER_MARGIN, target.left - HOVER_GAP - card.width);
  const lowest = window.height - HOVER_MARGIN - card.height;
  const y = Math.max(HOVER_MARGIN, Math.min(target.top, lowest));
  return { x: Math.round(x), y: Math.round(y) };
}

import { booleanOr, clamped, isOneOf, recordOf } from "../untrusted";

/** What the meter's overlay keeps, and the messages its pages send about their windows. */
export interface OverlaySettings {
  readonly shown: boolean;
  /** Where the player put the plate; null is the default place. */
  readonly x: number | null;
  readonly y: number | null;
  readonly width: number;
  readonly opacity: number;
  /** Clicks pass through the plate to the game. */
  readonly clickThrough: boolean;
  readonly expanded: boolean;
  readonly show: OverlayShow;
  readonly metric: OverlayMetric;
  readonly view: OverlayView;
  /** Folded to the bubble. */
  readonly collapsed: boolean;
  readonly locked: boolean;
  /** The Encounters panel is open. */
  readonly panel: boolean;
}

/** Whom the plate lists; a group by its name. */
export type OverlayShow = "everyone" | "you" | "party" | "favourites" | `group:${string}`;

/** Everything since the last reset, the running or last fight, or one past fight by its id. */
export type OverlayView = "session" | "fight" | `past:${number}`;

export const OVERLAY_METRICS = ["dps", "damage", "now", "taken", "healing", "hps", "crit"] as const;

export type OverlayMetric = (typeof OVERLAY_METRICS)[number];

export const OVERLAY_WIDTH = { min: 300, max: 720 } as const;
export const OVERLAY_OPACITY = { min: 0.2, max: 1 } as const;
export const OVERLAY_BUBBLE = 44;
export const OVERLAY_PANEL = { width: 240, gap: 8 } as const;
export const OVERLAY_ROWS = 5;
export const OVERLAY_ROWS_EXPANDED = 15;

export const DEFAULT_OVERLAY: OverlaySettings = {
  shown: true,
  x: null,
  y: null,
  width: 360,
  opacity: 0.92,
  clickThrough: false,
  expanded: false,
  show: "everyone",
  metric: "dps",
  view: "fight",
  collapsed: false,
  locked: false,
  panel: false,
};

/** One step of dragging an overlay window; the travel is measured from the press. */
export type OverlayDrag =
  | { readonly kind: "start" | "end" }
  | { readonly kind: "move"; readonly dx: number; readonly dy: number };

/** The room an overlay's page needs, in whole pixels. */
export interface OverlaySize {
  readonly width: number;
  readonly height: number;
}

/** A page's drag step; null for anything else. */
export function overlayDragOf(sent: unknown): OverlayDrag | null {
  const { kind, ...travel } = recordOf<OverlayDrag>(sent);
  if (kind === "start" || kind === "end") return { kind };
  const dx = whole(travel.dx);
  const dy = whole(travel.dy);
  return kind === "move" && dx !== null && dy !== null ? { kind, dx, dy } : null;
}

/** A page's report of its size, within the limits of its window; null for anything else. */
export function overlaySizeOf(
  sent: unknown,
  least: OverlaySize,
  most: OverlaySize,
): OverlaySize | null {
  const report = recordOf<OverlaySize>(sent);
  const width = clamped(report.width, least.width, most.width);
  const height = clamped(report.height, least.height, most.height);
  return width !== null && height !== null ? { width, height } : null;
}

export function isOverlayView(value: unknown): value is OverlayView {
  return (
    value === "session" ||
    value === "fight" ||
    (typeof value === "string" && /^past:[1-9]\d{0,8}$/.test(value))
  );
}

/** The kept record with every field of a patch that passes its rule. */
export function sanitiseOverlay(sent: unknown, kept: OverlaySettings): OverlaySettings {
  const patch = recordOf<OverlaySettings>(sent);
  return {
    shown: booleanOr(patch.shown, kept.shown),
    x: placeOr(patch.x, kept.x),
    y: placeOr(patch.y, kept.y),
    width: clamped(patch.width, OVERLAY_WIDTH.min, OVERLAY_WIDTH.max) ?? kept.width,
    opacity: opacityOf(patch.opacity, OVERLAY_OPACITY) ?? kept.opacity,
    clickThrough: booleanOr(patch.clickThrough, kept.clickThrough),
    expanded: booleanOr(patch.expanded, kept.expanded),
    show: isShow(patch.show) ? patch.show : kept.show,
    metric: isOneOf(OVERLAY_METRICS, patch.metric) ? patch.metric : kept.metric,
    view: isOverlayView(patch.view) ? patch.view : kept.view,
    collapsed: booleanOr(patch.collapsed, kept.collapsed),
    locked: booleanOr(patch.locked, kept.locked),
    panel: booleanOr(patch.panel, kept.panel),
  };
}

/** A group's name has up to 40 characters. */
function isShow(value: unknown): value is OverlayShow {
  if (isOneOf(["everyone", "you", "party", "favourites"], value)) return true;
  return typeof value === "string" && /^group:.{1,40}$/s.test(value);
}

/** A place on the desktop as a whole number, null for the default place; else the fallback. */
export function placeOr(value: unknown, fallback: number | null): number | null {
  return value === null ? null : (whole(value) ?? fallback);
}

/** A finite number as the nearest whole one. */
function whole(value: unknown): number | null {
  return clamped(value, -Infinity, Infinity);
}

/** An opacity in hundredths within its limits; null for anything but a number. */
export function opacityOf(value: unknown, { min, max }: { min: number; max: number }) {
  const percent = typeof value === "number" ? clamped(value * 100, min * 100, max * 100) : null;
  return percent === null ? null : percent / 100;
}

import { type Box, grown, holds, type Spot } from "../../../../../shared/map/box";
import { ZOOM_TOOLS } from "../../../../../shared/map/card-position";
import type { TimerChip } from "../../../../../shared/map/chips";
import { type MapItem, timerOf } from "../../../../../shared/map/items";
import { type Band, bandOf, PLATE_PX } from "../layout/bands";
import type { MarkerInputs } from "../types";

/** What the canvas element shows of the zone. */
export interface MarkerView {
  readonly zoom: number;
  readonly fit: number;
  readonly max: number;
  readonly width: number;
  readonly height: number;
  /** The element's upper left corner in the zone, in screen pixels. */
  readonly left: number;
  readonly top: number;
}

/** A chosen or linked marker's plate is so much larger. */
export const GROWN = 9 / 7;

/**
 * One look at the map. All places are screen pixels from the zone's own corner: they stay the same
 * while the map is dragged.
 */
export class Scene {
  readonly band: Band;
  /** The side of a marker's plate. */
  readonly plate: number;
  /** Screen pixels to a canvas pixel. */
  readonly scale: number;
  /** Nothing can be parted by coming closer. */
  readonly isClosest: boolean;
  /** In canvas pixels: what lies just outside the element is drawn too, ready to be dragged in. */
  private readonly seen: Box;

  constructor(
    readonly inputs: MarkerInputs,
    readonly view: MarkerView,
  ) {
    const { zoom, fit, max, width, height, left, top } = view;
    this.band = bandOf(zoom - fit, inputs.items.length);
    this.plate = PLATE_PX[this.band];
    this.scale = 2 ** zoom;
    this.isClosest = zoom >= max - 0.01;
    const box = { x0: left, y0: top, x1: left + width, y1: top + height };
    const { x0, y0, x1, y1 } = grown(box, width / 2, height / 2);
    const { scale } = this;
    this.seen = { x0: x0 / scale, y0: y0 / scale, x1: x1 / scale, y1: y1 / scale };
  }

  at({ x, y }: Spot): Spot {
    return { x: x * this.scale, y: y * this.scale };
  }

  isSeen(spot: Spot): boolean {
    return holds(this.seen, spot);
  }

  /** The chosen marker is always drawn: the view may be on its way there. */
  isDrawn(item: MapItem): boolean {
    return item.id === this.inputs.selected || this.isSeen(item);
  }

  /** Chosen or linked to. */
  isMarked({ id }: MapItem): boolean {
    return id === this.inputs.selected || this.inputs.goals.has(id);
  }

  isLive(item: MapItem): boolean {
    const timer = timerOf(item);
    return timer !== null && this.inputs.live.has(timer);
  }

  /** Special markers are drawn whole, never as part of a count. */
  isSpecial(item: MapItem): boolean {
    return this.isMarked(item) || item.id === this.inputs.temporary || this.isLive(item);
  }

  isDone({ id }: MapItem): boolean {
    return this.inputs.pins.done.has(id);
  }

  chipOf(item: MapItem): TimerChip | null {
    const timer = timerOf(item);
    return (timer !== null && this.inputs.chips.get(timer)) || null;
  }

  /** The words under it; far away only those of a running window. */
  chipText(item: MapItem): string | null {
    const chip = this.chipOf(item);
    return chip && (this.band !== "far" || chip.tone !== "") ? chip.text : null;
  }

  /** The room that the page's own things take over the map. */
  covered(): { readonly panel: Box; readonly edges: readonly Box[] } {
    const { width, height, left, top } = this.view;
    const box = (x0: number, x1: number, y0: number, y1: number): Box => ({
      x0: left + x0,
      y0: top + y0,
      x1: left + x1,
      y1: top + y1,
    });
    return {
      panel: box(-64, this.inputs.inset, -64, height + 64),
      edges: [
        box(width - 2, width + 64, -64, height + 64),
        box(-64, width + 64, height - 2, height + 64),
        box(-64, width + 64, -64, 2),
        // The zoom buttons and the pointer's place.
        box(width - ZOOM_TOOLS.width, width, height - ZOOM_TOOLS.height, height),
        box(width - 360, width, height - 44, height),
      ],
    };
  }
}

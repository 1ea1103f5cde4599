import type { TimerChip } from "../../../../shared/map/chips";
import { type ChipPlace, withoutNeighbours } from "./pass/chip-holders";

export interface PlacedChip extends ChipPlace {
  readonly element: HTMLElement;
}

/** Writes the words of timers into their places, and each marker's stage. Most seconds change little. */
export function writeChips(
  places: readonly PlacedChip[],
  chips: ReadonlyMap<string, TimerChip>,
): void {
  const shown = new Set(withoutNeighbours(places));
  for (const place of places) {
    const { element, timer } = place;
    const chip = chips.get(timer);
    const { text = "", tone = "" } = chip ?? {};
    const className = ["mk-chip", tone, !shown.has(place) && "dup"].filter(Boolean).join(" ");
    if (element.textContent !== text) element.textContent = text;
    if (element.className !== className) element.className = className;
    if (element.hidden !== !chip) element.hidden = !chip;
    // The last word of the tone says how far the window has come.
    markStage(element.closest<HTMLElement>(".mk"), tone.split(" ").at(-1) || undefined);
  }
}

function markStage(marker: HTMLElement | null, stage: string | undefined): void {
  if (!marker || marker.dataset.run === stage) return;
  if (stage) marker.dataset.run = stage;
  else delete marker.dataset.run;
}

import type { Tone } from "../../../shared/map/kinds";

/** As a style writes it; markers.css gives these variables their values. */
export function colourOf(tone: Tone): string {
  return `var(--color-${tone === "pin" ? "accent-base" : `timeline-${tone}`})`;
}

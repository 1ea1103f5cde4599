import { eventPictureUrl } from "../../shared/pictures";
import { isCustomId } from "../../shared/timers/custom-timers";
import type { TimerKind } from "../../shared/timers/types";
import type { GlyphName } from "../controls/icon-paths";

interface TimerPictureEntry {
  /** A portrait on dark ground, which needs a ring to stand out from the page. */
  readonly dark?: true;
}

/** The timers that have a picture of their own; its file is named after the timer. */
export const TIMER_PICTURES: Readonly<Record<string, TimerPictureEntry>> = {
  "spacetime-rift": {},
  "shugo-festival": {},
  "watcher-kaira": { dark: true },
  "artifact-siege": {},
  "siege-bosses": {},
  "argo-spirit-king": { dark: true },
  "guardian-nahma": { dark: true },
  "arena-of-tactics": {},
  "season-1": {},
  "pass-faction": {},
  "pass-prelude-to-flight": {},
  "pass-planets-call": {},
  "windlantern-coupon": {},
  "arena-season": {},
  "rift-domination": {},
  "odyle-energy-boost": {},
  "ludra-returns": { dark: true },
  "ludra-hunt": { dark: true },
};

const GLYPH_BY_ID: Readonly<Record<string, GlyphName>> = {
  "daily-reset": "refresh",
  "weekly-reset": "weekly",
  "dimensional-invasion": "rift",
  "black-cloud-merchant": "bag",
  "weekly-maintenance": "wrench",
  "abyss-rift-zone": "blades",
};

const GLYPH_BY_KIND: Readonly<Record<TimerKind, GlyphName>> = {
  reset: "refresh",
  event: "star",
  pvp: "blades",
  boss: "diamond",
  abyss: "tower",
  shop: "bag",
  season: "calendar",
};

export function timerPictureUrl(id: string): string | null {
  return TIMER_PICTURES[id] ? eventPictureUrl(id) : null;
}

export function isDarkPicture(id: string): boolean {
  return TIMER_PICTURES[id]?.dark === true;
}

/** What stands for a timer without a picture. */
export function timerGlyph(id: string, kind: TimerKind): GlyphName {
  return isCustomId(id) ? "clock" : (GLYPH_BY_ID[id] ?? GLYPH_BY_KIND[kind]);
}

import { type LiveStage, liveStage } from "../../../../shared/timers/progress";
import type { TimerWindow } from "../../../../shared/timers/types";
import { HOUR, MINUTE } from "../../../../shared/units";
import { WEEKDAYS } from "../../../../shared/words/dates";
import { isDarkPicture, timerPictureUrl } from "../../../timers/timer-pictures";
import type { LaneWindow, ResetMarker } from "./strip-lanes";

/** How much of the past the timeline shows. */
const PAST_MS = 30 * MINUTE;

/** The part of time that the timeline shows, and on how much room. */
export interface StripView {
  readonly now: number;
  readonly start: number;
  readonly end: number;
  /** In pixels. */
  readonly width: number;
}

export function stripView(now: number, hours: number, width: number): StripView {
  return { now, start: now - PAST_MS, end: now + hours * HOUR, width };
}

/** Where an instant lies, in percent of the width. */
export function positionOf(instant: number, { start, end }: StripView): number {
  return Math.min(100, Math.max(0, ((instant - start) / (end - start)) * 100));
}

export interface Tick {
  readonly at: number;
  readonly isMajor: boolean;
  /** The weekday that begins. */
  readonly day: string | null;
}

/** Every whole hour of the computer's clock. */
export function hourTicks({ now, start, end }: StripView, hours: number): Tick[] {
  const step = hours <= 12 ? 3 : hours <= 24 ? 6 : 12;
  const ticks: Tick[] = [];
  for (let at = new Date(now).setMinutes(0, 0, 0); at <= end; at += HOUR) {
    if (at <= start) continue;
    const date = new Date(at);
    const hour = date.getHours();
    const day = hour === 0 ? (WEEKDAYS[date.getDay()] ?? null) : null;
    ticks.push({ at, isMajor: hour % step === 0, day });
  }
  return ticks;
}

const NOW_LABEL_MARGIN = 18;
const LABEL_GAP = 8;

/** In pixels: the label stays clear of the names beside the timeline. */
export function nowLabelLeft(view: StripView): number {
  return Math.max(NOW_LABEL_MARGIN, pixelOf(view.now, view));
}

export interface TickLabel extends Tick {
  /** It ends at its tick instead of standing over it: the edge is near. */
  readonly endsAtTick: boolean;
}

/** The major ticks, without those whose label would touch the word "Now". */
export function tickLabels(ticks: readonly Tick[], view: StripView, clock12: boolean): TickLabel[] {
  return ticks.flatMap(tick => {
    const half = (clock12 ? 28 : 17) + (tick.day === null ? 0 : 18);
    const left = pixelOf(tick.at, view);
    const room = Math.abs(left - nowLabelLeft(view));
    if (!tick.isMajor || room < NOW_LABEL_MARGIN + LABEL_GAP + half) return [];
    return { ...tick, endsAtTick: left > view.width - half - 2 };
  });
}

export interface ResetLabel extends ResetMarker {
  /** It stands to the left of its line. */
  readonly isFlipped: boolean;
}

/** A reset that is close has its line, but no room for a label beside "Now". */
export function resetLabels(markers: readonly ResetMarker[], view: StripView): ResetLabel[] {
  return markers
    .filter(({ at }) => at >= view.now + 50 * MINUTE)
    .map(marker => ({ ...marker, isFlipped: view.width - pixelOf(marker.at, view) < 120 }));
}

/** In percent of the width: a moment can be seen too. */
const LEAST_WIDTH = 0.6;

/** A window as the timeline draws it. Lengths are in percent of the width. */
export interface BlockPlace {
  readonly left: number;
  readonly width: number;
  /** The share of the block in which the portal is open, in percent. */
  readonly portal: number | null;
  readonly hasFace: boolean;
  readonly hasTime: boolean;
  readonly isThin: boolean;
}

/**
 * Null for a window out of sight.
 *
 * Places are counted from `origin`, an instant that stays, and only the lane's edge cuts off what
 * is yet to come: time moves the lane as a whole, and a block keeps its place in it.
 */
export function blockPlace(
  { timer, start, end }: LaneWindow,
  view: StripView,
  origin: number,
  clock12: boolean,
): BlockPlace | null {
  if (end < view.start || start > view.end) return null;
  const percent = (length: number) => (length / (view.end - view.start)) * 100;
  const from = Math.max(start, view.start);
  const width = Math.max(LEAST_WIDTH, percent(end - from));
  const shown = Math.max(LEAST_WIDTH, percent(Math.min(end, view.end) - from));
  const pixels = (shown / 100) * view.width;
  const hasRoom = timer.rule.type !== "hourly";
  const isPlainPicture = timerPictureUrl(timer.id) !== null && !isDarkPicture(timer.id);
  return {
    left: percent(from - origin),
    width,
    portal:
      timer.portal && start >= view.start
        ? (Math.min(width, Math.max(0.4, percent(timer.portal * MINUTE))) / width) * 100
        : null,
    hasFace: hasRoom && pixels >= (isPlainPicture ? 26 : 40),
    hasTime: hasRoom && pixels >= (clock12 ? 84 : 64),
    isThin: shown < 1.2,
  };
}

/** How far a lane has moved since `origin`, in whole pixels: most of the time it stands still. */
export function laneShift(view: StripView, origin: number): number {
  return Math.round(((origin - view.start) / (view.end - view.start)) * view.width);
}

export type WindowStage = LiveStage | "past" | "next" | "later";

export function windowStage(
  { start, end }: TimerWindow,
  now: number,
  nextStart: number | undefined,
): WindowStage {
  if (start <= now && now < end) return liveStage(end - now, end - start);
  if (end <= now) return "past";
  return start === nextStart ? "next" : "later";
}

function pixelOf(instant: number, view: StripView): number {
  return (positionOf(instant, view) / 100) * view.width;
}

import { MAP_ICONS } from "../../../../shared/map/icons";
import { type MapItem, timerOf } from "../../../../shared/map/items";
import { type ItemKind, KINDS, TONES, type Tone } from "../../../../shared/map/kinds";
import {
  type MarkerPicture,
  markerPicture,
  type PictureState,
} from "../../../../shared/map/pictures";
import { stampFade } from "../../../../shared/map/words";
import { mapIconUrl } from "../../../../shared/pictures";
import { MINUTE } from "../../../../shared/units";
import { timeWords } from "../../../../shared/words/times";
import { colourOf } from "../tones";
import { iconHtml } from "./icon-html";
import { countWords, farBadgeWidth, labelText } from "./layout/boxes";
import type { MarkerInputs } from "./types";

// Markers are built as HTML texts, since hundreds of them change with a turn of the wheel: every word in
// them has to go through `escapeHtml`.

/**
 * "over": the name covers other markers' pictures, which get the clicks. "off": there is no room for
 * it, so it shows only while the marker is pointed at.
 */
export type LabelState = "on" | "over" | "off" | null;

export function escapeHtml(text: string): string {
  return text.replace(/[&<>"']/g, character => `&#${character.charCodeAt(0)};`);
}

export function markerHtml(item: MapItem, inputs: MarkerInputs, label: LabelState): string {
  const { pins, selected, temporary, goals } = inputs;
  const timer = timerOf(item);
  const state = {
    done: pins.done.has(item.id),
    down: item.kind === "abyssBoss" && timer !== null && pins.down.has(timer),
    temporary: item.id === temporary,
  };
  const classes = [
    state.done && "done",
    state.down && "down",
    item.id === selected && "sel",
    state.temporary && "temp",
    goals.has(item.id) && "goal",
  ];
  const name = label && labelText(item);
  const under = [
    name && `<span class="mk-label cut ${label}">${escapeHtml(name)}</span>`,
    timer !== null && chipHtml(timer),
    item.kind === "cube" && stampHtml(item.id, inputs),
  ];
  const doneMark = state.done && `<span class="mk-done">${iconHtml("check", "mk-done-ico")}</span>`;
  return element(item, classes, [plateHtml(item, inputs, state), doneMark, underHtml(under)], true);
}

export function dotHtml(item: MapItem, { pins }: Pick<MarkerInputs, "pins">): string {
  const classes = ["mk-dot", pins.done.has(item.id) && "done"];
  return element(item, classes, ['<span class="mk-pt"></span>'], true);
}

/** Plates that would touch, as one with a count. */
export function touchClusterHtml(
  first: MapItem,
  count: number,
  inputs: MarkerInputs,
  open: boolean,
): string {
  const parts = [plateHtml(first, inputs), countHtml(count)];
  return element(first, ["mk-cl", open && "sel"], parts);
}

/** The same for markers of a timer, with its words below. */
export function liveClusterHtml(
  first: MapItem,
  count: number,
  inputs: MarkerInputs,
  open = false,
): string {
  const timer = timerOf(first);
  return element(
    first,
    ["mk-cl", "mk-live", open && "sel"],
    [plateHtml(first, inputs), countHtml(count), underHtml([timer !== null && chipHtml(timer)])],
  );
}

/** A count that stands for markers far away, of the most important kind and of the others. */
export function farClusterHtml(
  first: MapItem,
  members: readonly MapItem[],
  topCount: number,
  inputs: MarkerInputs,
): string {
  const others = members.length - topCount;
  const mix = others > 0 ? `;--mix:${mixGradient(members)}` : "";
  const picture = pictureHtml(markerPicture(MAP_ICONS, first, inputs.zone.group));
  const more = others > 0 ? `<small>+${countWords(others)}</small>` : "";
  return element(
    first,
    ["mk-far", others > 0 && "mixed"],
    [
      `<span class="mk-far-b" style="width:${farBadgeWidth(topCount, others)}px${mix}">`,
      `<span class="mk-far-pic">${picture}</span><b>${countWords(topCount)}</b>${more}</span>`,
    ],
  );
}

/** The ring of a mixed count: each colour takes its members' share. */
function mixGradient(members: readonly { readonly kind: ItemKind }[]): string {
  const counts = new Map<Tone, number>();
  for (const { kind } of members) {
    const { tone } = KINDS[kind];
    counts.set(tone, (counts.get(tone) ?? 0) + 1);
  }
  let angle = 0;
  const arcs = TONES.flatMap(tone => {
    const count = counts.get(tone);
    if (!count) return [];
    const from = angle;
    angle += (count / members.length) * 360;
    return `${colourOf(tone)} ${from.toFixed(1)}deg ${angle.toFixed(1)}deg`;
  });
  return `conic-gradient(${arcs.join(",")})`;
}

function pictureHtml(picture: MarkerPicture): string {
  return "file" in picture
    ? `<img src="${escapeHtml(mapIconUrl(picture.file))}" alt="" draggable="false">`
    : iconHtml(picture.mark, "mk-mark");
}

type Part = string | false | null;

function element(
  { id, kind }: MapItem,
  classes: readonly Part[],
  parts: readonly Part[],
  isNamed = false,
): string {
  const names = ["mk", `k-${kind}`, ...classes].filter(Boolean).join(" ");
  const data = isNamed ? ` data-id="${escapeHtml(id)}"` : "";
  return `<div class="${names}" style="--tone:${colourOf(KINDS[kind].tone)}"${data}>${parts.filter(Boolean).join("")}</div>`;
}

function plateHtml(item: MapItem, { zone }: MarkerInputs, state?: PictureState): string {
  const picture = markerPicture(MAP_ICONS, item, zone.group, state);
  return `<span class="mk-plate">${pictureHtml(picture)}</span>`;
}

function countHtml(count: number): string {
  return `<span class="mk-count">${countWords(count)}</span>`;
}

function underHtml(parts: readonly Part[]): string | false {
  const shown = parts.filter(Boolean).join("");
  return shown !== "" && `<span class="mk-under">${shown}</span>`;
}

/** Empty: its words change every second, and are written without building the marker anew. */
function chipHtml(timer: string): string {
  return `<span class="mk-chip" data-timer="${escapeHtml(timer)}" hidden></span>`;
}

/** When a hidden cube spot was looked at. */
function stampHtml(id: string, { pins }: MarkerInputs): string | false {
  const { checked, checkHours, minute, clock12 } = pins;
  const stamp = checked[id];
  const fade = stampFade(stamp, minute * MINUTE, checkHours);
  if (!fade || stamp === undefined) return false;
  const time = escapeHtml(timeWords(stamp, clock12));
  const icon = iconHtml("clock", "mk-stamp-ico");
  return `<span class="mk-stamp" style="opacity:${fade.opacity}">${icon}${time}</span>`;
}

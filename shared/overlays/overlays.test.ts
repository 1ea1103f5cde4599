import { expect, test } from "vitest";
import { DEFAULT_OVERLAY, sanitiseOverlay } from "./meter-overlay";
import { DEFAULT_TIMERS_OVERLAY, sanitiseTimersOverlay } from "./timers-overlay";

const GROUP_OF_40 = `group:${"x".repeat(40)}`;

test.each([
  ["whole pixels", { x: 10.6, y: -3.5, width: 299.6 }, { x: 11, y: -3, width: 300 }],
  ["the default place", { x: null, y: null }, { x: null, y: null }],
  ["the limits", { width: 1000, opacity: 0.1 }, { width: 720, opacity: 0.2 }],
  ["hundredths", { opacity: 0.523 }, { opacity: 0.52 }],
  ["a group, a past fight", { show: GROUP_OF_40, view: "past:12" }, null],
  ["no group's name", { show: "group:" }, {}],
  ["a group's name that is too long", { show: `${GROUP_OF_40}x` }, {}],
  ["no fight's id", { view: "past:0" }, {}],
  ["a leading zero", { view: "past:01" }, {}],
  ["wrong types", { shown: 1, x: "5", width: Number.NaN, metric: "luck", extra: 1 }, {}],
  ["junk", "junk", {}],
])("overlay patch: %s", (_, patch, taken) => {
  const kept = { ...DEFAULT_OVERLAY, x: 5, y: 5 };
  expect(sanitiseOverlay(patch, kept)).toEqual({ ...kept, ...(taken ?? (patch as object)) });
});

test.each([
  ["hundredths", { opacity: 0.955 }, { opacity: 0.96 }],
  ["the limits", { opacity: 0.3, panelHeight: 10 }, { opacity: 0.5, panelHeight: 40 }],
  ["no height", { panelHeight: null, y: 12.5 }, { panelHeight: null, y: 13 }],
  ["wrong types, and a width", { opacity: "0.8", open: 1, width: 500 }, {}],
])("timers overlay patch: %s", (_, patch, taken) => {
  const kept = { ...DEFAULT_TIMERS_OVERLAY, panelHeight: 300 };
  expect(sanitiseTimersOverlay(patch, kept)).toEqual({ ...kept, ...taken });
});

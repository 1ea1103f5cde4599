// @vitest-environment happy-dom
import { point } from "leaflet";
import { beforeEach, expect, test, vi } from "vitest";
import { testRow } from "../../../../shared/map/test-items";
import { forgetChoices } from "../../../choices/use-kept-choice";
import { Camera } from "./camera";
import { type FlatMap, makeMap } from "./flat-map";
import { SIDE, testInputs } from "./pass/test-inputs";

// The widget asks for it when it is loaded; without it, it knows whole zooms only.
vi.hoisted(() => {
  Object.assign(globalThis, {
    WebKitCSSMatrix: class {
      m11 = 1;
    },
  });
});

const PANEL = 292;
const MIDDLE = { x: 2000, y: 2000 };
const CORNERS = [1000, 3000].map(at => testRow("elite", `${at}`, { x: at, y: at }));

const size = { width: 0, height: 0 };
vi.spyOn(HTMLElement.prototype, "clientWidth", "get").mockImplementation(() => size.width);
vi.spyOn(HTMLElement.prototype, "clientHeight", "get").mockImplementation(() => size.height);
beforeEach(() => {
  forgetChoices();
  Object.assign(size, { width: 1316, height: 1024 });
});

function openZone(all = CORNERS, inset = PANEL) {
  const props = {
    zone: { ...testInputs([]).zone, background: { kind: "picture", file: "", ...size } as const },
    all,
    inset,
    reducedMotion: true,
    onZoom: vi.fn(),
  };
  const map = makeMap(document.createElement("div"), true);
  const camera = new Camera(map, () => props);
  map.on("moveend", () => camera.keep());
  camera.showZone();
  return { camera, props, map };
}

/** A place in the middle of what the panel leaves free. */
const inTheMiddle = { x: PANEL + (1316 - PANEL) / 2, y: 512 };

test("a zone's markers fill what the panel leaves, and the zoom ends one out and two in", () => {
  const { camera, props } = openZone();
  const { zoom, fit, max } = camera.look();
  // 2000 pixels and a twelfth more on each end, in 1000 by 1000.
  expect(fit).toBeCloseTo(Math.log2(1000 / 2240));
  expect([zoom, max]).toEqual([fit, fit + 2]);
  expect(camera.pointOf(MIDDLE.x, MIDDLE.y)).toEqual(inTheMiddle);
  expect(props.onZoom).toHaveBeenLastCalledWith(fit, fit);
  camera.zoomBy(-5);
  expect(camera.look().zoom).toBe(fit - 1);
});

test("a flight comes closer, but never goes back", () => {
  const { camera } = openZone();
  const { fit } = camera.look();
  camera.flyTo(1500, 1500);
  expect(camera.look().zoom).toBe(fit + 1);
  expect(camera.pointOf(1500, 1500)).toEqual(inTheMiddle);
  camera.zoomBy(0.5);
  expect(camera.pointOf(1500, 1500)).toEqual(inTheMiddle);
  camera.flyTo(2500, 2500, 0);
  expect(camera.look().zoom).toBe(fit + 1.5);
  // One place has no size that would fill the view.
  camera.fitTo({ x0: 1500, y0: 1500, x1: 1500, y1: 1500 });
  expect(camera.look().zoom).toBe(fit + 1.5);
  camera.fitZone();
  expect(camera.look().zoom).toBe(fit);
});

test.each<[string, (map: FlatMap, step: number) => FlatMap]>([
  ["keys", (map, step) => map.setZoom(map.getZoom() + step)],
  ["wheel at the panel", (map, step) => map.setZoomAround(point(PANEL, 0), map.getZoom() + step)],
  ["wheel at the edge", (map, step) => map.setZoomAround(point(1316, 0), map.getZoom() + step)],
])("out and in again by the %s, the zone stands where it stood", (_, zoom) => {
  const { camera, map } = openZone();
  zoom(map, -1);
  expect(camera.pointOf(1000, 0).x).toBeGreaterThan(PANEL);
  zoom(map, 1);
  const { x, y } = camera.pointOf(MIDDLE.x, MIDDLE.y);
  expect(Math.hypot(x - inTheMiddle.x, y - inTheMiddle.y)).toBeLessThan(2);
});

test("beside a folded panel and in another window the whole zone fills the room, and a place that was flown to stays", () => {
  const { camera, props } = openZone();
  props.inset = 0;
  camera.panelMoved();
  expect(camera.pointOf(MIDDLE.x, MIDDLE.y)).toEqual({ x: 1316 / 2, y: 512 });
  props.inset = PANEL;
  camera.panelMoved();
  Object.assign(size, { width: 1216, height: 924 });
  camera.resized();
  expect(camera.look().fit).toBeCloseTo(Math.log2(900 / 2240));
  expect(camera.pointOf(MIDDLE.x, MIDDLE.y)).toEqual({ x: PANEL + (1216 - PANEL) / 2, y: 462 });
  camera.flyTo(1500, 1500);
  const before = camera.pointOf(1500, 1500);
  Object.assign(size, { width: 1316, height: 1024 });
  camera.resized();
  props.inset = 0;
  camera.panelMoved();
  expect(camera.pointOf(1500, 1500)).toEqual(before);
  camera.fitZone();
  expect(camera.look().zoom).toBeCloseTo(Math.log2(1000 / 2240));
  props.inset = 500;
  camera.flyTo(1500, 1500);
  camera.panelMoved();
  camera.fitZone();
  expect(camera.look().zoom).toBeCloseTo(Math.log2((1316 - 500 - 24) / 2240));
});

test.each([-5, 5])(
  "as far as the zoom goes (%i), another window and back leave the land where it is",
  step => {
    const { camera } = openZone();
    camera.zoomBy(step);
    const before = [0, SIDE].map(at => camera.pointOf(at, at));
    for (const by of [300, -300]) {
      Object.assign(size, { width: 1316 + by, height: 1024 + by });
      camera.resized();
      Object.assign(size, { width: 1316, height: 1024 });
      camera.resized();
      expect([0, SIDE].map(at => camera.pointOf(at, at))).toEqual(before);
    }
  },
);

test("a zone is shown anew once, when its markers have come or the element has a size", () => {
  Object.assign(size, { width: 0, height: 0 });
  const { camera, props } = openZone([]);
  expect(props.onZoom).not.toHaveBeenCalled();
  Object.assign(size, { width: 1316, height: 1024 });
  camera.resized();
  // Nothing says yet where on the canvas the land lies.
  expect(camera.look().fit).toBeCloseTo(Math.log2(1000 / SIDE));
  props.all = CORNERS;
  camera.rowsCame();
  expect(camera.pointOf(MIDDLE.x, MIDDLE.y)).toEqual(inTheMiddle);
  camera.flyTo(1500, 1500);
  props.all = [...CORNERS, testRow("elite", "3", MIDDLE)];
  camera.rowsCame();
  expect(camera.pointOf(1500, 1500)).toEqual(inTheMiddle);
});

test("whoever comes back finds the zone as he left it", () => {
  const left = openZone();
  left.camera.flyTo(1500, 1500);
  left.map.setZoomAround(point(900, 300), left.camera.look().zoom + 0.4);
  left.props.inset = 0;
  left.camera.panelMoved();
  const before = left.camera.pointOf(1500, 1500);
  const page = { ...size };
  Object.assign(size, { width: 0, height: 0 });
  left.camera.resized();
  Object.assign(size, page);
  const back = openZone(CORNERS, 0);
  expect(back.camera.pointOf(1500, 1500)).toEqual(before);
  expect(back.camera.look().zoom).toBe(left.camera.look().zoom);
  back.camera.fitZone();
  expect(openZone().camera.pointOf(MIDDLE.x, MIDDLE.y)).toEqual(inTheMiddle);
});

/*
 * Puts the imperative `ZoneMap` into a single div. The map is made once per mount, stays through
 * changes of zone and is removed at unmount. It reads its props through `latest`, which a layout
 * effect fills before the ordinary effects tell the map what has changed.
 */
import "./MapCanvas.css";
import { useEffect, useImperativeHandle, useLayoutEffect, useRef } from "react";
import { afterFrame } from "../../../moments/after-frame";
import type { MapCanvasProps } from "./types";
import { ZoneMap } from "./zone-map";

/** The map itself: one zone with its markers. The page moves it through the handle in `ref`. */
export function MapCanvas(props: MapCanvasProps) {
  const { zone, all, borders, chips, dots, inset, ref } = props;
  const element = useRef<HTMLDivElement>(null);
  const map = useRef<ZoneMap | null>(null);
  const latest = useRef(props);

  useLayoutEffect(() => {
    latest.current = props;
  });

  // Has to stand above the effects below: React runs them in order, so at the first run they
  // already find the map in `map.current`.
  useEffect(() => {
    if (!element.current) return;
    const made = new ZoneMap(element.current, () => latest.current);
    map.current = made;
    return () => {
      map.current = null;
      made.remove();
    };
  }, []);

  // The map reads all else from `latest`; what an effect lists only says when.
  // biome-ignore-start lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => map.current?.showZone(), [zone]);
  useEffect(() => {
    // An empty list does not count as rows that came; the effect runs again when the number
    // changes.
    if (all.length > 0) map.current?.camera.rowsCame();
  }, [all.length]);
  useEffect(() => afterFrame(() => map.current?.camera.panelMoved()), [inset]);
  useEffect(() => map.current?.showBorders(), [borders]);
  useEffect(() => map.current?.showDots(), [dots]);
  useEffect(() => map.current?.fillChips(), [chips]);
  // biome-ignore-end lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => map.current?.update());

  // The handle is made once and looks up `map.current` at each call, so a call without a map does
  // nothing, and `pointOf` then gives null.
  useImperativeHandle(
    ref,
    () => ({
      flyTo: (x, y, rel) => map.current?.camera.flyTo(x, y, rel),
      fitTo: (x0, y0, x1, y1) => map.current?.camera.fitTo({ x0, y0, x1, y1 }),
      fit: () => void afterFrame(() => map.current?.camera.fitZone()),
      zoomBy: step => void afterFrame(() => map.current?.camera.zoomBy(step)),
      pointOf: (x, y) => map.current?.camera.pointOf(x, y) ?? null,
      focus: () => element.current?.focus(),
    }),
    [],
  );

  return (
    <div
      ref={element}
      className="mp-canvas"
      role="application"
      aria-label={`Map of ${zone.name}. Arrow keys move it, plus and minus zoom.`}
    />
  );
}

import { type RefObject, useEffect, useEffectEvent } from "react";
import type { MapCanvasHandle } from "../canvas/types";
import type { Flight } from "../flight";

/** The map shows a new zone whole first; then it sets off. */
const REST_MS = 30;

/** Goes where it is told to. `flight` is null until its zone is there. */
export function useFlight(
  canvas: RefObject<MapCanvasHandle | null>,
  flight: Flight | null,
  onArrival: (flight: Flight) => void,
): void {
  const fly = useEffectEvent((to: Flight["to"]) => {
    if (to === "whole") canvas.current?.fit();
    else if ("rel" in to) canvas.current?.flyTo(to.x, to.y, to.rel);
    else canvas.current?.fitTo(to.x0, to.y0, to.x1, to.y1);
    if (flight) onArrival(flight);
  });
  useEffect(() => {
    if (!flight) return;
    const start = setTimeout(() => fly(flight.to), REST_MS);
    return () => clearTimeout(start);
  }, [flight]);
}

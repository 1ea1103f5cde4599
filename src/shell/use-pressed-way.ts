import { useLayoutEffect } from "react";
import { useLocation } from "react-router";
import { controlOf } from "../controls/stray-press";
import { usePressedPath } from "./use-pressed-path";

/**
 * Shows which press leads to another page, until that page is drawn or the way to it called off: on an old
 * laptop it takes its time, and an unanswered press is pressed again.
 */
export function usePressedWay(): void {
  const { pathname } = useLocation();
  const pressedPath = usePressedPath();
  useLayoutEffect(() => {
    // A new way is drawn within the press that leads there; other ways, such as a step back, have none.
    const press = window.event;
    if (pressedPath === pathname || press?.type !== "click") return;
    const control = controlOf(press.target as Element);
    control.setAttribute("data-leading", "true");
    return () => control.removeAttribute("data-leading");
  }, [pressedPath, pathname]);
}

import type { ComponentType } from "react";
import type { TabRoute } from "./tabs";

export type OverlayRoute = "/overlay" | "/overlay-panel" | "/overlay-timers";
export type PageRoute = TabRoute | OverlayRoute;

export type Pages = Readonly<Partial<Record<PageRoute, () => Promise<ComponentType>>>>;

/**
 * The page of each route; its code, styles and data load when the route is first
 * opened. A line reads:
 *
 *     "/dps": async () => (await import("../screens/dps/DpsMeterTab")).DpsMeterTab,
 */
export const PAGES: Pages = {
  "/dps": async () => (await import("../screens/dps/DpsMeterTab")).DpsMeterTab,
  "/overlay": async () => (await import("../screens/overlay/OverlayPlate")).OverlayPlate,
  "/overlay-panel": async () =>
    (await import("../screens/overlay/OverlayPanelPage")).OverlayPanelPage,
  "/overlay-timers": async () =>
    (await import("../screens/timers-overlay/TimersOverlayPage")).TimersOverlayPage,
  "/overlays": async () => (await import("../screens/overlays/OverlaysTab")).OverlaysTab,
  "/timers": async () => (await import("../screens/timers/TimersTab")).TimersTab,
};

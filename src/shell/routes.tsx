import { Navigate, type RouteObject } from "react-router";
import { NotBuiltPlate } from "../controls/StatusPlate";
import { OldClassRoute } from "./OldClassRoute";
import type { OverlayRoute, PageRoute, Pages } from "./pages";
import { ShellLayout } from "./ShellLayout";
import { OverlayErrorPlate, TabErrorPlate } from "./TabErrorPlate";
import { START_ROUTE, TABS } from "./tabs";

const OVERLAYS: readonly OverlayRoute[] = ["/overlay", "/overlay-panel", "/overlay-timers"];

/**
 * Every window shows one document and picks its page by the address's fragment:
 * overlays stand alone, tabs stand in the shell.
 */
export function appRoutes(pages: Pages): RouteObject[] {
  const pageOf = (route: PageRoute, title: string): RouteObject => {
    const Component = pages[route];
    return Component ? { lazy: { Component } } : { element: <NotBuiltPlate title={title} /> };
  };
  return [
    ...OVERLAYS.map(route => ({
      path: route,
      ...pageOf(route, "Overlay"),
      errorElement: <OverlayErrorPlate />,
      hydrateFallbackElement: <></>,
    })),
    {
      path: "/",
      element: <ShellLayout />,
      children: [
        {
          errorElement: <TabErrorPlate />,
          // The shell is there at once; only the page area waits for its tab's code.
          hydrateFallbackElement: <></>,
          children: [
            { index: true, element: <ToStart /> },
            { path: "/items/classes/*", element: <OldClassRoute /> },
            ...TABS.map(({ to, label, hasSubPaths }) => ({
              path: hasSubPaths ? `${to}/*` : to,
              ...pageOf(to, label),
            })),
            { path: "*", element: <ToStart /> },
          ],
        },
      ],
    },
  ];
}

function ToStart() {
  return <Navigate to={START_ROUTE} replace />;
}

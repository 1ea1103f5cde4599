import type { RouteObject } from "react-router";

/** For tests of those who are on the way to another page: `/late` has one once `arrive` is called. */
export function lateRoute() {
  let arrive = () => {};
  const page = new Promise<() => string>(resolve => {
    arrive = () => resolve(() => "Late page");
  });
  const route: RouteObject = { path: "/late", lazy: { Component: () => page } };
  return { route, arrive: () => arrive() };
}

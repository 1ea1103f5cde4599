import { useLayoutEffect, useRef } from "react";
import { Outlet, useLocation } from "react-router";
import backdrop from "#data/page-pictures/backdrop.webp";
import { AlertPlayer } from "./AlertPlayer";
import { NavigationListener } from "./NavigationListener";
import { Sidebar } from "./Sidebar";
import { TitleBar } from "./TitleBar";
import "./ShellLayout.css";

/** The application window's frame. The window is transparent: this is its whole shape. */
export function ShellLayout() {
  const page = useRef<HTMLElement>(null);
  const { pathname } = useLocation();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the path says when, not what.
  useLayoutEffect(() => {
    // A link in a page goes with it. The keyboard goes on in the new page, and not in the sidebar.
    if (document.activeElement === document.body) page.current?.focus({ preventScroll: true });
  }, [pathname]);
  return (
    <div className="shell">
      <NavigationListener />
      <AlertPlayer />
      <img className="shell-backdrop" src={backdrop} alt="" draggable={false} />
      <Sidebar />
      <TitleBar />
      <main ref={page} className="page" tabIndex={-1}>
        <Outlet />
      </main>
    </div>
  );
}

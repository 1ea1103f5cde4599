import { useEffect, useLayoutEffect, useRef } from "react";
import { Outlet, useLocation } from "react-router";
import backdrop from "#data/page-pictures/backdrop.webp";
import type { SettingsFileState } from "../../shared/settings-file-state";
import { bridge } from "../bridge";
import { type PushSource, usePushed } from "../records/use-pushed";
import { AlertPlayer } from "./AlertPlayer";
import { NavigationListener } from "./NavigationListener";
import { SettingsNote } from "./SettingsNote";
import { Sidebar } from "./Sidebar";
import { selectNumbers } from "./select-numbers";
import { TitleBar } from "./TitleBar";
import { tabOf } from "./tabs";
import { usePressedWay } from "./use-pressed-way";
import "./ShellLayout.css";

const SETTINGS_FILE: PushSource<SettingsFileState> = {
  listen: listener => bridge.onSettingsState(listener),
  ask: () => bridge.getSettingsState(),
};

/** The application window's frame. The window is transparent: this is its whole shape. */
export function ShellLayout() {
  const page = useRef<HTMLElement>(null);
  const settings = usePushed(SETTINGS_FILE).value ?? "saved";
  const isUnread = settings === "unread";
  const { pathname } = useLocation();
  // biome-ignore lint/correctness/useExhaustiveDependencies: they say when, not what.
  useLayoutEffect(() => {
    // A link in a page goes with it. The keyboard goes on in the new page, and not in the sidebar.
    if (document.activeElement === document.body) page.current?.focus({ preventScroll: true });
  }, [pathname, isUnread]);
  useEffect(() => selectNumbers(page.current), []);
  usePressedWay();
  return (
    <div className="shell">
      <NavigationListener />
      <AlertPlayer />
      <img className="shell-backdrop" src={backdrop} alt="" draggable={false} />
      <Sidebar />
      <TitleBar />
      <main ref={page} className="page" aria-label={tabOf(pathname)?.label} tabIndex={-1}>
        {/* A file that is read at last brings other records: the tab begins anew with them. */}
        <Outlet key={String(isUnread)} />
      </main>
      <SettingsNote state={settings} />
    </div>
  );
}

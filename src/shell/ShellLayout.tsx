import { Outlet } from "react-router";
import backdrop from "#data/page-pictures/backdrop.webp";
import { AlertPlayer } from "./AlertPlayer";
import { NavigationListener } from "./NavigationListener";
import { Sidebar } from "./Sidebar";
import { TitleBar } from "./TitleBar";
import "./ShellLayout.css";

/** The application window's frame. The window is transparent: this is its whole shape. */
export function ShellLayout() {
  return (
    <div className="shell">
      <NavigationListener />
      <AlertPlayer />
      <img className="shell-backdrop" src={backdrop} alt="" draggable={false} />
      <Sidebar />
      <TitleBar />
      <main className="page">
        <Outlet />
      </main>
    </div>
  );
}

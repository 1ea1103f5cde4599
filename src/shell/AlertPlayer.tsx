import { useEffect } from "react";
import { listenForAlerts } from "./alert-player";

/** Plays the alerts. Only the application window has a shell, so each alert sounds once. */
export function AlertPlayer() {
  useEffect(listenForAlerts, []);
  return null;
}

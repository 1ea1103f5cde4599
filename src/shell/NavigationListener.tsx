import { useEffect } from "react";
import { useNavigate } from "react-router";
import { bridge } from "../bridge";

/** Follows the main process when an overlay asks for a tab. */
export function NavigationListener() {
  const navigate = useNavigate();
  useEffect(
    () => bridge.onNavigate(fragment => void navigate(fragment.replace(/^#/, ""))),
    [navigate],
  );
  return null;
}

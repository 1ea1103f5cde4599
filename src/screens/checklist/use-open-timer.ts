import { useCallback } from "react";
import { useNavigate } from "react-router";

/** Shows a timer's card on the Timers & Alerts tab. */
export function useOpenTimer(): (id: string) => void {
  const navigate = useNavigate();
  return useCallback(id => void navigate(`/timers?card=${encodeURIComponent(id)}`), [navigate]);
}

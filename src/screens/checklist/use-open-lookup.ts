import { useNavigate } from "react-router";
import type { SearchRow } from "../../../shared/lookup/types";

/** Opens Character Look Up on a character of the official site. */
export function useOpenLookup(): (pick: SearchRow) => void {
  const navigate = useNavigate();
  return pick => void navigate("/lookup", { state: { pick } });
}

import type { MapLinks } from "../../shared/map/links";
import { loadOnce, useLoaded } from "../records/load-once";
import { npcMapLink, npcTimer, taskMapLink, timerMapLink } from "./links";

const MAP_LINKS = loadOnce(async () => (await import("#data/map/links.json")).default as MapLinks);

/** What may have a place on the map: an NPC, a timer of the schedule or a task of the checklist. */
export type MapTarget =
  { readonly npc: number | null } | { readonly timer: string } | { readonly task: string };

function useMapLinks(): MapLinks | null {
  const links = useLoaded(MAP_LINKS);
  return links === "failed" ? null : links;
}

/** The id of the timer that an NPC's marker leads to; null without one, and until that is known. */
export function useNpcTimer(id: number): string | null {
  const links = useMapLinks();
  return links && npcTimer(links, id);
}

/** The route that shows it on the map; null where it has no place there, and until that is known. */
export function useMapPath(target: MapTarget): string | null {
  const links = useMapLinks();
  if (!links) return null;
  if ("npc" in target) return npcMapLink(links, target.npc);
  return "timer" in target ? timerMapLink(links, target.timer) : taskMapLink(links, target.task);
}

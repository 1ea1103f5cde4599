import type { ZoneKey } from "../../shared/map/zones";
import { bridge } from "../bridge";

/** The files of the zones' markers. The browser loads each once. */
export const ZONE_FILES: Readonly<Record<ZoneKey, () => Promise<{ readonly default: unknown }>>> = {
  verteron: () => import("#data/map/rows/verteron.json"),
  poeta: () => import("#data/map/rows/poeta.json"),
  altgard: () => import("#data/map/rows/altgard.json"),
  ishalgen: () => import("#data/map/rows/ishalgen.json"),
  "reshanta-lower": () => import("#data/map/rows/reshanta-lower.json"),
};

/** For the map's first opening, which shows this zone unless a link leads elsewhere. */
export async function loadSavedZone(): Promise<void> {
  try {
    const { zone } = await bridge.getMap();
    await ZONE_FILES[zone]();
  } catch {
    // The page asks for both itself, and tells what fails.
  }
}

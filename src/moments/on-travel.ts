import { findLocalZone, localZone, zoneNow } from "../../shared/timers/zones";
import { bridge } from "../bridge";
import { onSight } from "../records/on-sight";

const LOOK_MS = 10_000;
/** What is typed into a field or being pressed would be lost. */
const BUSY = ":active, :is(input, textarea):focus:not(:placeholder-shown)";

/**
 * A laptop may travel while the program runs, and every time on the page is written for the zone that it was
 * in: `draw` has to write all of them anew.
 */
export function onTravel(draw: () => void): void {
  const look = () => {
    const zone = zoneNow();
    if (zone === localZone) return;
    bridge.tellZone(zone);
    if (document.querySelector(BUSY)) return;
    findLocalZone();
    draw();
  };
  onSight(look);
  setInterval(look, LOOK_MS);
}

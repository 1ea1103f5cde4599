import { existsSync, mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { clockShift } from "../../desktop/shifted-clock";
import type { MeterSettings } from "../../shared/meter/settings";
import type { OverlaySettings } from "../../shared/overlays/meter-overlay";
import { SAELWYN, THARNAK, VESSINE } from "../recording/players";
import { markedMap } from "./marked-map";
import { materialPrices } from "./material-prices";
import { ownBuilds } from "./own-builds";
import { ownCharacters } from "./own-characters";
import { plannedBoards } from "./planned-boards";
import { playerFolder, type StandIn } from "./stand-in";

/** What the player has chosen before his first start; later starts keep what is chosen then. */
export const player: StandIn = (folder, words) => {
  const own = playerFolder(folder, words);
  const file = join(own, "settings.json");
  if (!existsSync(file)) {
    mkdirSync(own, { recursive: true });
    writeFileSync(file, JSON.stringify(settingsAt(Date.now() + clockShift(words))));
  }
  return {};
};

/** A line for each key of the settings file. */
function settingsAt(now: number): Readonly<Record<string, object>> {
  const daevanion = plannedBoards(now);
  return {
    meter: METER,
    builds: ownBuilds(now, daevanion),
    checklist: ownCharacters(now),
    daevanion,
    database: { prices: materialPrices() },
    map: markedMap(now),
    overlay: OVERLAY,
  };
}

/** At the screen's left edge, where it covers nothing of the application but a margin. */
const OVERLAY: Partial<OverlaySettings> = { x: 0, y: 680 };

const METER: Partial<MeterSettings> = {
  groups: ["Legion"],
  favourites: [
    { name: THARNAK.name, groups: ["Legion"] },
    { name: VESSINE.name, groups: ["Legion"] },
    { name: SAELWYN.name, groups: [] },
  ],
};

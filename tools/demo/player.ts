import { existsSync, mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { MeterSettings } from "../../shared/meter/settings";
import { SAELWYN, THARNAK, VESSINE } from "../recording/players";
import type { StandIn } from "./prepare";

/** What the player has chosen before his first start; later starts keep what is chosen then. */
export const player: StandIn = folder => {
  const file = join(folder, "user", "settings.json");
  const meter: Partial<MeterSettings> = {
    groups: ["Legion"],
    favourites: [
      { name: THARNAK.name, groups: ["Legion"] },
      { name: VESSINE.name, groups: ["Legion"] },
      { name: SAELWYN.name, groups: [] },
    ],
  };
  if (!existsSync(file)) {
    mkdirSync(join(folder, "user"), { recursive: true });
    writeFileSync(file, JSON.stringify({ meter }));
  }
  return {};
};

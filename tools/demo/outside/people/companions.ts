import type { WingRecord } from "../../../../shared/database/looks/looks";
import type { PetRecord } from "../../../../shared/database/pets/pets";
import type { Race } from "../../../../shared/lookup/types";
import { chanceOf, pick } from "../chance";
import { pets, wings } from "../sample-data";
import { bestFind } from "./finds";
import type { Person } from "./people";

/** The zones that the other side's characters seldom see. */
const FOREIGN: Readonly<Record<Race, PetRecord["zones"]>> = {
  elyos: ["altgard", "ishalgen"],
  asmodian: ["verteron", "poeta"],
};

/** The pet that follows a character: one that its own side can come by. */
export function petOf({ id, level, server }: Person): PetRecord | null {
  if (level < 10) return null;
  const near = pets().filter(
    ({ zones, souls, unconfirmed }) =>
      !unconfirmed &&
      (souls.length > 0 || zones.some(zone => !FOREIGN[server.race].includes(zone))),
  );
  return pick(near, chanceOf(`pet ${id}`));
}

export function wingsOf({ id, level }: Person): WingRecord | null {
  return level < 20 ? null : bestFind(wings(), level, chanceOf(`wings ${id}`));
}

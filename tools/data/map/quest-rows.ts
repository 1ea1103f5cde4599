import { QUESTS, UNLISTED_QUESTS } from "../world/quests";
import { isDry, type Suits } from "./room";
import { type RowMaker, row } from "./row";

/** Whoever needs help stands where somebody comes by. */
const isByRoad: Suits = place => isDry(place) && place.toRoad > 20 && place.toRoad < 240;

export const questRows: RowMaker = (zone, room) =>
  [...QUESTS, ...UNLISTED_QUESTS]
    .filter(({ area }) => area.zone === zone)
    .map(({ marker: id, name, level, key: quest, type, area: { name: area } }) => {
      const at = room.place({ id, area, suits: isByRoad });
      return row("quest", { id, zone, at, name, level, facts: { area, quest, type } });
    });

import type { NpcRecord } from "../../../shared/database/npcs/npcs";
import { TIMERS } from "../../../shared/timers/shipped";
import { useNpcTimer } from "../../map/use-map-path";

/** The ids of the bosses' timers by the boss's name. */
export const BOSS_TIMERS_BY_NAME: ReadonlyMap<string, string> = new Map(
  TIMERS.filter(({ kind }) => kind === "boss").map(({ name, id }) => [name, id]),
);

/** Of a boss that comes with others, such as a Siege Marshal, the timer of them all. */
export function useBossTimer({ id, name }: Pick<NpcRecord, "id" | "name">): string | null {
  const shared = useNpcTimer(id);
  return BOSS_TIMERS_BY_NAME.get(name) ?? shared;
}

import { TIMERS } from "../../../shared/timers/shipped";

/** The ids of the bosses' timers by the boss's name. */
export const BOSS_TIMERS_BY_NAME: ReadonlyMap<string, string> = new Map(
  TIMERS.filter(({ kind }) => kind === "boss").map(({ name, id }) => [name, id]),
);

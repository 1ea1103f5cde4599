import file from "#data/timers.json";
import type { TimerFile } from "./types";

/** The shipped timers as built into the pages, for whoever needs no more than their names. */
export const TIMERS = (file as TimerFile).timers;

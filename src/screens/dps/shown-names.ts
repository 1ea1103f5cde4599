import { storedChoice } from "../../choices/use-kept-choice";
import { isNamesMode } from "../../meter/names";

/** How the tab shows other players' names. */
export const NAMES = storedChoice("corvanta.meter.names", it => (isNamesMode(it) ? it : "shown"));

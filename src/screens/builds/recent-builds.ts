import { listOf } from "../../../shared/untrusted";
import { storedChoice } from "../../choices/use-kept-choice";
import { pushRecent } from "./build-list";

const RECENT = storedChoice("corvanta.builds.recent", stored =>
  listOf(stored).filter(id => typeof id === "string"),
);

/** Ids of the builds opened last, the newest first. Some may be gone by now. */
export const readRecent = RECENT.now;

export function recordRecent(id: string): void {
  RECENT.choose(pushRecent(RECENT.now(), id));
}

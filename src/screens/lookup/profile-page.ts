import { loadOnce } from "../../records/load-once";

/** Comes along with the first character: the tab opens sooner without it. */
export const PROFILE_PAGE = loadOnce(async () => await import("./profile/CharacterProfile"));

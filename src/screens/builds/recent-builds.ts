import { listOf } from "../../../shared/untrusted";
import { readStored, store } from "../../choices/page-storage";
import { pushRecent } from "./build-list";

const RECENT_KEY = "corvanta.builds.recent";

/** Ids of the builds opened last, the newest first. Some may be gone by now. */
export function readRecent(): string[] {
  try {
    const stored: unknown = JSON.parse(readStored(RECENT_KEY) ?? "[]");
    return listOf(stored).filter(id => typeof id === "string");
  } catch {
    return [];
  }
}

export function recordRecent(id: string): void {
  store(RECENT_KEY, JSON.stringify(pushRecent(readRecent(), id)));
}

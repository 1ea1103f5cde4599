import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { clockShift } from "../../desktop/shifted-clock";
import { PatchNotesService } from "../../main/patches/service";
import type { PatchArticle } from "../../shared/patches/types";
import { MINUTE } from "../../shared/units";
import { ROOT } from "../build/folders";
import { Outside } from "./outside/outside";
import { playerFolder, type StandIn } from "./stand-in";

/**
 * The patch notes that the program read five minutes ago, Korea's and Taiwan's too: its first read
 * takes a minute. Later starts keep what is there.
 */
export const keptPosts: StandIn = async (folder, words) => {
  const file = join(playerFolder(folder, words), "patch-notes.json");
  if (existsSync(file)) return {};
  const now = () => Date.now() + clockShift(words) - 5 * MINUTE;
  const patches = new PatchNotesService({
    file,
    fetch: new Outside(now).fetch,
    now,
    version: JSON.parse(readFileSync(join(ROOT, "package.json"), "utf8")).version,
    log: line => console.warn("[demo]", line),
    sleep: async () => {},
  });
  let view = await patches.ask({ sources: { korea: true, taiwan: true } });
  // Each read brings the texts of a few posts.
  const isUnread = ({ kind, blocks }: PatchArticle) =>
    !blocks && kind !== "korea" && kind !== "taiwan";
  while (view.articles.some(isUnread)) view = await patches.ask(true);
  return {};
};

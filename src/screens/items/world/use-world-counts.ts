import type { ChunkName, DbChunks } from "../../../../shared/database/chunks";
import { numberText } from "../../../../shared/words/numbers";
import { useDbChunk } from "../chunks";
import type { WorldSectionId } from "./world-sections";

/** How much each section holds, in words; empty until that is known. */
export function useWorldCounts(): Readonly<Record<WorldSectionId, string>> {
  const quests = useReadChunk("quests");
  const achievements = useReadChunk("achievements");
  const shops = useReadChunk("shops");
  const store = useReadChunk("store");
  const legion = useReadChunk("legion");
  const passes = useReadChunk("passes");
  const lore = useReadChunk("lore");
  const notes = useReadChunk("lore-index");

  const passRows = (type: "pass" | "event") => passes?.rows.filter(row => row.type === type).length;
  return {
    quests: quests ? `${numberText(quests.rows.length)} quests` : "",
    achievements: achievements ? `${numberText(achievements.rows.length)} achievements` : "",
    shops: shops && store ? shopCount(shops, store) : "",
    legion: legion ? `${numberText(legion.rows.length)} levels` : "",
    passes: passes ? `${passRows("pass")} passes · ${passRows("event")} attendance logs` : "",
    lore:
      lore && notes
        ? `${numberText(lore.rows.length)} entries · ${numberText(notes.rows.length)} notes`
        : "",
  };
}

function shopCount(...files: readonly (DbChunks["shops"] | DbChunks["store"])[]): string {
  const sum = (counts: readonly number[]) =>
    numberText(counts.reduce((total, count) => total + count, 0));
  const lines = sum(files.map(({ rows }) => rows.length));
  return `${lines} lines in ${sum(files.map(({ extra }) => extra?.shops.length ?? 0))} shops`;
}

/** Null also when it can't be had: the section itself says so. */
function useReadChunk<Name extends ChunkName>(name: Name): DbChunks[Name] | null {
  const chunk = useDbChunk(name);
  return chunk === "failed" ? null : chunk;
}

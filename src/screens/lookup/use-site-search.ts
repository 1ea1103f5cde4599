import { useEffect, useRef, useState } from "react";
import { classOf } from "../../../shared/checklist/characters";
import { officialRef, readMatch } from "../../../shared/checklist/matches";
import type { ChecklistCharacter } from "../../../shared/checklist/types";
import { REFUSED, type SearchRow } from "../../../shared/lookup/types";
import { bridge } from "../../bridge";
import { findServerRegion } from "../../checklist/server-lists";

export type SearchOutcome = "asking" | "missing" | "failed";

export interface SiteSearch {
  /** How it went for the character that was looked for last. */
  readonly status: { readonly key: string; readonly outcome: SearchOutcome } | null;
  readonly look: (character: ChecklistCharacter) => void;
}

/** Looks for the player's own characters on the official site, and picks the one that is found. */
export function useSiteSearch(
  picked: SearchRow | null,
  onPick: (row: SearchRow) => void,
): SiteSearch {
  const [status, setStatus] = useState<SiteSearch["status"]>(null);
  const awaited = useRef<string>(null);
  // It can take half a minute. Whoever the player picks meanwhile stays.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each pick counts.
  useEffect(() => {
    awaited.current = null;
  }, [picked]);

  async function look(character: ChecklistCharacter) {
    const { key } = character;
    awaited.current = key;
    setStatus({ key, outcome: "asking" });
    const found = await find(character);
    const isFound = typeof found === "object";
    setStatus(last => (last?.key !== key ? last : isFound ? null : { key, outcome: found }));
    if (!isFound) return;
    if (awaited.current === key) onPick(found);
    // The checklist looks for itself and keeps the match. Without it, the next click searches again.
    bridge.setChecklist({ match: [key] }).catch(() => {});
  }
  return { status, look };
}

async function find(character: ChecklistCharacter): Promise<SearchRow | "missing" | "failed"> {
  const { name, server } = character;
  const region = await findServerRegion(server);
  if (!region) return region === null ? "missing" : "failed";
  const asked = bridge.findPlayer(name, region, server, classOf(character));
  const answer = await asked.catch(() => REFUSED);
  if (!answer.ok) return answer.reason === "not-found" ? "missing" : "failed";
  const official = readMatch(character, answer.data, answer.at);
  return (official && officialRef({ ...character, official })) ?? "missing";
}

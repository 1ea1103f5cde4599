import type { Character, CharacterRef, SearchRow } from "../../../shared/lookup/types";
import { isRegion } from "../../../shared/regions";
import { isOneOf, recordOf } from "../../../shared/untrusted";

/** A row that was kept or handed over, whatever version of the program wrote it; else null. */
export function searchRowFrom(sent: unknown): SearchRow | null {
  const { region, serverId, characterId, name, ...facts } = recordOf<SearchRow>(sent);
  if (!isRegion(region) || typeof serverId !== "number") return null;
  if (typeof characterId !== "string" || typeof name !== "string") return null;
  return {
    region,
    serverId,
    characterId,
    name,
    level: typeof facts.level === "number" ? facts.level : null,
    className: textOr(facts.className, null),
    race: isOneOf(["elyos", "asmodian"] as const, facts.race) ? facts.race : null,
    serverName: textOr(facts.serverName, String(serverId)),
    portrait: textOr(facts.portrait, null),
  };
}

export function searchRowOf({ ref, ...character }: Character): SearchRow {
  const { name, level, className, race, serverName, portrait } = character;
  return { ...ref, name, level, className, race, serverName, portrait };
}

export function sameRef(a: CharacterRef | null, b: CharacterRef): boolean {
  return a !== null && refKey(a) === refKey(b);
}

export function refKey({ region, serverId, characterId }: CharacterRef): string {
  return `${region}:${serverId}:${characterId}`;
}

function textOr<Fallback>(value: unknown, fallback: Fallback): string | Fallback {
  return typeof value === "string" ? value : fallback;
}

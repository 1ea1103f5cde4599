import type { PartyMember, PartyRoster } from "../../shared/meter/events";

export const NOT_IN_PARTY_WORDS = "You are not in a party";

/** By slot. A slot without a name is an empty one. */
export function partyMembers(roster: PartyRoster | null): PartyMember[] {
  const members = roster?.members.filter(({ name }) => name !== "") ?? [];
  return members.sort((a, b) => a.slot - b.slot);
}

export function partyWords(count: number): string | null {
  return count > 0 ? `In a party of ${count}` : null;
}

import { useState } from "react";
import { useLocation } from "react-router";
import { useArrival } from "../../address/use-arrival";
import { useOwnAddress } from "../../address/use-own-address";
import { storedChoice } from "../../choices/use-kept-choice";

export type Section = "vael2" | "corvanta";

export const PATCH_SECTIONS: readonly { readonly id: Section; readonly label: string }[] = [
  { id: "vael2", label: "VAEL 2" },
  { id: "corvanta", label: "Corvanta" },
];

const CHOSEN = storedChoice("corvanta.patches.section", readSection);

/**
 * Whose notes are shown: what the address asks for, else the player's last choice. An address is obeyed
 * once and then loses its wish, so that the way back doesn't repeat it.
 */
export function useSection(): [section: Section, choose: (section: Section) => void] {
  const { pathname, search } = useLocation();
  const readdress = useOwnAddress();
  const [section, show] = useState(() => sectionFromQuery(search) ?? CHOSEN.now());

  useArrival(wish => {
    const query = new URLSearchParams(wish);
    if (!query.has("section")) return;
    const asked = sectionFromQuery(wish);
    if (asked) show(asked);
    query.delete("section");
    readdress({ pathname, search: query.toString() }, { replace: true });
  });

  const choose = (next: Section) => {
    show(next);
    CHOSEN.choose(next);
  };
  return [section, choose];
}

function sectionFromQuery(search: string): Section | null {
  const asked = new URLSearchParams(search).get("section")?.trim().toLowerCase();
  return PATCH_SECTIONS.find(({ id }) => id === asked)?.id ?? null;
}

function readSection(stored: unknown): Section {
  return stored === "corvanta" ? stored : "vael2";
}

import type { Area } from "./areas";
import type { Floor } from "./floors";
import { INSTANCES } from "./instances";
import type { Npc } from "./npcs";

/** The lesser bosses of a land rule the small dungeons that can be entered from it. */
const DENS = INSTANCES.filter(({ kind, wayIn }) => (kind === "seal" || kind === "quest") && wayIn);

/** Halls and arenas have no inhabitants of their own: whoever rules nothing is challenged there. */
const HALLS = INSTANCES.filter(({ wayIn, place }) => wayIn === "list" && !place).flatMap(instance =>
  instance.variants.map(variant => ({ instance, variant })),
);

/** A hall is for whoever is no more than so many levels above or below it. */
const LEVELS_APART = 15;

/** Where somebody from the open world rules; null for whoever stands out there himself. */
export function lairOf({ id, boss, family, place, part }: Npc, area: Area | null): Floor | null {
  // Those with a name of their own are met in the open.
  if (!boss || !family || (place?.kind !== "zone" && place?.kind !== "event")) return null;
  const dens = DENS.filter(({ areas }) => area && areas.includes(area)).flatMap(instance =>
    instance.variants.slice(0, 1).map(variant => ({ instance, variant })),
  );
  const halls = HALLS.filter(
    ({ instance }) => Math.abs(instance.level - place.level) <= LEVELS_APART,
  );
  // A festival has one boss, far from the next one's id: their turn leaves no hall empty.
  if (place.kind === "event") return halls.at(-1 - (part % halls.length)) ?? null;
  const lairs = dens.length > 0 ? dens : halls;
  return lairs[id % lairs.length] ?? null;
}

import { useEffect, useEffectEvent, useState } from "react";
import { useLocation } from "react-router";
import { characterOf } from "../../../../shared/checklist/characters";
import type { MapSettings } from "../../../../shared/map/settings";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import type { ZoneKey } from "../../../../shared/map/zones";
import { recordOf } from "../../../../shared/untrusted";
import { useArrival } from "../../../address/use-arrival";
import { useOwnAddress } from "../../../address/use-own-address";
import { useKeptChoice } from "../../../choices/use-kept-choice";
import { type ReadLink, readMapLink } from "../../../map/links";
import type { OptimisticRecord } from "../../../records/optimistic-store";
import type { Flight } from "../flight";
import { LINK, QUERY } from "../map-memory";
import { changeMap, mapNow } from "../map-store";
import type { DoneMarks } from "../use-done-marks";
import { flightOfLink, type PendingLink, type PlacedLink, placeLink } from "./place-link";

interface MapAddress {
  /** The zone that the address names; null for the tab's bare address. */
  readonly routeZone: ZoneKey | null;
  /** The zone on screen. */
  readonly zone: ZoneKey;
  readonly zones: ZoneTable;
  readonly record: OptimisticRecord<MapSettings>;
  readonly done: Pick<DoneMarks, "characters" | "character" | "isKnown">;
  readonly onFlight: (flight: Flight) => void;
}

export type LinkInForce = Pick<PlacedLink, "rows" | "kinds">;

const NO_LINK: LinkInForce = { rows: [], kinds: [] };

/** Follows links into the map. The address always comes to name the zone on screen, and the zone is kept. */
export function useMapLink(address: MapAddress): LinkInForce {
  const { routeZone, zone, zones, record, done, onFlight } = address;
  const { pathname, search, state } = useLocation();
  const readdress = useOwnAddress();
  const [pending, setPending] = useState<PendingLink | null>(null);
  const [placed, place] = useKeptChoice(LINK);
  // It may be ahead of the address, but it ends when its zone is left.
  useEffect(() => {
    if (LINK.now() && LINK.now()?.zone !== zone) LINK.choose(null);
  }, [zone]);

  useArrival(query => {
    const link = readMapLink(query);
    if (!isLink(link)) return;
    const { character } = recordOf(state);
    setPending({
      ...link,
      zone: routeZone,
      character: typeof character === "string" ? character : null,
    });
    readdress(pathname, { replace: true });
  });

  const follow = useEffectEvent((link: PendingLink) => {
    const whose = characterOf(done, link.character) ?? done.character;
    const race = whose?.official?.race ?? null;
    const found = done.isKnown ? placeLink(link, record.value.zone, zones, race) : "waiting";
    if (found === "waiting") return;
    setPending(null);
    if (!found) return;
    place(found);
    // Over what it shows no old search stands.
    QUERY.choose("");
    onFlight(flightOfLink(found));
    if (routeZone && routeZone !== found.zone) readdress(`/map/${found.zone}`);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each zone that comes may be the one.
  useEffect(() => {
    if (pending) follow(pending);
  }, [pending, zones, done.isKnown]);

  const isReady = record.status === "ready";
  const isBare = !routeZone && !pending && !isLink(readMapLink(search));
  const home = placed?.zone ?? (isReady ? record.value.zone : null);
  const nameZone = useEffectEvent((key: ZoneKey) => readdress(`/map/${key}`, { replace: true }));
  useEffect(() => {
    if (isBare && home) nameZone(home);
  }, [isBare, home]);

  // Once for each address: a change that is refused would be sent for ever.
  useEffect(() => {
    if (routeZone && isReady && routeZone !== mapNow().zone) void changeMap({ zone: routeZone });
  }, [routeZone, isReady]);

  return placed?.zone === zone ? placed : NO_LINK;
}

function isLink({ rows, kinds }: ReadLink): boolean {
  return rows.length > 0 || kinds.length > 0;
}

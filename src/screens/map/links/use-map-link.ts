import { useEffect, useEffectEvent, useState } from "react";
import { useLocation } from "react-router";
import type { MapSettings } from "../../../../shared/map/settings";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import type { ZoneKey } from "../../../../shared/map/zones";
import { useArrival } from "../../../address/use-arrival";
import { useOwnAddress } from "../../../address/use-own-address";
import { type ReadLink, readMapLink } from "../../../map/links";
import type { OptimisticRecord } from "../../../records/optimistic-store";
import type { Flight } from "../flight";
import { changeMap, mapNow } from "../map-store";
import { flightOfLink, type PendingLink, type PlacedLink, placeLink } from "./place-link";

interface MapAddress {
  /** The zone that the address names; null for the tab's bare address. */
  readonly routeZone: ZoneKey | null;
  /** The zone on screen. */
  readonly zone: ZoneKey;
  readonly zones: ZoneTable;
  readonly record: OptimisticRecord<MapSettings>;
  readonly onFlight: (flight: Flight) => void;
}

export interface LinkInForce extends Pick<PlacedLink, "rows" | "kinds"> {
  /** The markers are places like any other again. */
  readonly endRows: () => void;
  /** The player's own layers show again. */
  readonly endKinds: () => void;
  /** Where only some kinds show, the player's pins do, too. */
  readonly addPins: () => void;
}

/** Follows links into the map. The address always comes to name the zone on screen, and the zone is kept. */
export function useMapLink(address: MapAddress): LinkInForce {
  const { routeZone, zone, zones, record, onFlight } = address;
  const { pathname, search } = useLocation();
  const readdress = useOwnAddress();
  const [pending, setPending] = useState<PendingLink | null>(null);
  const [placed, setPlaced] = useState<PlacedLink | null>(null);
  const [lastZone, setLastZone] = useState(zone);
  if (lastZone !== zone) {
    setLastZone(zone);
    // A link may be ahead of the address, but it ends when its zone is left.
    if (placed && placed.zone !== zone) setPlaced(null);
  }

  useArrival(query => {
    const link = readMapLink(query);
    if (!isLink(link)) return;
    setPending({ ...link, zone: routeZone });
    readdress(pathname, { replace: true });
  });

  const isSettled = record.status !== "loading";
  const place = useEffectEvent((link: PendingLink) => {
    const found = placeLink(link, record.value.zone, zones);
    if (found === "waiting") return;
    setPending(null);
    if (!found) return;
    setPlaced(found);
    const flight = flightOfLink(found);
    if (flight) onFlight(flight);
    if (routeZone && routeZone !== found.zone) readdress(`/map/${found.zone}`);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each zone that comes may be the one.
  useEffect(() => {
    if (pending && isSettled) place(pending);
  }, [pending, isSettled, zones]);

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

  const inForce = placed?.zone === zone ? placed : null;
  return {
    rows: inForce?.rows ?? NONE,
    kinds: inForce?.kinds ?? NONE,
    endRows: () => setPlaced(link => link && { ...link, rows: NONE }),
    endKinds: () => setPlaced(link => link && { ...link, kinds: NONE }),
    addPins: () =>
      setPlaced(link => {
        if (!link || link.kinds.length === 0 || link.kinds.includes("pin")) return link;
        return { ...link, kinds: [...link.kinds, "pin"] };
      }),
  };
}

const NONE: readonly never[] = [];

function isLink({ rows, kinds }: ReadLink): boolean {
  return rows.length > 0 || kinds.length > 0;
}

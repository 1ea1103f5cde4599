import {
  WORLD_OBJECT_KINDS,
  type WorldObject,
  type WorldObjectKind,
  type WorldObjectsExtra,
} from "../../../shared/database/places/world-objects";
import type { MapRow, MapRowOf, ZoneRows } from "../../../shared/map/rows";
import { ZONE_NAMES } from "../../../shared/map/zones";
import { countedBy } from "../database/write-chunk";
import { factionOf } from "../world/zones";

type ObjectRow = MapRowOf<WorldObjectKind>;

/** The fixed places among the markers, as the database lists them. */
export function worldObjects(zones: readonly ZoneRows[]): WorldObject[] {
  return zones.flatMap(({ rows }) => rows.filter(isObject).map(objectOf));
}

export function objectZones(objects: readonly WorldObject[]): WorldObjectsExtra["zones"] {
  return (Object.keys(ZONE_NAMES) as (keyof typeof ZONE_NAMES)[]).map(zone => {
    const here = objects.filter(object => object.zone === zone);
    return {
      zone,
      name: ZONE_NAMES[zone],
      kinds: countedBy(here, ({ kind }) => kind),
      traces: countedBy(
        here.filter(({ kind }) => kind === "trace"),
        ({ area }) => area,
      ),
    };
  });
}

function isObject(row: MapRow): row is Extract<MapRow, ObjectRow> {
  return WORLD_OBJECT_KINDS.some(kind => kind === row.kind);
}

function objectOf(row: ObjectRow): WorldObject {
  const { area, ...facts } = row.facts;
  const { checklist, timer } = row.links;
  return {
    id: row.id,
    kind: row.kind,
    zone: row.zone,
    name: row.name,
    area,
    icon: iconOf(row),
    facts,
    ...("dungeon" in facts ? { dungeon: facts.dungeon } : {}),
    ...(checklist ? { checklist } : {}),
    ...(timer ? { timer } : {}),
  };
}

function iconOf({ kind, zone }: ObjectRow): string {
  if (kind !== "kibelisk") return `${kind}.webp`;
  return factionOf(zone) === "Asmodian" ? "kibelisk-dark.webp" : "kibelisk-light.webp";
}

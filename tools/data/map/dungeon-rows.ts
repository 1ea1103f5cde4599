import type { EntranceFacts, MapRow } from "../../../shared/map/rows";
import type { Area } from "../world/areas";
import { ARTIFACTS, type Artifact } from "../world/artifacts";
import { tasksOf } from "../world/dungeon-tasks";
import { GATES } from "../world/gates";
import { INSTANCES, type Instance } from "../world/instances";
import { entranceMarker, sealMarker } from "../world/markers";
import { oneWord } from "../world/slugs";
import type { Room } from "./room";
import { type RowMaker, row } from "./row";

/** One of the ways into a dungeon. */
interface Entrance {
  readonly instance: Instance;
  readonly area: Area;
}

export const dungeonRows: RowMaker = (zone, room) => [
  ...INSTANCES.filter(({ wayIn }) => wayIn === "map").flatMap(instance =>
    instance.areas
      .filter(area => area.zone === zone)
      .flatMap(area =>
        instance.kind === "seal"
          ? sealRows({ instance, area }, room)
          : [gateRow({ instance, area }, room)],
      ),
  ),
  ...ARTIFACTS.filter(({ area }) => area.zone === zone).map(artifact =>
    artifactRow(artifact, room),
  ),
];

function gateRow({ instance, area }: Entrance, room: Room): MapRow {
  const id = entranceMarker(instance, area);
  return row("dungeon", {
    id,
    zone: area.zone,
    at: room.place({ id, area: area.name }),
    name: instance.name,
    facts: {
      area: area.name,
      type: instance.kind === "party" ? "party" : "quest",
      dungeon: numberOf(instance),
      ...gateOf(instance),
    },
    links: instance.kind === "party" ? { checklist: tasksOf(instance) } : {},
  });
}

/** Each side has a map of its own behind it; the marker names the first. */
function artifactRow({ marker: id, name, area, maps }: Artifact, room: Room): MapRow {
  const facts = { area: area.name, type: "abyssartifact", dungeon: maps[0] ?? 0 } as const;
  return row("dungeon", {
    ...{ id, zone: area.zone, name, facts },
    at: room.place({ id, area: area.name }),
  });
}

/** A seal and the entrance that it opens name each other. */
function sealRows({ instance, area }: Entrance, room: Room): MapRow[] {
  const seal = sealMarker(instance, area);
  const entrance = entranceMarker(instance, area);
  const at = room.place({ id: seal, area: area.name });
  const told = { zone: area.zone, name: instance.name };
  const facts = { area: area.name, dungeon: numberOf(instance) };
  return [
    row("seal", {
      ...told,
      id: seal,
      at,
      facts: { ...facts, key: oneWord(instance.name), entrance },
    }),
    row("dungeon", {
      ...told,
      id: entrance,
      at: room.beside(at, area.name),
      facts: { ...facts, type: "seal", seal },
    }),
  ];
}

function gateOf(instance: Instance): Pick<EntranceFacts, "gate"> {
  const gates = GATES.filter(gate => gate.instance === instance);
  if (gates.length === 0) return {};
  return { gate: Object.fromEntries(gates.map(({ gate: { mode, ...asks } }) => [mode, asks])) };
}

function numberOf({ variants }: Instance): number {
  return variants[0]?.id ?? 0;
}

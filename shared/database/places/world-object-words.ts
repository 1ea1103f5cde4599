import type { TraceHeight } from "../../map/rows";
import { joined } from "../words/words";
import { zoneName } from "../words/zone-names";
import type { WorldObject, WorldObjectKind } from "./world-objects";

const KIND_LABELS: Readonly<Record<WorldObjectKind, string>> = {
  trace: "Empyrean trace",
  kibelisk: "Kibelisk",
  cube: "Hidden cube",
  seal: "Sealed dungeon",
  stronghold: "Stronghold",
  battlefield: "Battlefield",
  rift: "Spacetime Rift",
  village: "Village",
};

export const WORLD_OBJECT_KIND_CHIPS: Readonly<Record<WorldObjectKind, string>> = {
  trace: "Traces",
  kibelisk: "Kibelisks",
  cube: "Hidden cubes",
  seal: "Sealed dungeons",
  stronghold: "Strongholds",
  battlefield: "Battlefields",
  rift: "Rift spots",
  village: "Villages",
};

const HEIGHT_WORDS: Readonly<Record<TraceHeight, string>> = {
  ground: "on the ground",
  air: "in the air",
  water: "in the water",
};

/** A kind that is new to the program reads as the game has it. */
export function worldObjectKindText(kind: WorldObjectKind): string {
  return KIND_LABELS[kind] ?? kind;
}

/** "Empyrean trace 6" for what has no name of its own. */
export function worldObjectName({ name, kind, facts }: WorldObject): string {
  if (name) return name;
  const label = worldObjectKindText(kind);
  return facts.number === undefined ? label : `${label} ${facts.number}`;
}

/** "Stronghold · Verteron": a name says what a thing is only when it is made of its kind. */
export function worldObjectLine({ name, kind, zone }: WorldObject): string {
  return joined(name && worldObjectKindText(kind), zoneName(zone));
}

/** What else there is to say: "in the air", "Leads to Draupnir Cave". */
export function worldObjectFacts(
  { name, facts, dungeon }: WorldObject,
  dungeonName: (variant: number) => string | null | undefined,
): readonly string[] {
  const inside = dungeon === undefined ? null : dungeonName(dungeon);
  return [
    ...(facts.height ? [HEIGHT_WORDS[facts.height] ?? facts.height] : []),
    ...(inside && inside !== name ? [`Leads to ${inside}`] : []),
  ];
}

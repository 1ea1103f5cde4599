import { KINDS } from "../../map/kinds";
import type { TraceHeight } from "../../map/rows";
import { joined } from "../words/words";
import { zoneName } from "../words/zone-names";
import type { WorldObject, WorldObjectKind } from "./world-objects";

type KindWords = Readonly<Partial<Record<WorldObjectKind, string>>>;

/** Where this list calls a kind otherwise than the map does: one of them, and their chip. */
const OWN_LABELS: KindWords = { cube: "Hidden cube", rift: "Spacetime Rift" };
const OWN_CHIPS: KindWords = { trace: "Traces", rift: "Rift spots" };

const HEIGHT_WORDS: Readonly<Record<TraceHeight, string>> = {
  ground: "on the ground",
  air: "in the air",
  water: "in the water",
};

/** A kind that is new to the program reads as the game has it. */
export function worldObjectKindText(kind: WorldObjectKind): string {
  return OWN_LABELS[kind] ?? KINDS[kind]?.label ?? kind;
}

export function worldObjectKindChip(kind: WorldObjectKind): string {
  return OWN_CHIPS[kind] ?? KINDS[kind]?.plural ?? kind;
}

/** "Empyrean trace 6" for what has no name of its own. */
export function worldObjectName({ name, kind, facts }: WorldObject): string {
  if (name) return name;
  const label = worldObjectKindText(kind);
  return facts.number === undefined ? label : `${label} ${facts.number}`;
}

/** "Stronghold · Verteron", unless the name has said what it is. */
export function worldObjectLine({ name, kind, zone }: WorldObject): string {
  const kindText = worldObjectKindText(kind);
  return joined(name && name !== kindText && kindText, zoneName(zone));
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

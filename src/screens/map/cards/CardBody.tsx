/*
 * Turns a marker's facts into the middle part of its card, with one branch of a switch for each
 * kind that has something to tell. Static facts come from the item itself, while anything that
 * changes or must be looked up, such as the time, timers, drops and material counts, is asked of
 * kit. The small row helpers render nothing when their fact is missing, so the branches can list
 * them without checks. The go callback is only passed through to the drops, where null turns the
 * item names into plain text.
 */
import type { MapItem } from "../../../../shared/map/items";
import type { MapGate, PetFact, TraceHeight } from "../../../../shared/map/rows";
import { agoWords } from "../../../../shared/map/words";
import { counted, numberText } from "../../../../shared/words/numbers";
import { CardRow } from "./CardRow";
import type { CardKit } from "./card-kit";
import { DropsList } from "./DropsList";
import { TimerRows } from "./TimerRows";

interface CardBodyProps {
  readonly item: MapItem;
  readonly kit: CardKit;
  /** Opens a route from a card that stays; null on one that goes with the pointer. */
  readonly go: ((path: string) => void) | null;
}

/** What is known of a marker, by its kind. */
export function CardBody({ item, kit, go }: CardBodyProps) {
  // Switching on kind also narrows item, which is what lets each branch read facts that only its
  // own kind has.
  switch (item.kind) {
    case "pin":
      // A temporary pin shows no age. For a kept one the age is the card's clock less the time it
      // was made: 90 minutes reads "1 h 30 min ago".
      return item.temporary ? null : <CardRow label="Made">{agoWords(kit.now - item.at)}</CardRow>;
    case "rift":
      return (
        <>
          <p>A rift may open here: it opens at one of the zone's spots.</p>
          {item.links.timer && <TimerRows id={item.links.timer} kit={kit} />}
        </>
      );
    // The count adds one because facts.spots leaves out one place, so two listed spots read "one
    // of 3 spots".
    case "abyssBoss":
      return (
        <>
          <LevelRow level={item.level} />
          {item.links.timer && <TimerRows id={item.links.timer} kit={kit} />}
          {item.facts.spots && (
            <p>Appears at one of {item.facts.spots.length + 1} spots, shown as dots.</p>
          )}
          <DropsList drops={kit.drops(item.facts.npc)} go={go} />
        </>
      );
    case "fieldBoss":
      return (
        <>
          {item.facts.title && <CardRow label="Title">{item.facts.title}</CardRow>}
          <LevelRow level={item.level} />
          <PetRow pet={item.facts.pet} />
          <p>Its respawn time is on the game's own map list.</p>
          <DropsList drops={kit.drops(item.facts.npc)} go={go} />
        </>
      );
    case "elite":
      return (
        <>
          <LevelRow level={item.level} />
          <PetRow pet={item.facts.pet} />
          <DropsList drops={kit.drops(item.facts.npc)} go={go} />
        </>
      );
    case "dungeon": {
      // A dungeon without gate facts falls back to an empty object; all three modes are then
      // undefined and each GateRows renders nothing.
      const { explore, conquest, hard } = item.facts.gate ?? {};
      return (
        <>
          <GateRows label="Exploration" gate={explore} />
          <GateRows label="Conquest" gate={conquest} />
          <GateRows label="Conquest · Hard" gate={hard} />
        </>
      );
    }
    case "cube":
      return <p>Possible spot: a cube appears at random among the spots.</p>;
    case "trace":
      return (
        item.facts.height && (
          <CardRow label="Where">{HEIGHT_WORDS[item.facts.height]} (likely)</CardRow>
        )
      );
    case "gather": {
      // Counts the nodes of this material through kit, not the single marker the card is about.
      const nodes = kit.materialCount(item.facts.material);
      return <CardRow label={`In ${kit.zone.name}`}>{counted(nodes, "node")}</CardRow>;
    }
    case "pets": {
      // Unlike the boss's spots, points is the full count, so nothing is added: one point is the
      // pin itself, and three read "3, shown as dots".
      const { pet, points } = item.facts;
      return (
        <>
          <CardRow label="Pet">{pet.name}</CardRow>
          <CardRow label="Genus">{pet.category}</CardRow>
          <CardRow label="Spawn points">
            {points.length === 1 ? "1, under the pin" : `${points.length}, shown as dots`}
          </CardRow>
        </>
      );
    }
    case "quest":
      return (
        <>
          <CardRow label="Kind">
            {item.facts.type === "hero" ? "Hero quest" : "District quest"}
          </CardRow>
          <LevelRow level={item.level} />
        </>
      );
    default:
      return null;
  }
}

/**
 * Keyed by the whole TraceHeight type, so a height added there fails the type check until it has
 * words here.
 */
const HEIGHT_WORDS: Readonly<Record<TraceHeight, string>> = {
  ground: "On the ground",
  air: "In the air",
  water: "In the water",
};

/**
 * Compared with undefined rather than tested for truth, so a level of 0 would still be printed.
 */
function LevelRow({ level }: { readonly level?: number }) {
  return level === undefined ? null : <CardRow label="Level">{level}</CardRow>;
}

function PetRow({ pet }: { readonly pet?: PetFact }) {
  return (
    pet && (
      <CardRow label="Its pet">
        {pet.name} · {pet.category}
      </CardRow>
    )
  );
}

/** What one mode of a dungeon asks for; nothing where it lacks the mode. */
function GateRows({ label, gate }: { readonly label: string; readonly gate?: MapGate }) {
  // Further down, weeklyTries is compared with null for the same kind of reason: 0 tries would be
  // shown, and only null leaves the row out.
  if (!gate) return null;
  return (
    <>
      <h4>{label}</h4>
      <CardRow label="From level">{gate.minLevel}</CardRow>
      <CardRow label="Item level">{numberText(gate.itemLevel)}</CardRow>
      <CardRow label="Players">{gate.players}</CardRow>
      {gate.weeklyTries !== null && <CardRow label="Tries a week">{gate.weeklyTries}</CardRow>}
      {gate.from && <p>Item level from {gate.from}.</p>}
    </>
  );
}

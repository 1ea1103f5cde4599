/*
 * Fills the demo's official site with characters, once, while the module loads. Each source gives
 * sketches that hold only what is settled about somebody, and personOf draws the rest from a
 * chance keyed by server and name. populate gathers the results under an id hashed from that same
 * pair, and refOf leads from a name back to the reference of a character.
 */
import { createHash } from "node:crypto";
import {
  className,
  classNamed,
  PLAYABLE_CLASSES,
  type PlayableClass,
} from "../../../../shared/catalog/classes";
import type { CharacterRef } from "../../../../shared/lookup/types";
import { EVERYONE, LEVEL, SERVER, type StoryPlayer } from "../../../recording/players";
import { crowd } from "../../crowd";
import { chanceOf, pick } from "../chance";
import { HARD_CASES, type HardCase } from "./hard-cases";
import { playerName } from "./names";
import { SERVERS, type Server, serverOf } from "./servers";

/** A character of the official site. All that it wears, knows and has opened follows from this. */
export interface Person {
  /**
   * A SHA-256 in base64, so it can hold "/", "+" and "=", which need escaping in an address.
   */
  readonly id: string;
  readonly name: string;
  readonly server: Server;
  readonly playable: PlayableClass;
  readonly gender: 1 | 2;
  readonly level: number;
  readonly itemLevel: number;
  readonly combatPower: number;
  readonly maxHp: number;
  readonly legion: string | null;
  readonly hardCase: HardCase | null;
}

interface Sketch extends Partial<Omit<Person, "id" | "server" | "playable">> {
  readonly name: string;
  readonly server: number;
  /** A class's display name. */
  readonly playable?: string | null;
}

/** The player's own characters beside the one that the demo's evening is about. */
const OWN: readonly Sketch[] = [
  { name: "Maerwyn", server: SERVER, playable: "Cleric", level: LEVEL },
  { name: "Odrin", server: SERVER, playable: "Templar", level: 42 },
  { name: "Fenlowe", server: SERVER, playable: "Ranger", level: 34 },
  { name: "Caldis", server: 2301, playable: "Assassin", level: 44 },
  { name: "Brannagh", server: 2302, playable: "Gladiator", level: 28 },
  { name: "Iselle", server: 2302, playable: "Spiritmaster", level: 19 },
  // The number of its server doesn't say where that is.
  { name: "Tavisk", server: 1001, playable: "Chanter", level: 41 },
];

const NAMESAKE: Sketch = { name: "Mirelle", server: 2301, playable: "Assassin", level: 12 };

/**
 * Has to stand above PEOPLE, like the sketches: populate runs while the module loads and reads
 * them. The first legion is the one that met gives to everybody on the meter.
 */
const LEGIONS = [
  "Nightfeather",
  "Last Call",
  "The Seventh Bell",
  "Salt and Silver",
  "Out of Mana",
  "Hearthkeepers",
  "Quiet Storm",
  "Wardens of Nothing",
  "Tuesday Raiders",
  "Ashen Choir",
];

/** Everybody by id, the people whom the meter shows first. */
export const PEOPLE: ReadonlyMap<string, Person> = populate();

/** The first character of that name, or the one on a server. */
export function refOf(name: string, serverId?: number): CharacterRef {
  // A Map keeps the order of insertion, so without a server the earlier source in populate wins:
  // the meter's people before strangers of the same name.
  for (const { id, name: own, server } of PEOPLE.values()) {
    if (own !== name || (serverId !== undefined && serverId !== server.id)) continue;
    return { region: server.region, serverId: server.id, characterId: id };
  }
  throw new Error(`Nobody is called ${name}`);
}

function populate(): Map<string, Person> {
  const people = new Map<string, Person>();
  // The order decides who keeps a name. Random strangers come last, so they can't displace anybody
  // who was written down by hand.
  for (const sketch of [
    ...[...EVERYONE, ...crowd(40)].map(met),
    ...OWN,
    NAMESAKE,
    ...Object.entries(HARD_CASES).map(hardCase),
    ...SERVERS.flatMap(strangers),
  ]) {
    const person = personOf(sketch);
    // The first of a name on a server has it.
    if (!people.has(person.id)) people.set(person.id, person);
  }
  return people;
}

/** As the meter shows him. */
function met({ name, gender, classId, itemLevel, combatPower, maxHp }: StoryPlayer): Sketch {
  const known = { gender, itemLevel, combatPower, maxHp, level: LEVEL, legion: LEGIONS[0] };
  return { name, server: SERVER, playable: className(classId), ...known };
}

function hardCase([hardCase, name]: [string, string]): Sketch {
  const sketch = { name, server: 1302, hardCase: hardCase as HardCase };
  switch (sketch.hardCase) {
    case "newcomer":
      return { ...sketch, level: 1, itemLevel: 0, combatPower: 0, maxHp: 310, legion: null };
    case "everything": {
      const legion = "The Most Honourable Company of Lamplighters";
      const known = { level: LEVEL, itemLevel: 104_730, combatPower: 987_654, legion };
      // The class that also wears a shield.
      return { ...sketch, ...known, playable: "Templar" };
    }
    default:
      return { ...sketch, level: LEVEL };
  }
}

function strangers({ id, name, region }: Server): Sketch[] {
  const chance = chanceOf(name);
  // Sizes before populate drops the names that a server already has, so fewer may be left.
  const size = region === "eu" ? 160 : 40;
  return Array.from({ length: size }, () => ({ name: playerName(chance), server: id }));
}

function personOf({ server, playable, ...known }: Sketch): Person {
  const chance = chanceOf(`${server}:${known.name}`);
  // Without a settled level, six in ten are at LEVEL and the others anywhere from 2 to LEVEL - 1.
  const level = known.level ?? (chance() < 0.6 ? LEVEL : 2 + Math.floor(chance() * (LEVEL - 2)));
  // Squared, so that strength comes late: at half of LEVEL growth is 0.175 to 0.25, which makes a
  // combat power of 73,500 to 105,000.
  const growth = (level / LEVEL) ** 2 * (0.7 + chance() * 0.3);
  // What the sketch knows is spread last and replaces what was drawn. A null counts as known,
  // which is how the newcomer stays without a legion.
  return {
    id: createHash("sha256").update(`${server}:${known.name}`).digest("base64"),
    server: serverOf(server),
    playable: classNamed(playable) ?? pick(PLAYABLE_CLASSES, chance),
    gender: chance() < 0.5 ? 1 : 2,
    level,
    itemLevel: Math.round(3_500 * growth),
    combatPower: Math.round(420_000 * growth),
    maxHp: Math.round(260_000 * growth),
    legion: chance() < 0.75 ? pick(LEGIONS, chance) : null,
    hardCase: null,
    ...known,
  };
}

/** What one message says. An entity is the id of a being in the current zone. */
export type MeterEvent =
  | TickEvent
  | CastEvent
  | CastEndEvent
  | HitEvent
  | DotEvent
  | KillEvent
  | ReviveEvent
  | CombatEvent
  | SpawnEvent
  | SeenEvent
  | PlayerEvent
  | SelfEvent
  | StatsEvent
  | PowerEvent
  | GearEvent
  | PartyEvent
  | TransferEvent
  | MapEvent
  | InstanceEvent
  | ClearedEvent;

export interface TickEvent {
  kind: "tick";
  /** The server's clock in epoch milliseconds. */
  serverMs: number;
}

export interface CastEvent {
  kind: "cast";
  actor: number;
  skill: number;
  seq: number;
  target: number;
  x: number;
  y: number;
  z: number;
}

export interface CastEndEvent {
  kind: "cast-end";
  actor: number;
  skill: number;
  seq: number;
}

export interface HitEvent {
  kind: "hit";
  target: number;
  flags: number;
  attacker: number;
  skill: number;
  seq: number;
  critical: boolean;
  direction: "back" | "front" | null;
  perfect: boolean;
  block: boolean;
  effect: number;
  /** The last two digits of `effect`. */
  effectType: number;
  /** Neither plain nor dealt to oneself. */
  isDamage: boolean;
  /** No flags and no strikes: a hit that says nothing of its kind. */
  plain: boolean;
  rate: number;
  damage: number;
  strikes: readonly number[];
  multiHit: boolean;
  /** The record has the three bytes that tell direction, perfect and block. */
  directional: boolean;
  tail: Uint8Array;
}

/** One tick of damage over time. */
export interface DotEvent {
  kind: "dot";
  target: number;
  attacker: number;
  instance: number;
  effect: number;
  /** The last two digits of `effect`; the digits before them are `skill`. */
  effectType: number;
  damage: number;
  skill: number;
}

export interface KillEvent {
  kind: "kill";
  target: number;
  skill: number;
  killer: number;
  killerServer: number;
  /** May be empty. */
  killerName: string;
}

export interface ReviveEvent {
  kind: "revive";
  entity: number;
}

export interface CombatEvent {
  kind: "combat";
  entity: number;
  inCombat: boolean;
  /** When the entity's kill timer runs out, in the server's epoch milliseconds. */
  deadline: number | null;
}

export interface SpawnEvent {
  kind: "spawn";
  entity: number;
  /** The NPC template: the key of the NPC name table. */
  template: number;
  x: number;
  y: number;
  z: number;
  hp: number;
  maxHp: number;
  /** Whom a summon belongs to. */
  owner: number | null;
}

/** An aura or trap that carries its owner's name and level. */
export interface SeenEvent {
  kind: "seen";
  entity: number;
  name: string;
  model: number;
  level: number | null;
}

export interface PlayerEvent {
  kind: "player";
  entity: number;
  name: string;
  classId: number;
  hp: number;
  maxHp: number;
  gender: 1 | 2 | null;
  level: number | null;
  itemLevel: number | null;
  combatPower: number | null;
  server: number | null;
}

/** The user's own character. */
export interface SelfEvent {
  kind: "self";
  entity: number;
  name: string;
  server: number;
  classId: number;
  level: number;
  itemLevel: number;
  exp: number;
}

export interface StatsEvent {
  kind: "stats";
  entity: number;
  group: number;
  entries: StatEntry[];
}

export interface StatEntry {
  id: number;
  value: number;
}

/** The user's own combat power. */
export interface PowerEvent {
  kind: "power";
  combatPower: number;
  target: number;
}

export interface GearEvent {
  kind: "gear";
  entity: number;
  itemLevel: number;
}

export interface PartyRoster {
  group: number;
  dungeon: number;
  /** Sorted by slot. */
  members: PartyMember[];
}

export interface PartyEvent extends PartyRoster {
  kind: "party";
}

export interface PartyMember {
  /** 1 to 16. */
  slot: number;
  characterId: number;
  server: number;
  name: string;
  classId: number;
  level: number;
  itemLevel: number;
  combatPower: number;
  status: number;
}

/** The game is about to leave this connection for another server. */
export interface TransferEvent {
  kind: "transfer";
  server: number;
  ip: string;
  port: number;
}

export interface MapEvent {
  kind: "map";
  mapId: number;
}

export interface InstanceEvent {
  kind: "instance";
  mapId: number;
  /** 1 to 3. */
  state: number;
  at: number;
  until: number;
}

export interface ClearedEvent {
  kind: "cleared";
  mapId: number;
}

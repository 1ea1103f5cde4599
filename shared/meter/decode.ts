import type {
  CastEndEvent,
  CastEvent,
  DotEvent,
  HitEvent,
  MeterEvent,
  PartyMember,
  StatEntry,
} from "./events";
import { isIpv4 } from "./ipv4";
import { type Frame, Reader, varint } from "./wire";

/** Opcodes of the messages that the meter reads. */
export const OP = {
  tick: 0x3600,
  transfer: 0x3616,
  self: 0x3633,
  spawn: 0x3641,
  player: 0x3645,
  power: 0x3656,
  cast: 0x3802,
  hit: 0x3804,
  dot: 0x3805,
  castEnd: 0x3806,
  map: 0x4002,
  gear: 0x561c,
  instance: 0x6100,
  cleared: 0x6101,
  stats: 0x8d00,
  kill: 0x8d04,
  combat: 0x8d21,
  revive: 0x8d26,
  party: 0x9702,
} as const;

// Beyond these it is another record's bytes that were read.
const MAX_LEVEL = 99;
const MAX_CLASS_ID = 200;
const ITEM_LEVEL_MAX = 5000;
const COMBAT_POWER_MAX = 1e7;
const MAX_PLAYER_HP = 1e7;
const MAX_SPAWN_HP = 1e9;

/** One for all frames, which come by the thousand. */
const read = new Reader(new Uint8Array(0));

const NO_BYTES = new Uint8Array(0);
const NO_STRIKES: readonly number[] = [];

// Nearly all messages of a fight are of these kinds, so each kind has one event that is filled anew.
const castEvent: CastEvent = {
  kind: "cast",
  actor: 0,
  skill: 0,
  seq: 0,
  target: 0,
  x: 0,
  y: 0,
  z: 0,
};
const castEndEvent: CastEndEvent = { kind: "cast-end", actor: 0, skill: 0, seq: 0 };
const hitEvent: HitEvent = {
  kind: "hit",
  target: 0,
  flags: 0,
  attacker: 0,
  skill: 0,
  seq: 0,
  critical: false,
  direction: null,
  perfect: false,
  block: false,
  effect: 0,
  effectType: 0,
  isDamage: false,
  plain: false,
  rate: 0,
  damage: 0,
  strikes: NO_STRIKES,
  multiHit: false,
  directional: false,
  tail: NO_BYTES,
};
const dotEvent: DotEvent = {
  kind: "dot",
  target: 0,
  attacker: 0,
  instance: 0,
  effect: 0,
  effectType: 0,
  damage: 0,
  skill: 0,
};

/**
 * What a frame says, or null: many messages don't concern the meter, and a damaged one is as good as
 * none. Reads past a body's end give zeros, so each message checks that its fields make sense.
 *
 * Whoever gets an event reads it at once: the next one of its kind may be the same object.
 */
export function decode(frame: Frame): MeterEvent | null {
  const { length } = frame;
  read.open(frame);
  switch (frame.op) {
    case OP.tick:
      return length < 8 ? null : { kind: "tick", serverMs: read.u64() };
    case OP.cast:
      return length < 28 ? null : cast(read);
    case OP.castEnd:
      return length < 7 ? null : castEnd(read);
    case OP.hit:
      return length < 20 ? null : hit(read);
    case OP.dot:
      return length < 14 ? null : dot(read);
    case OP.stats:
      return length < 4 ? null : stats(read);
    case OP.spawn:
      return length < 40 ? null : spawn(read);
    case OP.player:
      return length < 30 ? null : player(read);
    case OP.kill:
      return length < 12 ? null : kill(read);
    case OP.combat:
      return length < 3 ? null : combat(read);
    case OP.revive:
      return length === 0 ? null : revive(read);
    case OP.self:
      return self(read);
    case OP.power:
      return length < 16 ? null : power(read);
    case OP.gear:
      return length < 5 ? null : gear(read);
    case OP.party:
      return length < 10 ? null : party(read);
    case OP.transfer:
      return length < 12 ? null : transfer(read);
    case OP.map:
      return length < 4 ? null : { kind: "map", mapId: read.u32() };
    case OP.instance:
      return length !== 21 ? null : instance(read);
    case OP.cleared:
      return length !== 7 ? null : cleared(read);
    default:
      return null;
  }
}

function cast(read: Reader): MeterEvent {
  castEvent.actor = read.varint();
  read.skip(1);
  castEvent.skill = read.u32();
  castEvent.seq = read.u8();
  read.skip(1);
  castEvent.target = read.varint();
  castEvent.x = read.f32();
  castEvent.y = read.f32();
  castEvent.z = read.f32();
  return castEvent;
}

function castEnd(read: Reader): MeterEvent {
  castEndEvent.actor = read.varint();
  castEndEvent.skill = read.u32();
  castEndEvent.seq = read.u8();
  return castEndEvent;
}

function hit(read: Reader): MeterEvent {
  const CRITICAL = 3;
  const DIRECTIONAL = 2;
  const MULTI_HIT = 32;
  const target = read.varint();
  const flags = read.u16();
  const attacker = read.varint();
  hitEvent.target = target;
  hitEvent.flags = flags;
  hitEvent.attacker = attacker;
  hitEvent.skill = read.u32();
  hitEvent.seq = read.u8();
  hitEvent.critical = read.u8() === CRITICAL;
  const directional = (flags & DIRECTIONAL) !== 0;
  let detail = 0;
  let side = 0;
  if (directional) {
    detail = read.u8();
    read.skip(1);
    side = read.u8();
  }
  hitEvent.directional = directional;
  hitEvent.direction = side === 1 ? "back" : side === 2 ? "front" : null;
  hitEvent.perfect = (detail & 4) !== 0;
  hitEvent.block = (detail & 2) !== 0;
  const effect = read.u32();
  hitEvent.effect = effect;
  hitEvent.effectType = effect % 100;
  read.skip(4);
  hitEvent.rate = read.varint();
  hitEvent.damage = read.varint();
  const count = read.u8();
  hitEvent.strikes = count === 0 ? NO_STRIKES : strikes(read, count);
  const plain = flags === 0 && count === 0;
  hitEvent.plain = plain;
  hitEvent.isDamage = !plain && target !== attacker;
  hitEvent.multiHit = (flags & MULTI_HIT) !== 0;
  hitEvent.tail = read.rest;
  return hitEvent;
}

function strikes(read: Reader, count: number): number[] {
  // An array that grows makes room for many more than a hit has.
  const strikes = Array<number>(Math.max(0, Math.min(count, read.left)));
  for (let i = 0; i < strikes.length; i++) strikes[i] = read.u8();
  return strikes;
}

function dot(read: Reader): MeterEvent | null {
  dotEvent.target = read.varint();
  read.skip(1);
  dotEvent.attacker = read.varint();
  dotEvent.instance = read.varint();
  const effect = read.u32();
  dotEvent.effect = effect;
  dotEvent.effectType = effect % 100;
  dotEvent.damage = read.varint();
  const skill = read.u32();
  dotEvent.skill = skill;
  return Math.floor(effect / 100) === skill ? dotEvent : null;
}

function kill(read: Reader): MeterEvent {
  return {
    kind: "kill",
    target: read.varint(),
    skill: read.u32(),
    killer: read.varint(),
    killerServer: read.u16(),
    killerName: read.text(),
  };
}

function revive(read: Reader): MeterEvent | null {
  const entity = read.varint();
  return read.left === 0 ? { kind: "revive", entity } : null;
}

function combat(read: Reader): MeterEvent | null {
  const entity = read.varint();
  const timed = read.varint();
  const state = read.varint();
  if (timed > 1 || state > 1) return null;
  const deadline = timed === 1 ? read.u64() : null;
  return read.left === 0 ? { kind: "combat", entity, inCombat: state === 1, deadline } : null;
}

function spawn(read: Reader): MeterEvent | null {
  const SEEN = 256;
  const SUMMON_TYPE = 31;
  const SUMMON_SUBTYPE = 16;
  const entity = read.varint();
  const afterEntity = read.at;
  const type = read.u8();
  const subtype = read.u16();
  if (subtype === SEEN) return seen(entity, read);

  const template = read.u32();
  read.skip(2);
  const [x, y, z] = [read.f32(), read.f32(), read.f32()];
  read.skip(7);
  const hp = read.varint();
  const maxHp = read.varint();
  if (maxHp === 0 || hp > maxHp || maxHp > MAX_SPAWN_HP) return null;
  const isSummon = type === SUMMON_TYPE && subtype === SUMMON_SUBTYPE;
  const owner = isSummon ? summonOwner(read.rest, afterEntity - read.at) : null;
  return { kind: "spawn", entity, template, x, y, z, hp, maxHp, owner };
}

/** The owner follows a run of eight FF bytes; in a record without one it has a fixed place. */
function summonOwner(rest: Uint8Array, afterEntity: number): number | null {
  const RUN = 8;
  const OWNER_AFTER_RUN = 16;
  const OWNER_AT = 109;
  let run = 0;
  for (let at = 0; at + OWNER_AFTER_RUN - RUN + 1 < rest.length; at++) {
    run = rest[at] === 0xff ? run + 1 : 0;
    if (run === RUN) return varint(rest, at + 1 - RUN + OWNER_AFTER_RUN).value;
  }
  const at = afterEntity + OWNER_AT;
  return at + 3 <= rest.length ? varint(rest, at).value : null;
}

/** An aura or a trap: it says the name of its owner and, at the end, his level. */
function seen(entity: number, read: Reader): MeterEvent | null {
  const LONGEST_NAME = 24;
  const name = read.text();
  const model = read.u32();
  if (name === "" || name.length > LONGEST_NAME) return null;
  const { rest } = read;
  const level = rest.length >= 5 && rest.at(-1) === 0 ? new Reader(rest.subarray(-5)).u32() : 0;
  return { kind: "seen", entity, name, model, level: isLevel(level) ? level : null };
}

function player(read: Reader): MeterEvent | null {
  const MOVING = 8;
  const entity = read.varint();
  read.skip(5);
  const name = read.text();
  if (read.left < 29) return null;
  const classId = read.u32();
  read.skip(1);
  const gender = read.u8();
  const moving = (read.u8() & MOVING) !== 0;
  read.skip(19);
  if (moving) {
    if (read.left < 15) return null;
    read.skip(12);
  }
  const alive = read.u8();
  const hp = read.varint();
  const maxHp = read.varint();
  const sane =
    maxHp < MAX_PLAYER_HP && hp <= maxHp && (alive === 1 ? hp > 0 : alive === 0 && hp === 0);
  if (name === "" || !isClassId(classId) || maxHp === 0 || !sane) return null;
  return {
    kind: "player",
    entity,
    name,
    classId,
    hp,
    maxHp,
    gender: gender === 1 || gender === 2 ? gender : null,
    // The rest of the record has no reading that holds; party and gear messages say these.
    level: null,
    itemLevel: null,
    combatPower: null,
    server: null,
  };
}

function self(read: Reader): MeterEvent | null {
  const entity = read.varint();
  read.skip(5);
  const name = read.text();
  if (read.left < 31) return null;
  const server = read.u16();
  const classId = read.u32();
  read.skip(1);
  const level = read.u32();
  const itemLevel = read.u32();
  read.skip(4);
  const levelAgain = read.u32();
  const exp = read.u64();
  const sane = level === levelAgain && isLevel(level) && itemLevel <= ITEM_LEVEL_MAX;
  if (name === "" || !isClassId(classId) || !sane) return null;
  return { kind: "self", entity, name, server, classId, level, itemLevel, exp };
}

function stats(read: Reader): MeterEvent {
  const WIDE_GROUP = 2;
  const entity = read.varint();
  const group = read.u8();
  const count = read.u8();
  const entries = Array<StatEntry>(count);
  let whole = 0;
  for (; whole < count && read.left > 0; whole++) {
    const id = read.u8();
    if (group === WIDE_GROUP) {
      entries[whole] = { id, value: read.u64() };
    } else {
      entries[whole] = { id, value: read.varint() };
      read.skip(1);
    }
  }
  if (whole < count) entries.length = whole;
  return { kind: "stats", entity, group, entries };
}

function power(read: Reader): MeterEvent | null {
  const combatPower = read.u64();
  const target = read.u64();
  if (combatPower > COMBAT_POWER_MAX || target > COMBAT_POWER_MAX) return null;
  return { kind: "power", combatPower, target };
}

function gear(read: Reader): MeterEvent | null {
  const entity = read.varint();
  if (read.left < 4) return null;
  const itemLevel = read.u32();
  if (itemLevel === 0 || itemLevel > ITEM_LEVEL_MAX) return null;
  return { kind: "gear", entity, itemLevel };
}

function party(read: Reader): MeterEvent | null {
  const group = read.u32();
  read.text();
  read.skip(1);
  if (read.left < 4) return null;
  const dungeon = read.u32();
  return { kind: "party", group, dungeon, members: roster(read.rest) };
}

/** Stray bytes may lie between the slots, so each place is tried. */
function roster(rest: Uint8Array): PartyMember[] {
  const members: PartyMember[] = [];
  for (let at = 0; at < rest.length; ) {
    const found = slotAt(rest, at);
    if (found) members.push(found.member);
    at = found?.end ?? at + 1;
  }
  return members.sort((a, b) => a.slot - b.slot);
}

function slotAt(rest: Uint8Array, at: number): { member: PartyMember; end: number } | null {
  const FLAGS_ALWAYS = 12;
  const FLAGS_SEEN = 30;
  const INSIDE = 16;
  const SLOT_MAX = 16;
  const NAME_BYTES_MAX = 48;
  const TAG = 4;
  const flags = rest[at] ?? 0;
  if ((flags & FLAGS_ALWAYS) !== FLAGS_ALWAYS || (flags & ~FLAGS_SEEN) !== 0) return null;

  const read = new Reader(rest, at + 1);
  const slot = read.u8();
  if (slot < 1 || slot > SLOT_MAX) return null;
  const characterId = read.u32();
  if (read.u16() !== 0) return null;
  const server = read.u16();
  if (!isServer(server)) return null;
  const nameBytes = varint(rest, read.at).value;
  if (nameBytes < 1 || nameBytes > NAME_BYTES_MAX) return null;
  const name = read.text();
  const inside = (flags & INSIDE) !== 0;
  if (read.left < (inside ? 37 : 29)) return null;
  const classId = read.u32();
  const level = read.u32();
  const itemLevel = read.u32();
  // Some records have one byte more before the server is said again.
  const before = read.at;
  if (read.u16() !== server) {
    read.at = before + 1;
    if (read.u16() !== server) return null;
  }
  if (!isServer(read.u16()) || read.u8() !== TAG) return null;
  const combatPower = read.u32();
  read.skip(inside ? 14 : 6);
  const status = read.u8();
  const sane = isClassId(classId) && isLevel(level) && itemLevel <= ITEM_LEVEL_MAX;
  if (read.left < 0 || characterId === 0 || name === "" || !sane) return null;
  return {
    member: { slot, characterId, server, name, classId, level, itemLevel, combatPower, status },
    end: read.at,
  };
}

function transfer(read: Reader): MeterEvent | null {
  const server = read.u16();
  const ip = read.text();
  if (read.left < 2) return null;
  const port = read.u16();
  return isIpv4(ip) && port !== 0 ? { kind: "transfer", server, ip, port } : null;
}

function instance(read: Reader): MeterEvent | null {
  const mapId = read.u32();
  const state = read.u8();
  if (state < 1 || state > 3) return null;
  return { kind: "instance", mapId, state, at: read.u64(), until: read.u64() };
}

function cleared(read: Reader): MeterEvent | null {
  if (read.u8() !== 0) return null;
  const mapId = read.u32();
  return read.u8() === 1 && read.u8() === 0 ? { kind: "cleared", mapId } : null;
}

function isLevel(value: number): boolean {
  return value >= 1 && value <= MAX_LEVEL;
}

function isClassId(value: number): boolean {
  return value >= 1 && value <= MAX_CLASS_ID;
}

function isServer(value: number): boolean {
  return value >= 1000 && value <= 9999;
}

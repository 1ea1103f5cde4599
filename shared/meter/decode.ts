import type { Frame, MeterEvent, PartyMember, StatEntry } from "./events";
import { isIpv4 } from "./ipv4";
import { Reader, varint } from "./wire";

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

const MAX_LEVEL = 99;
const MAX_CLASS_ID = 200;
const ITEM_LEVEL_MAX = 5000;
const COMBAT_POWER_MAX = 1e7;
const MAX_PLAYER_HP = 1e7;
const MAX_SPAWN_HP = 1e9;

/**
 * What a frame says, or null: many messages don't concern the meter, and a damaged one is as good as
 * none. Reads past a body's end give zeros, so each message checks that its fields make sense.
 */
export function decode({ op, body }: Frame): MeterEvent | null {
  switch (op) {
    case OP.tick:
      return body.length < 8 ? null : { kind: "tick", serverMs: new Reader(body).u64() };
    case OP.cast:
      return body.length < 28 ? null : cast(new Reader(body));
    case OP.castEnd:
      return body.length < 7 ? null : castEnd(new Reader(body));
    case OP.hit:
      return body.length < 20 ? null : hit(new Reader(body));
    case OP.dot:
      return body.length < 14 ? null : dot(new Reader(body));
    case OP.stats:
      return body.length < 4 ? null : stats(new Reader(body));
    case OP.spawn:
      return body.length < 40 ? null : spawn(new Reader(body));
    case OP.player:
      return body.length < 30 ? null : player(new Reader(body));
    case OP.kill:
      return body.length < 12 ? null : kill(new Reader(body));
    case OP.combat:
      return body.length < 3 ? null : combat(new Reader(body));
    case OP.revive:
      return body.length === 0 ? null : revive(new Reader(body));
    case OP.self:
      return self(new Reader(body));
    case OP.power:
      return body.length < 16 ? null : power(new Reader(body));
    case OP.gear:
      return body.length < 5 ? null : gear(new Reader(body));
    case OP.party:
      return body.length < 10 ? null : party(new Reader(body));
    case OP.transfer:
      return body.length < 12 ? null : transfer(new Reader(body));
    case OP.map:
      return body.length < 4 ? null : { kind: "map", mapId: new Reader(body).u32() };
    case OP.instance:
      return body.length !== 21 ? null : instance(new Reader(body));
    case OP.cleared:
      return body.length !== 7 ? null : cleared(new Reader(body));
    default:
      return null;
  }
}

function cast(read: Reader): MeterEvent {
  const actor = read.varint();
  read.skip(1);
  const skill = read.u32();
  const seq = read.u8();
  read.skip(1);
  const target = read.varint();
  return { kind: "cast", actor, skill, seq, target, x: read.f32(), y: read.f32(), z: read.f32() };
}

function castEnd(read: Reader): MeterEvent {
  return { kind: "cast-end", actor: read.varint(), skill: read.u32(), seq: read.u8() };
}

function hit(read: Reader): MeterEvent {
  const CRITICAL = 3;
  const DIRECTIONAL = 2;
  const MULTI_HIT = 32;
  const target = read.varint();
  const flags = read.u16();
  const attacker = read.varint();
  const skill = read.u32();
  const seq = read.u8();
  const critical = read.u8() === CRITICAL;
  const directional = (flags & DIRECTIONAL) !== 0;
  let detail = 0;
  let side = 0;
  if (directional) {
    detail = read.u8();
    read.skip(1);
    side = read.u8();
  }
  const effect = read.u32();
  read.skip(4);
  const rate = read.varint();
  const damage = read.varint();
  const count = read.u8();
  const strikes: number[] = [];
  while (strikes.length < count && read.left > 0) strikes.push(read.u8());
  const plain = flags === 0 && count === 0;
  return {
    kind: "hit",
    target,
    flags,
    attacker,
    skill,
    seq,
    critical,
    direction: side === 1 ? "back" : side === 2 ? "front" : null,
    perfect: (detail & 4) !== 0,
    block: (detail & 2) !== 0,
    effect,
    effectType: effect % 100,
    isDamage: !plain && target !== attacker,
    plain,
    rate,
    damage,
    strikes,
    multiHit: (flags & MULTI_HIT) !== 0,
    directional,
    tail: read.bytes.subarray(read.at),
  };
}

function dot(read: Reader): MeterEvent | null {
  const target = read.varint();
  read.skip(1);
  const attacker = read.varint();
  const instance = read.varint();
  const effect = read.u32();
  const damage = read.varint();
  const skill = read.u32();
  if (Math.floor(effect / 100) !== skill) return null;
  return {
    kind: "dot",
    target,
    attacker,
    instance,
    effect,
    effectType: effect % 100,
    damage,
    skill,
  };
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
  const owner = isSummon ? summonOwner(read.bytes, read.at, afterEntity) : null;
  return { kind: "spawn", entity, template, x, y, z, hp, maxHp, owner };
}

/** The owner follows a run of eight FF bytes; in a record without one it has a fixed place. */
function summonOwner(body: Uint8Array, from: number, afterEntity: number): number | null {
  const RUN = 8;
  const OWNER_AFTER_RUN = 16;
  const OWNER_AT = 109;
  let run = 0;
  for (let at = from; at + OWNER_AFTER_RUN - RUN + 1 < body.length; at++) {
    run = body[at] === 0xff ? run + 1 : 0;
    if (run === RUN) return varint(body, at + 1 - RUN + OWNER_AFTER_RUN).value;
  }
  const at = afterEntity + OWNER_AT;
  return at + 3 <= body.length ? varint(body, at).value : null;
}

/** An aura or a trap: it says the name of its owner and, at the end, his level. */
function seen(entity: number, read: Reader): MeterEvent | null {
  const LONGEST_NAME = 24;
  const name = read.text();
  const model = read.u32();
  if (name === "" || name.length > LONGEST_NAME) return null;
  let level = 0;
  if (read.left >= 5 && read.bytes[read.bytes.length - 1] === 0) {
    read.at = read.bytes.length - 5;
    level = read.u32();
  }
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
  const entries: StatEntry[] = [];
  while (entries.length < count && read.left > 0) {
    const id = read.u8();
    if (group === WIDE_GROUP) {
      entries.push({ id, value: read.u64() });
    } else {
      entries.push({ id, value: read.varint() });
      read.skip(1);
    }
  }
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
  return { kind: "party", group, dungeon, members: roster(read.bytes, read.at) };
}

/** Stray bytes may lie between the slots, so each place is tried. */
function roster(body: Uint8Array, from: number): PartyMember[] {
  const members: PartyMember[] = [];
  for (let at = from; at < body.length; ) {
    const found = slotAt(body, at);
    if (found) members.push(found.member);
    at = found?.end ?? at + 1;
  }
  return members.sort((a, b) => a.slot - b.slot);
}

function slotAt(body: Uint8Array, at: number): { member: PartyMember; end: number } | null {
  const FLAGS_ALWAYS = 12;
  const FLAGS_SEEN = 30;
  const INSIDE = 16;
  const SLOT_MAX = 16;
  const NAME_BYTES_MAX = 48;
  const TAG = 4;
  const flags = body[at] ?? 0;
  if ((flags & FLAGS_ALWAYS) !== FLAGS_ALWAYS || (flags & ~FLAGS_SEEN) !== 0) return null;

  const read = new Reader(body);
  read.at = at + 1;
  const slot = read.u8();
  if (slot < 1 || slot > SLOT_MAX) return null;
  const characterId = read.u32();
  if (read.u16() !== 0) return null;
  const server = read.u16();
  if (!isServer(server)) return null;
  const nameBytes = varint(body, read.at).value;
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

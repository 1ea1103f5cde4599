import { OP } from "../../shared/meter/decode";
import type {
  CombatEvent,
  DotEvent,
  InstanceEvent,
  KillEvent,
  PartyMember,
  PartyRoster,
  PlayerEvent,
  SelfEvent,
  SpawnEvent,
  StatEntry,
  TransferEvent,
} from "../../shared/meter/events";
import { ByteWriter } from "./byte-writer";

/** A message as the game's server would send it. Fields that the meter doesn't read are zeros. */
export interface Message {
  readonly op: number;
  readonly body: Uint8Array;
}

/** An opcode that the meter knows nothing of: most of the game's traffic is none of its business. */
const UNKNOWN = 0x3700;

export function frameBytes({ op, body }: Message): Uint8Array {
  return new ByteWriter()
    .varint(body.length + 6)
    .u16(op)
    .raw(body)
    .done();
}

export function tick(serverMs: number): Message {
  return { op: OP.tick, body: new ByteWriter().u64(serverMs).done() };
}

export function cast(actor: number, skill: number, target: number, seq = 0): Message {
  const body = new ByteWriter().varint(actor).u8(0).u32(skill).u8(seq).u8(0).varint(target);
  return { op: OP.cast, body: body.f32(120).f32(-48.5).f32(10).fill(5).padTo(28).done() };
}

export function castEnd(actor: number, skill: number, seq = 0): Message {
  return {
    op: OP.castEnd,
    body: new ByteWriter().varint(actor).u32(skill).u8(seq).padTo(7).done(),
  };
}

export interface HitWords {
  critical?: boolean;
  direction?: "back" | "front";
  perfect?: boolean;
  block?: boolean;
  multiHit?: boolean;
  strikes?: number[];
}

export function hit(
  attacker: number,
  target: number,
  skill: number,
  damage: number,
  words: HitWords = {},
): Message {
  const DIRECTIONAL = 2;
  const MULTI_HIT = 32;
  const sides = { back: 1, front: 2, none: 0 };
  const strikes = words.strikes ?? [];
  const body = new ByteWriter()
    .varint(target)
    .u16(DIRECTIONAL | (words.multiHit ? MULTI_HIT : 0))
    .varint(attacker)
    .u32(skill)
    .u8(0)
    .u8(words.critical ? 3 : 0)
    .u8((words.perfect ? 4 : 0) | (words.block ? 2 : 0))
    .u8(0)
    .u8(sides[words.direction ?? "none"])
    .u32(skill * 100 + 1)
    .u32(0)
    .varint(0)
    .varint(damage)
    .u8(strikes.length)
    .raw(strikes);
  return { op: OP.hit, body: body.done() };
}

/** A hit without flags and strikes, as the game sends along with others: it counts for nothing. */
export function plainHit(attacker: number, target: number, skill: number, damage: number): Message {
  const body = new ByteWriter().varint(target).u16(0).varint(attacker).u32(skill).u16(0);
  return { op: OP.hit, body: body.fill(9).varint(damage).u8(0).padTo(20).done() };
}

export function dot(event: Omit<DotEvent, "kind" | "effect">): Message {
  const body = new ByteWriter().varint(event.target).u8(0).varint(event.attacker);
  body.varint(event.instance).u32(event.skill * 100 + event.effectType);
  return { op: OP.dot, body: body.varint(event.damage).u32(event.skill).padTo(14).done() };
}

export function kill(event: Omit<KillEvent, "kind">): Message {
  const body = new ByteWriter().varint(event.target).u32(event.skill).varint(event.killer);
  return {
    op: OP.kill,
    body: body.u16(event.killerServer).text(event.killerName).padTo(12).done(),
  };
}

export function revive(entity: number): Message {
  return { op: OP.revive, body: new ByteWriter().varint(entity).done() };
}

export function combat({ entity, inCombat, deadline }: Omit<CombatEvent, "kind">): Message {
  const body = new ByteWriter()
    .varint(entity)
    .u8(deadline === null ? 0 : 1)
    .u8(inCombat ? 1 : 0);
  return { op: OP.combat, body: (deadline === null ? body : body.u64(deadline)).done() };
}

export function spawn(event: Omit<SpawnEvent, "kind">): Message {
  const SUMMON = [31, 16] as const;
  const OTHER = [1, 1] as const;
  const [type, subtype] = event.owner === null ? OTHER : SUMMON;
  const body = new ByteWriter().varint(event.entity).u8(type).u16(subtype).u32(event.template);
  body.fill(2).f32(event.x).f32(event.y).f32(event.z).fill(7).varint(event.hp).varint(event.maxHp);
  if (event.owner !== null) body.fill(8, 0xff).fill(8).varint(event.owner);
  return { op: OP.spawn, body: body.padTo(40).done() };
}

/** An aura or a trap, which carries its owner's name. */
export function seen(entity: number, name: string, model: number, level: number): Message {
  const body = new ByteWriter().varint(entity).u8(1).u16(256).text(name).u32(model);
  return { op: OP.spawn, body: body.padTo(35).u32(level).u8(0).done() };
}

export function player(
  event: Pick<PlayerEvent, "entity" | "name" | "classId" | "hp" | "maxHp" | "gender">,
): Message {
  const body = new ByteWriter().varint(event.entity).fill(5).text(event.name).u32(event.classId);
  body
    .u8(0)
    .u8(event.gender ?? 0)
    .u8(0)
    .fill(19)
    .u8(event.hp > 0 ? 1 : 0);
  return { op: OP.player, body: body.varint(event.hp).varint(event.maxHp).fill(24).done() };
}

export function self(event: Omit<SelfEvent, "kind">): Message {
  const body = new ByteWriter().varint(event.entity).fill(5).text(event.name).u16(event.server);
  body.u32(event.classId).u8(0).u32(event.level).u32(event.itemLevel).fill(4).u32(event.level);
  return { op: OP.self, body: body.u64(event.exp).done() };
}

export function stats(entity: number, group: number, entries: StatEntry[]): Message {
  const body = new ByteWriter().varint(entity).u8(group).u8(entries.length);
  for (const { id, value } of entries) {
    if (group === 2) body.u8(id).u64(value);
    else body.u8(id).varint(value).u8(0);
  }
  return { op: OP.stats, body: body.padTo(4).done() };
}

export function hp(entity: number, value: number): Message {
  return stats(entity, 2, [{ id: 0, value }]);
}

export function power(combatPower: number): Message {
  return { op: OP.power, body: new ByteWriter().u64(combatPower).u64(0).done() };
}

export function gear(entity: number, itemLevel: number): Message {
  return { op: OP.gear, body: new ByteWriter().varint(entity).u32(itemLevel).padTo(5).done() };
}

export function party({ group, dungeon, members }: PartyRoster): Message {
  const body = new ByteWriter().u32(group).text("").u8(0).u32(dungeon);
  for (const member of members) slot(body, member);
  return { op: OP.party, body: body.done() };
}

function slot(body: ByteWriter, member: PartyMember): void {
  body.u8(12).u8(member.slot).u32(member.characterId).u16(0).u16(member.server).text(member.name);
  body.u32(member.classId).u32(member.level).u32(member.itemLevel);
  // The byte before the server may be missing, but a last slot without it is too short to be read.
  body.u8(0).u16(member.server).u16(member.server).u8(4).u32(member.combatPower);
  body.fill(6).u8(member.status);
}

export function transfer({ server, ip, port }: Omit<TransferEvent, "kind">): Message {
  return { op: OP.transfer, body: new ByteWriter().u16(server).text(ip).u16(port).done() };
}

export function map(mapId: number): Message {
  return { op: OP.map, body: new ByteWriter().u32(mapId).done() };
}

export function instance({ mapId, state, at, until }: Omit<InstanceEvent, "kind">): Message {
  return { op: OP.instance, body: new ByteWriter().u32(mapId).u8(state).u64(at).u64(until).done() };
}

export function cleared(mapId: number): Message {
  return { op: OP.cleared, body: new ByteWriter().u8(0).u32(mapId).u8(1).u8(0).done() };
}

export function filler(length: number): Message {
  // Not all alike, as real traffic is: a box of it shrinks only in part.
  return { op: UNKNOWN, body: Uint8Array.from({ length }, (_, i) => (i * i * 31 + length) >>> 3) };
}

import type {
  DotEvent,
  HitEvent,
  KillEvent,
  MeterEvent,
  PartyMember,
  PlayerEvent,
  SelfEvent,
  SpawnEvent,
} from "../events";
import type { FightView } from "../types";
import { Meter, type MeterOptions } from "./meter";

/** Where every story's server clock begins. */
export const START_MS = 1_800_000_000_000;
const WALL_MS = 5_000;
/** A longer step would count as the clock being set. */
const MOST_BETWEEN_TICKS = 30;

export const ME = 500;
export const ALLY = 501;
export const STRANGER = 502;
export const WOLF = 900;
export const BOSS = 950;
export const BOSS_HP = 1_000_000;

/** A fight told in messages: each step is one sentence of the game. */
export class Story {
  readonly meter: Meter;
  private seconds = 0;

  constructor(options: Partial<MeterOptions> = {}) {
    this.meter = new Meter({ now: () => WALL_MS + this.seconds * 1000, ...options });
    this.at(0);
  }

  /** Time passes until this many seconds after the start. */
  at(seconds: number): this {
    do {
      this.seconds = Math.min(seconds, this.seconds + MOST_BETWEEN_TICKS);
      this.push({ kind: "tick", serverMs: START_MS + this.seconds * 1000 });
    } while (this.seconds < seconds);
    return this;
  }

  push(...events: readonly MeterEvent[]): this {
    for (const event of events) this.meter.push(event);
    return this;
  }

  hit(attacker: number, target: number, damage: number, more: Partial<HitEvent> = {}): this {
    return this.push({
      kind: "hit",
      target,
      flags: 2,
      attacker,
      skill: 11010000,
      seq: 0,
      critical: false,
      direction: null,
      perfect: false,
      block: false,
      effect: 0,
      effectType: 0,
      isDamage: attacker !== target,
      plain: false,
      rate: 0,
      damage,
      strikes: [],
      multiHit: false,
      directional: true,
      tail: new Uint8Array(),
      ...more,
    });
  }

  dot(attacker: number, target: number, damage: number, more: Partial<DotEvent> = {}): this {
    const skill = more.skill ?? 11020000;
    const effect = { instance: 1, effect: skill * 100 + 1, effectType: 1 };
    return this.push({ kind: "dot", attacker, target, damage, skill, ...effect, ...more });
  }

  kill(target: number, killer = ME, more: Partial<KillEvent> = {}): this {
    const named = { killerServer: 0, killerName: "" };
    return this.push({ kind: "kill", target, killer, skill: 11010000, ...named, ...more });
  }

  spawn(entity: number, more: Partial<SpawnEvent> = {}): this {
    const place = { x: 0, y: 0, z: 0 };
    const body = { template: 2100000, hp: 1000, maxHp: 1000, owner: null };
    return this.push({ kind: "spawn", entity, ...place, ...body, ...more });
  }

  boss(entity = BOSS, more: Partial<SpawnEvent> = {}): this {
    return this.spawn(entity, { template: 2300001, hp: BOSS_HP, maxHp: BOSS_HP, ...more });
  }

  summon(entity: number, owner: number): this {
    return this.spawn(entity, { template: 2800001, owner });
  }

  hp(entity: number, value: number): this {
    return this.push({ kind: "stats", entity, group: 2, entries: [{ id: 0, value }] });
  }

  ownStats(entity: number): this {
    return this.push({ kind: "stats", entity, group: 1, entries: [] });
  }

  combat(entity: number, inCombat: boolean, deadline: number | null = null): this {
    return this.push({ kind: "combat", entity, inCombat, deadline });
  }

  self(entity = ME, more: Partial<SelfEvent> = {}): this {
    const facts = { name: "Me", server: 1001, classId: 5, level: 45, itemLevel: 900, exp: 0 };
    return this.push({ kind: "self", entity, ...facts, ...more });
  }

  player(entity: number, name: string, more: Partial<PlayerEvent> = {}): this {
    const body = { classId: 5, hp: 5000, maxHp: 5000, gender: null };
    const facts = { level: null, itemLevel: null, combatPower: null, server: null };
    return this.push({ kind: "player", entity, name, ...body, ...facts, ...more });
  }

  aura(entity: number, name: string, level: number | null = null): this {
    return this.push({ kind: "seen", entity, name, model: 1, level });
  }

  cast(actor: number, skill: number): this {
    const rest = { seq: 0, target: 0, x: 0, y: 0, z: 0 };
    return this.push({ kind: "cast", actor, skill, ...rest });
  }

  party(...members: readonly (Partial<PartyMember> & { readonly name: string })[]): this {
    return this.push({
      kind: "party",
      group: 1,
      dungeon: 0,
      members: members.map((member, i) => ({
        slot: i + 1,
        characterId: i + 1,
        server: 1001,
        classId: 5,
        level: 45,
        itemLevel: 1000,
        combatPower: 2000,
        status: 0,
        ...member,
      })),
    });
  }

  get state() {
    return this.meter.snapshot();
  }

  /** Each player's damage since the last reset; of several rows with one name, the lesser have stars. */
  get damage(): Record<string, number> {
    return damageOf(this.state.session);
  }

  /** Each ended fight's target, length and damage, the oldest first. */
  get ended(): string[] {
    return this.state.history.map(it => `${it.name} ${it.seconds} s ${it.total}`).reverse();
  }
}

function damageOf(view: FightView | null | undefined): Record<string, number> {
  const damage: Record<string, number> = {};
  for (const row of view?.players ?? []) {
    let name = row.name ?? "?";
    while (name in damage) name += "*";
    damage[name] = row.damage;
  }
  return damage;
}

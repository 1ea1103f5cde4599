import { chanceFrom } from "../data/world/chance";
import type { HitWords, Message } from "./messages";
import * as send from "./messages";
import { LEVEL, SERVER, type StoryPlayer } from "./players";
import { type Blow, type Foe, Score, type ToldFight } from "./score";
import type { StorySums } from "./sums";

/** How often the game's server says its time. */
const BEAT_MS = 250;
const FIRST_MS = Date.UTC(2026, 9, 10, 19, 0);
const MONSTER_SKILL = 1230050;
/** By it a spirit strengthens its master. */
const BOND = 16990001;

/** What the server says at one moment, after the time itself. */
export interface Beat {
  ms: number;
  messages: Message[];
  /** These bytes never reach the meter: whoever packs the story loses them on the way. */
  lost: boolean;
  /** The game speaks over another connection from here on. */
  reconnected: boolean;
}

export interface Enemy extends Foe {
  entity: number;
  hp: number;
  maxHp: number;
}

/** A player in the current zone. */
interface Hero {
  player: StoryPlayer;
  entity: number;
  /** Those that he had before in this zone. */
  earlierIds: number[];
  spirit: number | null;
  /** The one whose game it is, and his party. Nobody else begins a fight. */
  ours: boolean;
  dead: boolean;
  readyAt: number;
  casts: number;
  /** Ticks left of damage over time. */
  ticks: number;
  /** What a stranger hunts by himself. */
  prey: Enemy | null;
}

interface FightPlan {
  /** Fight on until the enemy has this part of its HP. */
  downTo?: number;
  /** Who dies in it, to be revived later. */
  falls?: StoryPlayer;
  /** After how many beats hits go missing. */
  losses?: number[];
  /** The strangers fight without the party. */
  others?: boolean;
  /** No longer than this. */
  seconds?: number;
  /** Everybody strikes whichever he likes, not all the same one. */
  evenly?: boolean;
  /** These strike too, though nobody strikes them. */
  beside?: Enemy[];
  /** It is the same fight after a boss's death, too. */
  goesOn?: boolean;
}

/** Tells what happens as the game's messages, with the score that the meter must come to. */
export class Teller {
  readonly beats: Beat[] = [];
  private readonly score = new Score();
  private isReconnected = false;
  private ms = FIRST_MS;
  private heroes: Hero[] = [];
  private nextEntity = 0;
  private zones = 0;
  /** Where they are. */
  mapId = 0;
  private readonly chance: () => number;

  constructor(seed = 1) {
    this.chance = chanceFrom(seed);
  }

  /** Since the first beat. */
  get seconds(): number {
    return (this.ms - FIRST_MS) / 1000;
  }

  get sums(): StorySums {
    return this.score.sums;
  }

  /** Every fight that is over. */
  get fights(): readonly ToldFight[] {
    return this.score.fights;
  }

  /** The one whose game is read comes first. */
  get party(): StoryPlayer[] {
    return this.heroes.filter(({ ours }) => ours).map(({ player }) => player);
  }

  between(least: number, most: number): number {
    return least + this.chance() * (most - least);
  }

  one<T>(of: readonly T[]): T {
    return of[Math.floor(this.chance() * of.length)] as T;
  }

  /** The first player is the one whose game is read; the strangers are not in his party. */
  enterZone(mapId: number, party: StoryPlayer[], strangers: StoryPlayer[] = []): void {
    // Ids of two bytes. They begin anew, and go round: an old id means somebody else at once.
    this.nextEntity = 130;
    this.mapId = mapId;
    const players = [...strangers, ...party];
    const ids = players.map(() => this.newEntity());
    ids.push(...ids.splice(0, this.zones++ % ids.length));
    this.heroes = players.map((player, i) =>
      newHero(player, ids[i] as number, party.includes(player)),
    );
    const [me] = party.map(player => this.hero(player));
    if (!me) throw new Error("nobody's game to read");
    this.beat(() => {
      const { name, classId, itemLevel, combatPower } = me.player;
      this.say(
        send.self({
          entity: me.entity,
          name,
          server: SERVER,
          classId,
          level: LEVEL,
          itemLevel,
          exp: 7e9,
        }),
        send.power(combatPower),
        send.stats(me.entity, 1, [
          { id: 4, value: 3120 },
          { id: 9, value: 870 },
        ]),
        send.map(mapId),
        this.roster(mapId, party),
      );
    });
    this.beat(() => {
      for (const hero of this.heroes) this.introduce(hero, hero === me);
    });
  }

  /** A companion comes later. */
  join(player: StoryPlayer): void {
    const hero = newHero(player, this.newEntity(), true);
    // The last one is hit the most.
    this.heroes.splice(-1, 0, hero);
    this.beat(() => {
      this.say(this.roster(this.mapId, this.party));
      this.introduce(hero);
    });
  }

  /** The game moves on to another server, where everyone gets a new id. */
  transfer(): void {
    this.endHunt();
    this.beat(() => {
      this.say(send.transfer({ server: SERVER, ip: "203.0.113.11", port: 13328 }));
    });
    this.reconnect(0);
  }

  /** The game is left or breaks off, and opens another connection after a while. */
  reconnect(seconds: number): void {
    this.endFight();
    this.ms += Math.round(seconds * 4) * BEAT_MS;
    this.isReconnected = true;
  }

  clearInstance(mapId: number): void {
    this.beat(() => {
      this.say(send.instance({ mapId, state: 3, at: this.ms - 600_000, until: this.ms + 60_000 }));
      this.say(send.cleared(mapId));
    });
  }

  wait(seconds: number): void {
    for (let left = seconds * 1000; left > 0; left -= BEAT_MS) this.beat(() => {});
  }

  /** Quiet that is long enough to end a fight without a boss. */
  rest(): void {
    this.endFight();
    this.wait(17);
  }

  spawn(template: number, maxHp: number, boss = false): Enemy {
    const enemy = { entity: this.newEntity(), template, hp: maxHp, maxHp, boss };
    this.beat(() => this.announce(enemy));
    return enemy;
  }

  /** An enemy comes in sight again. */
  meetAgain(enemy: Enemy, underOtherId = false): void {
    if (underOtherId) enemy.entity = this.newEntity();
    this.beat(() => this.announce(enemy));
  }

  /** A boss whose time runs out: that makes it a boss, whatever its HP. */
  startKillTimer(enemy: Enemy, seconds: number): void {
    enemy.boss = true;
    this.beat(() => {
      const deadline = this.ms + seconds * 1000;
      this.say(send.combat({ entity: enemy.entity, inCombat: true, deadline }));
    });
  }

  /** Walks home and heals, which ends the fight. */
  reset(enemy: Enemy): void {
    this.endFight();
    this.walkHome(enemy);
  }

  walkHome(enemy: Enemy): void {
    this.restore(enemy);
    this.leaveCombat(enemy);
  }

  leaveCombat(enemy: Enemy): void {
    this.beat(() => {
      this.say(send.combat({ entity: enemy.entity, inCombat: false, deadline: null }));
    });
  }

  restore(enemy: Enemy): void {
    this.beat(() => {
      enemy.hp = enemy.maxHp;
      this.say(send.hp(enemy.entity, enemy.hp));
    });
  }

  /** The fight is over though nothing tells of it: whatever comes next is no part of it. */
  endFight(): void {
    this.score.end();
  }

  /** The whole party falls, one after the other. */
  wipe(killer: Enemy): void {
    for (const fallen of this.heroes.filter(({ ours, dead }) => ours && !dead)) {
      this.beat(() => {
        this.strike(() => killer);
        this.kill(fallen, [killer]);
      });
    }
  }

  /** Everybody is alive again. Companions who were out of sight have other ids, perhaps earlier ones. */
  release(underOtherIds = false): void {
    const [me, ...others] = this.heroes.filter(({ ours }) => ours);
    this.beat(() => {
      for (const hero of this.heroes) if (hero.dead) this.revive(hero);
      if (!me || !underOtherIds) return;
      for (const hero of others) {
        const { entity, earlierIds } = hero;
        hero.entity = this.one([this.newEntity(), ...earlierIds]);
        hero.earlierIds = [...earlierIds, entity].filter(id => id !== hero.entity);
        hero.spirit = null;
        this.introduce(hero);
      }
    });
  }

  /** The meter hears nothing of what is told here. */
  lose(tell: () => void): void {
    const from = this.beats.length;
    tell();
    for (const beat of this.beats.slice(from)) beat.lost = true;
  }

  /** Buffs before a fight, and spirits for it. */
  prepare(): void {
    const SPIRIT = { template: 2990001, hp: 90_000, maxHp: 90_000, boss: false };
    this.beat(() => {
      for (const hero of this.heroes) {
        const { buffs, spirit } = hero.player.kit;
        for (const buff of buffs) this.say(send.cast(hero.entity, buff, hero.entity));
        if (!spirit || hero.spirit) continue;
        hero.spirit = this.newEntity();
        this.say(send.cast(hero.entity, spirit.summon, hero.entity));
        this.announce({ ...SPIRIT, entity: hero.spirit }, hero.entity);
      }
      // The game tells a player his own numbers, and his spirit's too.
      const me = this.heroes.find(({ ours }) => ours);
      for (const entity of [me?.spirit, me?.entity]) {
        if (entity) this.say(send.stats(entity, 1, [{ id: 4, value: 3120 }]));
      }
    });
  }

  /** From now on the strangers have enemies of their own, until `fightDown` needs them. */
  letStrangersHunt(prey: () => Enemy): void {
    for (const hero of this.heroes) if (!hero.ours) hero.prey = prey();
  }

  fightDown(
    enemies: readonly Enemy[],
    {
      downTo = 0,
      falls,
      losses = [],
      others = false,
      seconds = Infinity,
      evenly = false,
      beside = [],
      goesOn = false,
    }: FightPlan = {},
  ): void {
    if (others) this.endHunt();
    this.prepare();
    const fallen = falls && this.hero(falls);
    const standing = () => enemies.filter(enemy => enemy.hp > enemy.maxHp * downTo);
    const target = () => (evenly ? this.one(standing()) : standing()[0]);
    const isSlain = () => !goesOn && enemies.some(enemy => enemy.boss && enemy.hp === 0);
    const until = this.seconds + seconds;
    for (let beat = 0; standing().length > 0 && this.seconds < until; beat++) {
      this.beat(() => {
        for (const enemy of enemies) if (enemy.hp > 0) this.say(send.hp(enemy.entity, enemy.hp));
        this.strike(target, others);
        if (this.score.isFighting) {
          for (const enemy of [...enemies, ...beside]) this.strikeBack(enemy);
        }
        if (fallen && beat === 80) this.kill(fallen, enemies);
        if (fallen && beat === 115) this.revive(fallen);
        if (standing().length === 0 && isSlain()) this.score.end();
      });
      if (losses.includes(beat)) this.loseHits(target());
    }
  }

  /** One moment, `BEAT_MS` after the last. */
  private beat(tell: () => void): void {
    const reconnected = this.isReconnected;
    this.isReconnected = false;
    this.beats.push({ ms: this.ms, messages: [], lost: false, reconnected });
    tell();
    for (const hero of this.heroes) if (hero.prey) this.hunt(hero, hero.prey);
    this.ms += BEAT_MS;
  }

  private say(...messages: Message[]): void {
    this.beats.at(-1)?.messages.push(...messages);
  }

  private newEntity(): number {
    return this.nextEntity++;
  }

  private hero(player: StoryPlayer): Hero {
    const hero = this.heroes.find(hero => hero.player === player);
    if (!hero) throw new Error(`${player.name} is not here`);
    return hero;
  }

  private introduce({ entity, player }: Hero, isMe = false): void {
    if (!isMe) this.say(send.player({ ...player, entity, hp: player.maxHp }));
    this.say(send.gear(entity, player.itemLevel));
  }

  private roster(dungeon: number, party: StoryPlayer[]): Message {
    const members = party.map((player, i) => ({
      ...player,
      slot: i + 1,
      characterId: 7001 + i,
      server: SERVER,
      level: LEVEL,
      status: 1,
    }));
    return send.party({ group: 4711, dungeon, members });
  }

  private announce({ entity, template, hp, maxHp }: Enemy, owner: number | null = null): void {
    this.say(send.spawn({ entity, template, x: 120, y: -48, z: 10, hp, maxHp, owner }));
  }

  /** What everybody does in a beat. Strangers wait for the party's first blow, or fight without it. */
  private strike(target: () => Enemy | undefined, others = false): void {
    for (const hero of this.heroes) {
      const enemy = target();
      const fights = others ? !hero.ours : hero.ours || (enemy && this.score.isFoe(enemy));
      if (fights && !hero.prey) this.act(hero, enemy);
    }
  }

  private endHunt(): void {
    for (const hero of this.heroes) hero.prey = null;
  }

  private hunt(hero: Hero, prey: Enemy): void {
    if (prey.hp === 0) {
      prey.entity = this.newEntity();
      prey.hp = prey.maxHp;
      this.announce(prey);
    }
    this.act(hero, prey);
  }

  /** What one player does in a beat. */
  private act(hero: Hero, enemy: Enemy | undefined): void {
    if (hero.dead || !enemy) return;
    const { kit, strength } = hero.player;
    if (hero.ticks > 0 && kit.lasting && this.chance() < 0.3) {
      hero.ticks--;
      this.burn(hero, enemy, kit.lasting, strength * 0.2);
    }
    if (hero.spirit && kit.spirit && this.chance() < 0.25) {
      this.hit(hero, enemy, this.one(kit.spirit.attacks), strength * 0.5, hero.spirit);
    }
    if (this.ms < hero.readyAt || enemy.hp === 0) return;

    hero.readyAt = this.ms + 750 + this.chance() * 600;
    hero.casts++;
    const skill = this.nextSkill(hero);
    if (hero.spirit && hero.casts % 8 === 0) this.say(send.hit(hero.spirit, hero.entity, BOND, 1));
    const patient = kit.heals?.includes(skill) ? this.one(this.heroes) : null;
    this.say(send.cast(hero.entity, skill, patient?.entity ?? enemy.entity, hero.casts & 255));
    if (patient) this.heal(hero, patient, skill);
    else if (skill === kit.trap) this.springTrap(hero, enemy, skill);
    else this.hit(hero, enemy, skill, strength);
    if (skill === kit.lasting) hero.ticks = 6;
    this.say(send.castEnd(hero.entity, skill, hero.casts & 255));
  }

  /** Four times through the cycle, then four other skills. */
  private nextSkill({ casts, player: { kit } }: Hero): number {
    const { cycle, sometimes, heals = [], lasting, trap } = kit;
    const others = [...heals, ...sometimes, lasting, trap].filter(skill => skill !== undefined);
    const round = cycle.length * 4 + 4;
    const place = casts % round;
    const other = place - cycle.length * 4;
    if (other < 0) return cycle[place % cycle.length] as number;
    return others[(Math.floor(casts / round) * 4 + other) % others.length] as number;
  }

  private hit(hero: Hero, enemy: Enemy, skill: number, strength: number, by = hero.entity): void {
    if (enemy.hp === 0) return;
    const words: HitWords = {
      critical: this.chance() < 0.4,
      direction: this.chance() < hero.player.behind ? "back" : "front",
      perfect: this.chance() < 0.1,
      block: this.chance() < 0.02,
    };
    // Some skills strike several times.
    if (skill % 30_000 === 0) Object.assign(words, { multiHit: true, strikes: [1, 2, 3] });
    const weight = 0.5 + ((skill / 10_000) % 9) * 0.15;
    const damage = this.wound(enemy, strength * weight * (words.critical ? 1.6 : 1));
    // The stream numbers a skill's later steps apart.
    const step = skill % 70_000 === 0 && this.chance() < 0.3 ? 3 : 0;
    this.say(send.hit(by, enemy.entity, skill + step, damage, words));
    // Sent along with some hits, and to be counted for nothing.
    if (this.chance() < 0.05) this.say(send.plainHit(by, enemy.entity, skill, damage));
    this.credit(hero, enemy, skill + step, damage, { critical: words.critical === true });
    this.bury(hero, enemy, skill, by);
  }

  private burn(hero: Hero, enemy: Enemy, skill: number, strength: number): void {
    const damage = this.wound(enemy, strength);
    const [target, attacker] = [enemy.entity, hero.entity];
    this.say(
      send.dot({ target, attacker, instance: 300 + hero.casts, effectType: 7, damage, skill }),
    );
    this.credit(hero, enemy, skill, damage, null);
    this.bury(hero, enemy, skill, hero.entity);
  }

  private springTrap(hero: Hero, enemy: Enemy, skill: number): void {
    const trap = this.newEntity();
    this.say(send.seen(trap, hero.player.name, 55, LEVEL));
    this.hit(hero, enemy, skill, hero.player.strength * 2, trap);
  }

  /** Takes HP; gives what it took. */
  private wound(enemy: Enemy, damage: number): number {
    const taken = Math.min(enemy.hp, Math.ceil(damage * (0.8 + this.chance() * 0.4)));
    enemy.hp -= taken;
    return taken;
  }

  private bury(hero: Hero, enemy: Enemy, skill: number, killer: number): void {
    if (enemy.hp > 0) return;
    const { name: killerName } = hero.player;
    this.say(send.hp(enemy.entity, 0));
    this.say(send.kill({ target: enemy.entity, skill, killer, killerServer: SERVER, killerName }));
  }

  private heal(healer: Hero, patient: Hero, skill: number): void {
    // Nobody heals himself by a hit, and nobody heals the dead.
    if (patient === healer || patient.dead || !this.score.isFighting) return;
    const healing = Math.ceil(40_000 + this.chance() * 80_000);
    this.say(send.hit(healer.entity, patient.entity, skill, healing));
    // So little is no healing.
    this.say(send.hit(healer.entity, patient.entity, skill, 2));
    this.score.of(healer.player.name).healing += healing;
  }

  private strikeBack(enemy: Enemy): void {
    const victim = this.chance() < 0.7 ? this.heroes.at(-1) : this.one(this.heroes);
    if (enemy.hp === 0 || !victim || victim.dead || this.chance() > 0.4) return;
    const damage = Math.ceil(4_000 + this.chance() * 12_000);
    this.say(send.hit(enemy.entity, victim.entity, MONSTER_SKILL, damage));
    this.score.of(victim.player.name).taken += damage;
  }

  private kill(hero: Hero, [killer]: readonly Enemy[]): void {
    if (!killer) return;
    const words = { skill: MONSTER_SKILL, killerServer: 0, killerName: "" };
    this.say(send.kill({ target: hero.entity, killer: killer.entity, ...words }));
    this.score.of(hero.player.name).deaths++;
    hero.dead = true;
    hero.ticks = 0;
    hero.spirit = null;
  }

  private revive(hero: Hero): void {
    this.say(send.revive(hero.entity));
    hero.dead = false;
  }

  /** The enemy feels these hits, but the meter never hears of them. */
  private loseHits(enemy: Enemy | undefined): void {
    if (!enemy) return;
    const messages = this.heroes.flatMap(({ entity, player }) => {
      const [skill = 0] = player.kit.cycle;
      return [1, 2, 3].map(() =>
        send.hit(entity, enemy.entity, skill, this.wound(enemy, player.strength * 0.1)),
      );
    });
    this.beats.push({ ms: this.ms, messages, lost: true, reconnected: false });
  }

  private credit(
    { player, ours }: Hero,
    foe: Enemy,
    skill: number,
    damage: number,
    hit: Blow["hit"],
  ): void {
    this.score.blow({ by: player.name, ours, foe, skill, damage, hit }, this.ms);
  }
}

function newHero(player: StoryPlayer, entity: number, ours: boolean): Hero {
  const hero = { player, entity, ours, earlierIds: [], spirit: null, dead: false, prey: null };
  return { ...hero, readyAt: 0, casts: 0, ticks: 0 };
}

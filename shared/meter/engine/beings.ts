import { className, classOfSkill, isOtherClass } from "../../catalog/classes";
import type {
  GearEvent,
  KillEvent,
  PartyRoster,
  PlayerEvent,
  SeenEvent,
  SelfEvent,
  SpawnEvent,
} from "../events";
import type { NpcInfo } from "../npcs";
import { Being, nameOf, playerOf, rowOf } from "./being";
import type { PlayerFacts } from "./facts";
import { goOnAs, Ties, type User } from "./ties";

const QUICK_PLACES = 1024;

/**
 * Who bears each id, as the messages tell. The user gets a new one at every zone-in, and every id goes to
 * somebody else in the end.
 */
export class Beings implements User {
  self: Being | null = null;
  formerSelf: Being | null = null;
  /** By the id that each has now. */
  private readonly present = new Map<number, Being>();
  /** The latest of them that was looked up, by the end of its id. */
  private readonly quick: (Being | undefined)[] = Array(QUICK_PLACES).fill(undefined);
  private nextPrivateId = -1;
  /** With it the game names everybody who is there, and from then on whoever comes. */
  hasSelfRecord = false;

  private readonly ties = new Ties(this);

  constructor(
    private readonly facts: PlayerFacts,
    private readonly clock: { readonly seconds: number },
    private readonly npcOf: (template: number) => NpcInfo | null,
  ) {}

  /** The bearer of an id that a message just spoke of. */
  see(id: number): Being {
    return this.markSeen(this.of(id));
  }

  private markSeen(being: Being): Being {
    being.lastSeen = this.clock.seconds;
    // Where a summon is, its player is not far.
    if (being.owner) playerOf(being).lastSeen = this.clock.seconds;
    return being;
  }

  private of(id: number): Being {
    const place = id % QUICK_PLACES;
    const latest = this.quick[place];
    // Whoever lost his id bears another one.
    if (latest?.id === id) return latest;
    let being = this.present.get(id);
    if (!being) {
      being = new Being(id);
      this.present.set(id, being);
    }
    this.quick[place] = being;
    return being;
  }

  /** The being that stands for the user, also before his new id is known. */
  me(): Being | null {
    return this.self ?? (this.formerSelf && rowOf(this.formerSelf));
  }

  /** The user himself or one of his party; everyone while nobody knows who the user is. */
  isOwnSide(player: Being): boolean {
    if (!this.self || rowOf(player) === this.self || player.hasStrayStats) return true;
    const { party } = this.facts;
    if (!party) return false;
    if (player.searched !== party) {
      const name = nameOf(player);
      player.isListed = name !== null && isIn(party, name, player.announced?.server ?? null);
      player.searched = party;
    }
    return player.isListed;
  }

  /** Comes at every zone-in. */
  selfRecord(event: SelfEvent): void {
    const { entity, name, server, classId } = event;
    const { own } = this.facts;
    const isSameCharacter =
      (own.name === null || own.name === name) && (own.server === null || own.server === server);
    const before = this.self;
    const being = this.bearer(entity, event);
    if (before && before !== being) {
      this.formerSelf = before.id < 0 ? before : this.setAside(before);
    }
    this.self = being;
    // Nobody enters a zone dead.
    being.revive();
    this.hasSelfRecord = true;
    this.facts.selfRecord(event);
    this.introduce(being, name, classId, server);
    if (this.formerSelf) goOnAs(this.formerSelf, isSameCharacter ? being : null);
    this.formerSelf = null;
  }

  /** The game sends these stats to their owner alone, so they tell who the user is. */
  ownStats(being: Being): void {
    if (being === this.self) return;
    // He gets his summons' stats too, but what is known by the name it kills in may be himself.
    if (!this.self || being.killName !== null) this.becomeSelf(being);
    else being.hasStrayStats = true;
  }

  player(event: PlayerEvent): void {
    const { entity, name, classId, level, itemLevel, combatPower, server } = event;
    if (this.isOwnId(entity)) return;
    const being = this.bearer(entity, event);
    const order = this.facts.nextOrder();
    being.announce({ level, itemLevel, combatPower, server, order });
    being.appear(event);
    this.introduce(being, name, classId, server);
  }

  /** Whoever strikes under an id of the game goes on as nobody else, and his skills tell his class. */
  act(being: Being, skill: number): void {
    if (being.heir) goOnAs(being, null);
    this.learnClass(being, skill);
  }

  /**
   * Who casts under an id. Nobody changes his class: with another one's skill the id has gone to somebody
   * whose announcement was lost. A hit tells less: a companion's blessing may strike with his.
   */
  casterOf(bearer: Being, skill: number): Being {
    const isOther = isOtherClass(className(bearer.classId), classOfSkill(skill)?.name);
    const isNew = isOther && bearer.name !== null && !this.isOwnId(bearer.id);
    const caster = isNew ? this.markSeen(this.replace(bearer)) : bearer;
    this.learnClass(caster, skill);
    return caster;
  }

  /** Where nobody was announced, players are known by the skills of their class. */
  learnClass(being: Being, skill: number): void {
    if (being.classId !== null || being.template !== null) return;
    const used = classOfSkill(skill);
    if (!used) return;
    being.classId = used.streamIds[0];
    if (being.kind === "monster") being.kind = "unknown";
  }

  /** Whom players damage is a monster, unless more is known. */
  takeForMonster(being: Being, by: Being): void {
    if (being.kind === "unknown" && by.hasClass) being.kind = "monster";
  }

  gear({ entity, itemLevel }: GearEvent): void {
    this.of(entity).gear = this.facts.say(itemLevel);
  }

  /** An aura or trap is a new being at each cast, and never a player of its own. */
  aura({ entity, name, level }: SeenEvent): void {
    if (level !== null) this.facts.auraLevels.set(name, level);
    if (this.isOwnId(entity)) return;
    this.ties.tieByName(this.markSeen(this.replace(this.of(entity))), name);
  }

  spawn(event: SpawnEvent): Being {
    const { entity, template } = event;
    let being = this.of(entity);
    if (this.isOwnId(entity)) return being;
    const caller = event.owner === null || event.owner === entity ? null : this.of(event.owner);
    // What a monster calls is a monster.
    const owner = caller?.kind === "monster" ? null : caller;
    if (being.template !== template || being.owner !== owner) {
      // A summon may hit before its spawn is told.
      const isFreshSummon = owner !== null && being.kind === "unknown" && being.diedAt === null;
      if (!isFreshSummon) being = this.replace(being);
      being.template = template;
      being.npc = this.npcOf(template);
      if (owner) this.ties.tie(being, owner);
      else being.kind = "monster";
    }
    being.appear(event);
    return this.markSeen(being);
  }

  /** A summon's bond skill lands on its master. */
  bond(summon: Being, on: Being): void {
    const master = playerOf(on);
    if (summon === this.self && master.hasStrayStats) {
      // The game told the user both their stats, its own first.
      this.self = null;
      summon.kind = "unknown";
      this.becomeSelf(master);
    }
    if (summon.isOnItsOwn) this.ties.tie(summon, master);
  }

  /** A kill record names its killer; a summon's names the owner instead. */
  killer(killer: Being, { killerName: name, killerServer }: KillEvent): void {
    if (killerServer !== 0) killer.killServer = killerServer;
    if (killer.owner || nameOf(killer) !== null) return;
    if (killer.hasStrayStats && this.ties.holderOf(name)) this.becomeSelf(killer);
    else this.ties.killAs(killer, name);
  }

  /** Every id is another server's from now on. What was counted stays its owner's. */
  leaveServer(): void {
    const { self } = this;
    for (const being of [...this.present.values()]) this.setAside(being);
    if (self) this.formerSelf = self;
    this.self = null;
    this.hasSelfRecord = false;
    this.facts.leaveServer();
  }

  /** The user's id never goes to somebody else without his own messages saying so. */
  private isOwnId(id: number): boolean {
    return this.self?.id === id;
  }

  /** The user is known under a new id before a self record says so. */
  private becomeSelf(being: Being): void {
    // The record is lost, and with it the names of whoever is there.
    this.hasSelfRecord = false;
    if (this.self) this.formerSelf = this.setAside(this.self);
    this.self = being;
    makePlayer(being);
    if (this.formerSelf) goOnAs(this.formerSelf, being);
  }

  /** Whom a record of a player speaks of: an id's last bearer, if that may be him, or a new one. */
  private bearer(id: number, { name, classId }: PlayerEvent | SelfEvent): Being {
    const last = this.of(id);
    const isOther = isOtherClass(className(last.classId), className(classId));
    const isHim = !isOther && (nameOf(last) === name || isUnnamedPlayer(last));
    return this.markSeen(isHim ? last : this.replace(last));
  }

  private introduce(being: Being, name: string, classId: number, server: number | null): void {
    makePlayer(being);
    being.classId = classId;
    this.ties.introduce(being, name, server);
  }

  /** The id went to somebody else. */
  private replace(being: Being): Being {
    const { id } = being;
    this.setAside(being);
    return this.of(id);
  }

  /** Takes a being's id from it; what it did stays its own. */
  private setAside(being: Being): Being {
    this.present.delete(being.id);
    being.id = this.nextPrivateId--;
    being.deadline = null;
    being.hasStrayStats = false;
    if (being === this.self && !being.announced) {
      const server = this.facts.own.server ?? being.killServer;
      const order = this.facts.nextOrder();
      being.announce({ level: null, itemLevel: null, combatPower: null, server, order });
    }
    this.ties.setAside(being);
    return being;
  }
}

/** Whether the party has a member of this name; any server's when none is given. */
function isIn({ members }: PartyRoster, name: string, server: number | null): boolean {
  return members.some(
    member => member.name === name && (server === null || member.server === server),
  );
}

/** Whatever it was taken for, it is a player. */
function makePlayer(being: Being): void {
  being.kind = "player";
  being.owner = null;
  being.hasStrayStats = false;
}

/** Whether a record may yet name him. Who did something is a player only by the skills of a class. */
function isUnnamedPlayer(being: Being): boolean {
  const isPossible = being.kind === "unknown" || being.kind === "player";
  const isNew = nameOf(being) === null && being.diedAt === null;
  return isPossible && isNew && (being.classId !== null || !being.hasNumbers);
}

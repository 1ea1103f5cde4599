import { className, isOtherClass } from "../../catalog/classes";
import type { PartyEvent, PartyMember, PartyRoster, SelfEvent } from "../events";
import type { Identity } from "../types";
import { type Being, nameOf, type Said } from "./being";

/** What a player's own messages said of him. */
interface OwnFacts {
  name: string | null;
  server: number | null;
  classId: number | null;
  level: number | null;
  itemLevel: Said<number> | null;
  combatPower: Said<number> | null;
}

interface ListedMember extends PartyMember {
  readonly order: number;
}

/** Names, levels and gear of players, put together from everything that was said of them. */
export class PlayerFacts {
  own: OwnFacts = {
    name: null,
    server: null,
    classId: null,
    level: null,
    itemLevel: null,
    combatPower: null,
  };
  /** The user's party as last listed. */
  party: PartyRoster | null = null;
  /** By name, everyone a roster listed since the last server change. */
  private readonly members = new Map<string, ListedMember[]>();
  /** The same of earlier servers: where somebody plays doesn't change. */
  private readonly formerMembers = new Map<string, readonly ListedMember[]>();
  /** By name, the level that an aura or trap of that owner carried. */
  readonly auraLevels = new Map<string, number>();
  private order = 0;

  nextOrder(): number {
    return ++this.order;
  }

  say<T>(value: T): Said<T> {
    return { value, order: this.nextOrder() };
  }

  selfRecord({ name, server, classId, level, itemLevel }: SelfEvent): void {
    const { combatPower } = this.own;
    this.own = { name, server, classId, level, itemLevel: this.say(itemLevel), combatPower };
  }

  roster({ group, dungeon, members }: PartyEvent): void {
    // A roster that lists nobody says that he left.
    this.party = members.length > 0 ? { group, dungeon, members } : null;
    const order = this.nextOrder();
    for (const member of members) {
      const namesakes = this.members.get(member.name) ?? [];
      const others = namesakes.filter(({ server }) => server !== member.server);
      this.members.set(member.name, [...others, { ...member, order }]);
    }
  }

  leaveServer(): void {
    this.party = null;
    for (const [name, listed] of this.members) this.formerMembers.set(name, listed);
    this.members.clear();
  }

  /** Who a player is, by all the beings he has been; `isUser` when he is the user. */
  who(selves: readonly Being[], isUser: boolean): Identity & { readonly party: boolean } {
    const { own } = this;
    const name = firstOf(selves, nameOf) ?? (isUser ? own.name : null);
    const announced = isUser ? null : firstOf(selves, self => self.announced);
    const server = isUser ? own.server : (announced?.server ?? null);
    const classId = firstOf(selves, self => self.classId) ?? (isUser ? own.classId : null);
    const member = findMember(this.members, name, server, classId);
    const home = member ?? findMember(this.formerMembers, name, server, classId);

    const levels = [isUser ? own.level : announced?.level, member?.level].filter(it => it != null);
    const auraLevel = name === null ? null : (this.auraLevels.get(name) ?? null);
    return {
      name,
      classId: classId ?? member?.classId ?? null,
      // Levels only go up.
      level: levels.length > 0 ? Math.max(...levels) : auraLevel,
      itemLevel: latest([
        ...selves.map(self => self.gear),
        isUser ? own.itemLevel : announced && said(announced.itemLevel, announced),
        member && said(member.itemLevel, member),
      ]),
      combatPower: latest([
        isUser ? own.combatPower : announced && said(announced.combatPower, announced),
        member && said(member.combatPower, member),
      ]),
      server: server ?? home?.server ?? null,
      party: member !== null,
    };
  }
}

/** As the roster that listed him last did; any server's when none is given, and any class's. */
function findMember(
  members: ReadonlyMap<string, readonly ListedMember[]>,
  name: string | null,
  server: number | null,
  classId: number | null,
): ListedMember | null {
  let found: ListedMember | null = null;
  for (const member of (name !== null && members.get(name)) || []) {
    const isHere = server === null || member.server === server;
    const fits = isHere && !isOtherClass(className(member.classId), className(classId));
    if (fits && member.order > (found?.order ?? 0)) found = member;
  }
  return found;
}

/** The value that was said last. */
function latest(values: readonly (Said<number | null> | null)[]): number | null {
  let last: Said<number | null> | null = null;
  for (const said of values) {
    if (said && said.value !== null && said.order > (last?.order ?? -1)) last = said;
  }
  return last?.value ?? null;
}

function said(value: number | null, { order }: { readonly order: number }): Said<number | null> {
  return { value, order };
}

function firstOf<T>(selves: readonly Being[], read: (self: Being) => T | null): T | null {
  for (const self of selves) {
    const value = read(self);
    if (value !== null) return value;
  }
  return null;
}

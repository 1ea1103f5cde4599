import type { Answer, FoundPlayer } from "../../../shared/lookup/types";
import type { RegionId } from "../../../shared/regions";
import { lookupRegion } from "../../lookup/region";
import { ownServer, rememberOwnServer } from "./look-up-choices";
import type { MatchCandidate } from "./match-candidates";

/** Between an answer and the next request. */
const MATCH_PAUSE_MS = 300;
/** So many players whose servers are known tell yours. */
const SELF_VOTES = 2;
/** How long your own look-up waits for a better guess of your server. */
const SELF_WAIT_MS = 6000;

type FindPlayer = (
  name: string,
  region: RegionId,
  serverId: number | null,
  className: string | null,
) => Promise<Answer<FoundPlayer>>;

interface Waiting {
  readonly key: string;
  readonly name: string;
  readonly region: RegionId;
  /** The meter knows the item level already: others come first. */
  stats: boolean;
}

/**
 * Finds the meter's players on the official site, one at a time and each once. A
 * search is quick where the player's server is known, so the servers of those met
 * before guess the next one's, and your own name waits until the guess is good.
 */
export class PlayerMatches {
  /** Counts the answers, so that pages see when there are new ones. */
  answered = 0;

  private readonly answers = new Map<string, FoundPlayer | null>();
  /** Waiting, in flight or answered. */
  private readonly asked = new Set<string>();
  private waiting: Waiting[] = [];
  private readonly classes = new Map<string, string>();
  /** The server that the meter named last. */
  private readonly meterServers = new Map<string, number>();
  /** The same, and servers where players were found. */
  private readonly knownServers = new Map<string, number>();
  private self: { readonly name: string; readonly since: number; sent: boolean } | null = null;
  private isBusy = false;
  private readonly listeners = new Set<() => void>();

  constructor(private readonly findPlayer: FindPlayer) {}

  /** Undefined: not answered yet. Null: nobody was found. */
  answer(region: RegionId, name: string): FoundPlayer | null | undefined {
    return this.answers.get(keyOf(region, name));
  }

  listen = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** The `teachers` are not looked up: they tell classes and servers. */
  queue(
    candidates: readonly MatchCandidate[],
    yourName: string | null = null,
    teachers: readonly MatchCandidate[] = [],
  ): void {
    const region = lookupRegion();
    if (yourName && !this.self) this.meetSelf(yourName);
    for (const candidate of [...teachers, ...candidates]) this.learn(candidate);
    for (const { name, stats } of candidates) {
      if (name === this.self?.name) continue;
      const key = keyOf(region, name);
      const waiting = this.waiting.find(waiting => waiting.key === key);
      if (waiting) waiting.stats = stats;
      else if (!this.asked.has(key)) this.waiting.push({ key, name, region, stats });
      this.asked.add(key);
    }
    this.askNext();
  }

  private meetSelf(name: string): void {
    this.self = { name, since: performance.now(), sent: false };
    this.waiting = this.waiting.filter(waiting => waiting.name !== name);
    // It goes ahead then, even when nothing else happens.
    setTimeout(() => this.askNext(), SELF_WAIT_MS + 50);
  }

  private learn({ name, cls, server }: MatchCandidate): void {
    if (cls && !this.classes.has(name)) this.classes.set(name, cls);
    if (server === null) return;
    this.meterServers.set(name, server);
    this.knownServers.set(name, server);
  }

  private askNext(): void {
    if (this.isBusy) return;
    if (this.self && !this.self.sent && this.isSelfReady(this.self)) {
      this.self.sent = true;
      void this.askSelf(this.self.name, lookupRegion());
      return;
    }
    const urgent = this.waiting.findIndex(({ stats }) => !stats);
    const [next] = this.waiting.splice(Math.max(0, urgent), 1);
    if (next) void this.askOther(next);
  }

  private isSelfReady({ name, since }: { name: string; since: number }): boolean {
    const others = [...this.knownServers.keys()].filter(other => other !== name);
    return (
      this.meterServers.has(name) ||
      others.length >= SELF_VOTES ||
      // Nobody left who could teach a server.
      this.waiting.every(({ name }) => this.meterServers.has(name)) ||
      performance.now() - since >= SELF_WAIT_MS
    );
  }

  private async askSelf(name: string, region: RegionId): Promise<void> {
    const found = await this.find(name, region);
    if (found) rememberOwnServer(region, found.row.serverId);
    this.settle(keyOf(region, name), found);
  }

  private async askOther({ key, name, region }: Waiting): Promise<void> {
    const found = await this.find(name, region);
    if (found && !this.knownServers.has(name)) this.knownServers.set(name, found.row.serverId);
    this.settle(key, found);
  }

  private async find(name: string, region: RegionId): Promise<FoundPlayer | null> {
    this.isBusy = true;
    const server = this.meterServers.get(name) ?? this.guessServer(region);
    try {
      const answer = await this.findPlayer(name, region, server, this.classes.get(name) ?? null);
      return answer.ok ? answer.data : null;
    } catch {
      return null;
    }
  }

  /** Where most of the others are; among equals the server met first. */
  private guessServer(region: RegionId): number | null {
    const votes = new Map<number, number>();
    for (const [name, server] of this.knownServers) {
      if (name !== this.self?.name) votes.set(server, (votes.get(server) ?? 0) + 1);
    }
    const most = Math.max(...votes.values());
    const [best] = [...votes].find(([, count]) => count === most) ?? [ownServer(region)];
    return best;
  }

  private settle(key: string, found: FoundPlayer | null): void {
    this.answers.set(key, found);
    this.answered++;
    for (const listener of this.listeners) listener();
    setTimeout(() => {
      this.isBusy = false;
      this.askNext();
    }, MATCH_PAUSE_MS);
  }
}

function keyOf(region: RegionId, name: string): string {
  return `${region}:${name}`;
}

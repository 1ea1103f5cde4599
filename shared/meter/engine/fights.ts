import type { FightView } from "../types";
import type { Being } from "./being";
import type { Beings } from "./beings";
import { isBossMonster } from "./bosses";
import type { Moment, StreamClock } from "./clock";
import { Counts } from "./counts";
import { type EndRules, endByTime } from "./end-rules";
import type { PlayerFacts } from "./facts";
import { type Fight, newFight, secondsOf } from "./fight";
import { ruleTexts } from "./rule-texts";
import type { ViewSources } from "./shown";
import { fightView, sessionView } from "./views";

export interface FightOptions {
  readonly rules: EndRules;
  /** HP that make a boss. */
  readonly bossHp: number;
  /** How many seconds "now" looks back. */
  readonly nowWindow: number;
  /** How many ended fights are remembered. */
  readonly historyLimit: number;
}

/** Casts this long before a fight belong to it: they opened it. */
const CAST_LEAD_SECONDS = 3;
const MOST_OPENING_CASTS = 6;

/** When a fight begins and ends, and what is remembered of it. */
export class Fights {
  /** The newest first. An ended fight never changes. */
  history: readonly FightView[] = [];
  lost = 0;
  /** Running, or ended and not in the history yet. */
  private current: Fight | null = null;
  private nextId = 1;

  /** Since the last reset, all that `current` doesn't count. */
  private before: Counts;
  private sessionStart: Moment;
  /** Time spent in the fights that left `current`. */
  private secondsBefore = 0;
  private hasFought = false;
  /** Earlier casts open no fight. */
  private arrivedAt = Number.NEGATIVE_INFINITY;

  private rules: EndRules;
  private texts: ReturnType<typeof ruleTexts>;
  private readonly sources: ViewSources;

  constructor(
    private readonly options: FightOptions,
    private readonly beings: Beings,
    facts: PlayerFacts,
    private readonly clock: StreamClock,
  ) {
    this.sources = { beings, facts, clock, isBoss: being => this.isBoss(being) };
    this.rules = options.rules;
    this.texts = ruleTexts(this.rules, options.bossHp);
    this.before = new Counts(options.nowWindow);
    this.sessionStart = clock.now();
  }

  get running(): Fight | null {
    return this.current?.end ? null : this.current;
  }

  /** Where numbers go that need no fight. */
  get counts(): Counts {
    return this.running?.counts ?? this.before;
  }

  /** The fight that damage on a target counts in. Only the user's side begins one. */
  fightFor(target: Being, isOwn: boolean): Fight | null {
    const { running } = this;
    if (!isOwn) return running;
    const isBoss = this.isBoss(target);
    if (running && isBoss && running.bosses.size === 0) {
      const { hasDamage, sums } = running.counts;
      // A fight against lesser enemies ends where the boss's begins.
      if (hasDamage && !sums.get(target)?.struck) this.end(this.clock.now());
    }
    const fight = this.running ?? this.begin();
    if (isBoss) fight.bosses.add(target);
    return fight;
  }

  isBoss(being: Being): boolean {
    return this.beings.isOnItsOwn(being) && isBossMonster(being, this.options.bossHp);
  }

  end(moment: Moment): void {
    const { running } = this;
    if (running) running.end = moment;
  }

  /** The user marked the start. */
  markStart(): void {
    this.end(this.clock.now());
    this.begin();
  }

  /** Ends a fight that was over already. */
  closeIfIdle(): void {
    const { running, clock, rules } = this;
    const end = running && endByTime(running, clock.seconds, rules);
    if (end) this.end(end);
  }

  leaveServer(): void {
    this.breakOff();
    this.arrivedAt = this.clock.seconds;
  }

  /** Nothing that follows belongs to the running fight. */
  breakOff(): void {
    this.closeIfIdle();
    const { running } = this;
    if (running) {
      const isQuiet = this.rules.fightEnd === "quiet" && running.bosses.size === 0;
      this.end(isQuiet ? running.lastOwn : this.clock.heard());
    }
    this.archive();
  }

  reset(): void {
    for (const { tallies, sums } of this.parts) {
      for (const being of [...tallies.keys(), ...sums.keys()]) {
        being.hasNumbers = false;
        being.dropNumbers();
      }
    }
    this.current = null;
    this.history = [];
    this.lost = 0;
    this.before = new Counts(this.options.nowWindow);
    this.sessionStart = this.clock.now();
    this.secondsBefore = 0;
    this.hasFought = false;
  }

  forget(id: number): boolean {
    const kept = this.history.filter(fight => fight.id !== id);
    const isKnown = kept.length < this.history.length;
    if (isKnown) this.history = kept;
    return isKnown;
  }

  setRules(rules: EndRules): void {
    this.rules = rules;
    this.texts = ruleTexts(rules, this.options.bossHp);
  }

  loseFrames(count: number): void {
    this.lost += count;
    this.counts.incomplete = true;
  }

  addCast(player: Being, skill: number): void {
    this.counts.casts.add(player, skill, this.clock.seconds);
  }

  /** An ended fight moves to the history first. */
  views(): { session: FightView; fight: FightView | null; history: readonly FightView[] } {
    this.closeIfIdle();
    if (this.current?.end) this.archive();
    const { current, before, parts, texts, sources } = this;
    const now = this.clock.seconds;
    current?.counts.gatherPast(now, before);
    before.gatherPast(now);
    const seconds = this.secondsBefore + (current ? secondsOf(current, now) : 0);
    return {
      session: sessionView(this.sessionStart, Math.max(1, seconds), parts, texts.session, sources),
      fight: current && fightView(current, texts.fight, sources),
      history: this.history,
    };
  }

  /** All that counts for the session, the newest first. */
  private get parts(): readonly Counts[] {
    return this.current ? [this.current.counts, this.before] : [this.before];
  }

  private begin(): Fight {
    this.archive();
    const fight = newFight(this.nextId++, this.clock.now(), new Counts(this.options.nowWindow));
    const since = Math.max(fight.start.at - CAST_LEAD_SECONDS, this.arrivedAt);
    fight.counts.opening = this.before.casts.latest(since, MOST_OPENING_CASTS);
    // The session shows the wall clock of its first fight.
    if (!this.hasFought) this.sessionStart = { ...this.sessionStart, wall: fight.start.wall };
    this.hasFought = true;
    this.current = fight;
    return fight;
  }

  private archive(): void {
    const fight = this.current;
    if (!fight) return;
    this.current = null;
    if (fight.counts.hasDamage) {
      const view = fightView(fight, this.texts.fight, this.sources);
      this.secondsBefore += view.seconds;
      this.history = withRoom([view, ...this.history], this.options.historyLimit);
    }
    this.before.merge(fight.counts, this.clock.seconds);
  }
}

/**
 * An evening is remembered by its bosses: lesser fights make room first. The newest stays, since it is
 * the one that is looked at.
 */
function withRoom(fights: readonly FightView[], limit: number): readonly FightView[] {
  if (fights.length <= limit) return fights;
  const lesser = fights.findLastIndex(({ boss }, i) => i > 0 && !boss);
  return fights.toSpliced(lesser < 0 ? fights.length - 1 : lesser, 1);
}

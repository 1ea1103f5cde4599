import { changed, type Difference, difference, type KeyOf } from "./difference";
import type { MeterState } from "./meter/types";

/** A meter state on its way to a page: how it differs from one that the page has. */
export interface MeterCrossing {
  readonly number: number;
  /** The number of the state that the page has; null when this one is whole. */
  readonly since: number | null;
  /** Undefined when nothing changed. */
  readonly change?: Difference;
}

interface NumberedState {
  readonly number: number;
  readonly state: MeterState;
}

interface Listener {
  /** The last two states that were sent: the page has one of them while the other is on its way. */
  sent: readonly NumberedState[];
  /** The state that the page has while it waits for the next; undefined while one is on its way. */
  waitsWith?: NumberedState | null;
  hasMissed: boolean;
}

/**
 * The main process's end. A page gets the next state when it has taken the last: what came between is
 * left out, so a busy computer shows fewer states, never old ones.
 */
export class MeterSender<Page extends { isDestroyed(): boolean }> {
  private readonly listeners = new Map<Page, Listener>();
  private lastNumber = 0;
  /** Most pages have the same state when the next one comes. */
  private latest: { before?: MeterState; after?: MeterState; change?: Difference } = {};

  constructor(
    private readonly stateNow: () => MeterState,
    private readonly send: (page: Page, crossing: MeterCrossing) => void,
  ) {}

  /** Sends the state to every page that waits for one. */
  push(state: MeterState): void {
    for (const [page, listener] of this.listeners) {
      if (page.isDestroyed()) this.listeners.delete(page);
      else if (listener.waitsWith === undefined) listener.hasMissed = true;
      else this.sendNext(page, listener, state);
    }
  }

  /** A page waits for the next state. `has` is the number of the last one that it took. */
  awaited(page: Page, has: unknown): void {
    const listener = this.listeners.get(page) ?? { sent: [], hasMissed: false };
    this.listeners.set(page, listener);
    listener.waitsWith = numbered(listener, has);
    if (listener.hasMissed) this.sendNext(page, listener, this.stateNow());
  }

  /** Makes the answer to a page's question, which may take a while. */
  answerTo(page: Page | null, has: unknown): (state: MeterState) => MeterCrossing {
    const base = numbered(page && this.listeners.get(page), has);
    return state => this.crossing(base, state);
  }

  private sendNext(page: Page, listener: Listener, state: MeterState): void {
    const crossing = this.crossing(listener.waitsWith ?? null, state);
    listener.sent = [{ number: crossing.number, state }, ...listener.sent.slice(0, 1)];
    listener.waitsWith = undefined;
    listener.hasMissed = false;
    this.send(page, crossing);
  }

  private crossing(base: NumberedState | null, after: MeterState): MeterCrossing {
    const before = base?.state;
    if (this.latest.before !== before || this.latest.after !== after) {
      this.latest = { before, after, change: difference(before, after, keyOf) };
    }
    return { number: ++this.lastNumber, since: base?.number ?? null, change: this.latest.change };
  }
}

/** A page's end. */
export class MeterReceiver {
  private taken: NumberedState | null = null;

  /** The number of the last pushed state. */
  get has(): number | null {
    return this.taken?.number ?? null;
  }

  /** A pushed state; null when it differs from one that this page doesn't have. */
  take(crossing: MeterCrossing): MeterState | null {
    if (crossing.since !== null && crossing.since !== this.has) return null;
    const state = joined(this.taken, crossing);
    this.taken = { number: crossing.number, state };
    return state;
  }

  /** Reads the answer to a question that is asked now. */
  reader(): (answer: MeterCrossing) => MeterState {
    const { taken } = this;
    return answer => joined(taken, answer);
  }
}

function joined(taken: NumberedState | null, { since, change }: MeterCrossing): MeterState {
  const before = since === null ? undefined : taken?.state;
  return (change === undefined ? before : changed(before, change)) as MeterState;
}

function numbered(listener: Listener | null | undefined, has: unknown): NumberedState | null {
  return listener?.sent.find(({ number }) => number === has) ?? null;
}

/** Fights and players have ids; a skill's row and a cast are known by more than the skill. */
const keyOf: KeyOf = item => {
  if (typeof item !== "object" || item === null) return item;
  const { id, entity, skill, at, bySummon } = item as Record<string, number | undefined>;
  return id ?? entity ?? (skill === undefined ? null : skill + (at ?? (bySummon ? 0.5 : 0)));
};

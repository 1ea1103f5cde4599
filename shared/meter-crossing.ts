import type { FightView, MeterState } from "./meter/types";

/**
 * A meter state on its way to a page. Every window gets one four times a second. Past fights are by
 * far the heaviest part and never change, so a push carries only those that are new.
 */
export interface MeterCrossing {
  /** Everything but the past fights, as JSON: written once, a text reaches all windows cheaply. */
  readonly state: string;
  /** Counts up with each change of the past fights. */
  readonly edition: number;
  /** The ids of the past fights of this edition. */
  readonly past: readonly number[];
  /** Those that the edition `since` lacks; all of them when that is null. */
  readonly history: PastFights;
  readonly since: number | null;
}

type PastFights = MeterState["history"];

/** The main process's end. */
export class MeterSender {
  private edition = 0;
  private history: PastFights = [];
  private pushed: { readonly edition: number; readonly history: PastFights } | null = null;

  /** For a page that asked: the past fights always come along. */
  answer(state: MeterState): MeterCrossing {
    const { history, ...rest } = state;
    // An ended fight stays the same object for as long as it is remembered.
    if (history.length !== this.history.length || history.some((it, i) => it !== this.history[i])) {
      this.edition++;
    }
    this.history = history;
    const past = history.map(({ id }) => id);
    return { state: JSON.stringify(rest), edition: this.edition, past, history, since: null };
  }

  /** For every window. */
  push(state: MeterState): MeterCrossing {
    const crossing = this.answer(state);
    const { pushed } = this;
    this.pushed = { edition: crossing.edition, history: crossing.history };
    if (!pushed) return crossing;
    const known = new Set(pushed.history);
    const history = crossing.history.filter(fight => !known.has(fight));
    return { ...crossing, history, since: pushed.edition };
  }
}

/** A page's end. */
export class MeterReceiver {
  private edition: number | null = null;
  private history: PastFights = [];

  /** False when past fights crossed before this page listened. */
  has({ since, edition }: MeterCrossing): boolean {
    return since === null || since === this.edition || edition === this.edition;
  }

  join(crossing: MeterCrossing): MeterState {
    const { state, edition } = crossing;
    const history = edition === this.edition ? this.history : this.whole(crossing);
    // An answer may be older than the last push.
    if (edition >= (this.edition ?? 0)) {
      this.edition = edition;
      this.history = history;
    }
    return { ...(JSON.parse(state) as Omit<MeterState, "history">), history };
  }

  private whole({ past, history }: MeterCrossing): PastFights {
    // Ids begin anew with each reading, so a new fight goes before a known one.
    const fights = new Map([...this.history, ...history].map(fight => [fight.id, fight]));
    return past.map(id => fights.get(id) as FightView);
  }
}

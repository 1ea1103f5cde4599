import { isYoung } from "../../shared/is-young";
import type { Answer } from "../../shared/lookup/types";
import { HttpError } from "../json-answer";

type Found<T> = Extract<Answer<T>, { ok: true }>;

interface CacheDoors {
  readonly now: () => number;
  readonly online: () => boolean;
}

/** Remembers what was read, and has everybody who asks the same at once share one read. */
export class AnswerCache {
  private readonly kept = new Map<string, Found<unknown>>();
  private readonly flying = new Map<string, Promise<Answer<unknown>>>();

  constructor(private readonly doors: CacheDoors) {}

  /**
   * Answers what is kept and younger than `ttl`, else what `read` yields: null when
   * the site has nothing. A record that `keep` refuses is answered, but not kept.
   */
  async ask<T>(
    key: string,
    ttl: number,
    read: () => Promise<T | null>,
    keep: (data: T) => boolean = () => true,
  ): Promise<Answer<T>> {
    const young = this.young<T>(key, ttl);
    if (young) return young;
    const flying = this.flying.get(key) as Promise<Answer<T>> | undefined;
    if (flying) return flying;
    const answer = this.read(key, read, keep).finally(() => this.flying.delete(key));
    this.flying.set(key, answer);
    return answer;
  }

  young<T>(key: string, ttl: number): Found<T> | null {
    const kept = this.kept.get(key) as Found<T> | undefined;
    return kept && isYoung(kept.at, this.doors.now(), ttl) ? kept : null;
  }

  /** What was kept last, however old. */
  last<T>(key: string): T | null {
    return (this.kept.get(key) as Found<T> | undefined)?.data ?? null;
  }

  private async read<T>(
    key: string,
    read: () => Promise<T | null>,
    keep: (data: T) => boolean,
  ): Promise<Answer<T>> {
    try {
      const data = await read();
      if (data === null) return { ok: false, reason: "not-found" };
      const found: Found<T> = { ok: true, data, at: this.doors.now() };
      if (keep(data)) this.kept.set(key, found);
      return found;
    } catch (error) {
      if (error instanceof HttpError && error.status === 404) {
        return { ok: false, reason: "not-found" };
      }
      return { ok: false, reason: this.doors.online() ? "failed" : "offline" };
    }
  }
}

import { Trail } from "./trail";

/** Damage of the last seconds. All that falls between two ticks of the stream is one entry. */
export class RecentDamage {
  private readonly entries = new Trail();

  constructor(private readonly seconds: number) {}

  add(now: number, damage: number): void {
    // What is too old has to go only where its room is needed.
    if (this.entries.isFull) this.forgetBefore(now);
    this.entries.addUp(now, damage);
  }

  merge(other: RecentDamage, now: number): void {
    other.forgetBefore(now);
    this.entries.merge(other.entries);
  }

  perSecond(now: number): number {
    this.forgetBefore(now);
    return this.entries.sum() / this.seconds;
  }

  private forgetBefore(now: number): void {
    const { entries, seconds } = this;
    while (entries.length > 0 && entries.oldestAt <= now - seconds) entries.drop();
  }
}

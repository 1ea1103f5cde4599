/** Damage of the last seconds. All that falls between two ticks of the stream shares one entry. */
export class RecentDamage {
  private readonly entries: { readonly at: number; damage: number }[] = [];
  private sum = 0;

  constructor(private readonly seconds: number) {}

  add(now: number, damage: number): void {
    const last = this.entries.at(-1);
    if (last?.at === now) {
      last.damage += damage;
    } else {
      this.forgetBefore(now);
      this.entries.push({ at: now, damage });
    }
    this.sum += damage;
  }

  merge(other: RecentDamage, now: number): void {
    other.forgetBefore(now);
    if (other.entries.length === 0) return;
    this.entries.push(...other.entries);
    this.entries.sort((a, b) => a.at - b.at);
    this.sum += other.sum;
  }

  perSecond(now: number): number {
    this.forgetBefore(now);
    return this.sum / this.seconds;
  }

  private forgetBefore(now: number): void {
    let [oldest] = this.entries;
    while (oldest && oldest.at <= now - this.seconds) {
      this.sum -= oldest.damage;
      this.entries.shift();
      [oldest] = this.entries;
    }
  }
}

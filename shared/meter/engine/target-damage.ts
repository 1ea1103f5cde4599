/**
 * One being's damage by target, as `Counts` numbers them: from the first one it hit to the last.
 * Targets come and go, so these lie close together, and a hit needs no look-up among thousands.
 */
export class TargetDamage {
  private first = 0;
  private damage: number[] = [];

  add(target: number, damage: number): void {
    if (this.damage.length === 0) this.first = target;
    if (target < this.first) {
      this.damage = [...Array(this.first - target).fill(0), ...this.damage];
      this.first = target;
    }
    const place = target - this.first;
    while (this.damage.length <= place) this.damage.push(0);
    this.damage[place] = (this.damage[place] as number) + damage;
  }

  on(target: number): number {
    return this.damage[target - this.first] ?? 0;
  }

  /** `numbers` are those that the other's targets have here. */
  merge(other: TargetDamage, numbers?: readonly number[]): void {
    other.damage.forEach((damage, place) => {
      const target = other.first + place;
      if (damage > 0) this.add(numbers ? (numbers[target] as number) : target, damage);
    });
  }
}

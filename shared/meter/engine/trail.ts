/** Room for so many numbers at first; always a power of 2. */
const ROOM = 16;

/**
 * Numbers with the time of each, the oldest first. In a siege every hit and every cast adds one, so
 * they go round in one array: none is an object, and nothing moves when the oldest is dropped.
 */
export class Trail {
  length = 0;
  /** Time and number in turns. */
  private ring: number[] = Array(2 * ROOM).fill(0);
  private oldest = 0;

  /** One more would need more room. */
  get isFull(): boolean {
    return 2 * this.length === this.ring.length;
  }

  get oldestAt(): number {
    return this.ring[this.place(0)] as number;
  }

  get latestAt(): number {
    return this.ring[this.place(this.length - 1)] as number;
  }

  add(at: number, value: number): void {
    if (this.isFull) this.grow();
    const place = this.place(this.length++);
    this.ring[place] = at;
    this.ring[place + 1] = value;
  }

  /** Adds to the latest number unless that is older. */
  addUp(at: number, value: number): void {
    const latest = this.place(this.length - 1);
    if (this.length > 0 && (this.ring[latest] as number) >= at) {
      this.ring[latest + 1] = (this.ring[latest + 1] as number) + value;
    } else {
      this.add(at, value);
    }
  }

  /** Takes out the oldest number. */
  drop(): number {
    const value = this.ring[this.place(0) + 1] as number;
    this.oldest++;
    this.length--;
    return value;
  }

  sum(): number {
    let sum = 0;
    for (let i = 0; i < this.length; i++) sum += this.ring[this.place(i) + 1] as number;
    return sum;
  }

  map<T>(make: (value: number, at: number) => T): T[] {
    const made: T[] = [];
    for (let i = 0; i < this.length; i++) {
      const place = this.place(i);
      made.push(make(this.ring[place + 1] as number, this.ring[place] as number));
    }
    return made;
  }

  /** Puts another trail's numbers among its own. */
  merge(other: Trail): void {
    let marks = other.map((value, at) => ({ at, value }));
    if (this.length > 0 && other.length > 0 && other.oldestAt < this.latestAt) {
      marks = [...this.map((value, at) => ({ at, value })), ...marks].sort((a, b) => a.at - b.at);
      this.length = 0;
    }
    for (const { at, value } of marks) this.add(at, value);
  }

  private place(index: number): number {
    return (2 * (this.oldest + index)) & (this.ring.length - 1);
  }

  private grow(): void {
    const { ring } = this;
    const begin = this.place(0);
    const grown: number[] = Array(2 * ring.length).fill(0);
    for (let i = 0; i < ring.length; i++) {
      grown[i] = ring[(begin + i) & (ring.length - 1)] as number;
    }
    this.ring = grown;
    this.oldest = 0;
  }
}

/** The least room a new buffer has. */
const ROOM = 1 << 16;

/**
 * Bytes that came in pieces of any size and wait to be used. More of them may take the place of used
 * ones: whatever is cut out of the queue has to be read before the next piece comes.
 */
export class ByteQueue {
  private buffer = new Uint8Array(0);
  private head = 0;
  private tail = 0;

  get length(): number {
    return this.tail - this.head;
  }

  push(bytes: Uint8Array): void {
    this.grow(bytes.length).set(bytes);
  }

  /** The place of `count` more bytes, for the caller to fill. */
  grow(count: number): Uint8Array {
    if (this.tail + count > this.buffer.length) {
      const held = this.bytes;
      // Twice what is held, so that a long wait in small pieces copies each byte only a few times.
      const room = 2 * (held.length + count);
      if (room > this.buffer.length) this.buffer = new Uint8Array(Math.max(ROOM, room));
      this.buffer.set(held);
      this.head = 0;
      this.tail = held.length;
    }
    this.tail += count;
    return this.buffer.subarray(this.tail - count, this.tail);
  }

  /** All that waits. */
  get bytes(): Uint8Array {
    return this.buffer.subarray(this.head, this.tail);
  }

  drop(count: number): void {
    this.head += count;
  }

  clear(): void {
    this.head = this.tail;
  }
}

/** Writes little-endian fields one after the other. */
export class ByteWriter {
  private bytes = new Uint8Array(64);
  private length = 0;

  u8(value: number): this {
    if (this.length === this.bytes.length) {
      const more = new Uint8Array(this.length * 2);
      more.set(this.bytes);
      this.bytes = more;
    }
    this.bytes[this.length++] = value;
    return this;
  }

  u16(value: number): this {
    return this.u8(value).u8(value >>> 8);
  }

  u32(value: number): this {
    return this.u16(value).u16(value >>> 16);
  }

  u64(value: number): this {
    return this.u32(value % 2 ** 32).u32(Math.floor(value / 2 ** 32));
  }

  f32(value: number): this {
    return this.raw(new Uint8Array(new Float32Array([value]).buffer));
  }

  varint(value: number): this {
    let left = value;
    for (; left >= 0x80; left = Math.floor(left / 0x80)) this.u8((left % 0x80) | 0x80);
    return this.u8(left);
  }

  text(value: string): this {
    const bytes = new TextEncoder().encode(value);
    return this.varint(bytes.length).raw(bytes);
  }

  raw(bytes: Iterable<number>): this {
    for (const byte of bytes) this.u8(byte);
    return this;
  }

  /** Fields that the meter doesn't read. */
  fill(count: number, value = 0): this {
    for (let i = 0; i < count; i++) this.u8(value);
    return this;
  }

  /** Fills up to a length that the reader asks for. */
  padTo(length: number): this {
    return this.fill(Math.max(0, length - this.length));
  }

  done(): Uint8Array {
    return this.bytes.slice(0, this.length);
  }
}

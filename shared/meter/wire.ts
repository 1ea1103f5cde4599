/** Opcode of a compressed container of further frames. */
export const BOX = 0xffff;

/**
 * One message of the game stream, cut out but not yet read. Whoever gets frames reads each at once:
 * the next one may be the same object. New ones for thousands a second, each with a view of its
 * own, would push what the meter counts out of the processor's cache.
 */
export class Frame {
  constructor(
    /** Offset in the bytes it was cut from; for frames of a FrameStream, in the whole server stream. */
    public at: number,
    public op: number,
    public readonly bytes: Uint8Array,
    /** Where in the bytes its body lies. */
    public from = 0,
    public to = bytes.length,
  ) {}

  get body(): Uint8Array {
    return this.bytes.subarray(this.from, this.to);
  }

  get length(): number {
    return this.to - this.from;
  }
}

/** Groups past the ninth lie above 2^63: they are passed over, so that no run of bytes gives infinity. */
const VARINT_GROUPS = 9;

/**
 * An unsigned integer in groups of 7 bits, the lowest first; the top bit of a byte says that another
 * follows. When the bytes end before the integer does, the groups read so far count.
 */
export function varint(
  bytes: Uint8Array,
  at: number,
  mostBytes = Number.POSITIVE_INFINITY,
): { value: number; size: number } {
  let value = 0;
  let size = 0;
  let scale = 1;
  while (size < mostBytes && at + size < bytes.length) {
    const byte = bytes[at + size] as number;
    if (size < VARINT_GROUPS) value += (byte & 0x7f) * scale;
    size++;
    if (byte < 0x80) break;
    scale *= 128;
  }
  return { value, size };
}

/**
 * Cuts whole frames: a varint of the body's length plus 6, the opcode with its low byte first, the
 * body. Answers how many bytes at the end make no whole frame.
 */
export function splitFrames(bytes: Uint8Array, onFrame: (frame: Frame) => void): number {
  const read = new Reader(bytes);
  const frame = new Frame(0, 0, bytes);
  while (read.left > 0) {
    frame.at = read.at;
    const length = read.varint() - 4;
    frame.op = opcodeAt(bytes, read.at);
    frame.from = read.at + 2;
    frame.to = read.at + length;
    if (length < 2 || frame.to > bytes.length) return bytes.length - frame.at;
    read.at = frame.to;
    onFrame(frame);
  }
  return 0;
}

export function opcodeAt(bytes: Uint8Array, at: number): number {
  return (bytes[at] ?? 0) | ((bytes[at + 1] ?? 0) << 8);
}

const NO_BYTES = new Uint8Array(0);

/** Reads little-endian fields one after the other. Whatever lies past the end reads as zero. */
export class Reader {
  constructor(
    private bytes: Uint8Array,
    public at = 0,
    private end = bytes.length,
  ) {}

  /** Begins anew with a frame's body. */
  open({ bytes, from, to }: Frame): void {
    this.bytes = bytes;
    this.at = from;
    this.end = to;
  }

  /** Negative once a read has passed the end. */
  get left(): number {
    return this.end - this.at;
  }

  /** All that wasn't read. */
  get rest(): Uint8Array {
    return this.left > 0 ? this.bytes.subarray(this.at, this.end) : NO_BYTES;
  }

  varint(): number {
    const { bytes, end } = this;
    let at = this.at;
    let value = 0;
    // Nearly all fit in 28 bits, where shifting will do.
    for (let shift = 0; shift < 28 && at < end; shift += 7) {
      const byte = bytes[at++] as number;
      value |= (byte & 0x7f) << shift;
      if (byte < 0x80) {
        this.at = at;
        return value;
      }
    }
    const long = varint(bytes, this.at, end - this.at);
    this.at += long.size;
    return long.value;
  }

  u8(): number {
    const at = this.at++;
    return at < this.end ? (this.bytes[at] as number) : 0;
  }

  u16(): number {
    return this.u8() | (this.u8() << 8);
  }

  u32(): number {
    const { bytes, at } = this;
    if (at + 4 > this.end) return (this.u16() | (this.u16() << 16)) >>> 0;
    this.at = at + 4;
    const low = (bytes[at] as number) | ((bytes[at + 1] as number) << 8);
    return (low | ((bytes[at + 2] as number) << 16) | ((bytes[at + 3] as number) << 24)) >>> 0;
  }

  u64(): number {
    return this.u32() + this.u32() * 2 ** 32;
  }

  f32(): number {
    floatBits[0] = this.u32();
    return float[0] as number;
  }

  /** A varint of the byte count, then UTF-8. */
  text(): string {
    const length = this.varint();
    const start = this.at;
    this.at += length;
    return length === 0 ? "" : utf8.decode(this.bytes.subarray(start, Math.min(this.at, this.end)));
  }

  skip(count: number): void {
    this.at += count;
  }
}

const float = new Float32Array(1);
const floatBits = new Uint32Array(float.buffer);

// Every place this runs in has the decoder, but the language's own types don't name it.
declare const TextDecoder: new () => { decode(bytes: Uint8Array): string };
const utf8 = new TextDecoder();

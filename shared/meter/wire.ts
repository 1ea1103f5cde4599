import type { Frame } from "./events";

/** Opcode of a compressed container of further frames. */
export const BOX = 0xffff;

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
 * body. `rest` counts the bytes at the end that make no whole frame.
 */
export function splitFrames(bytes: Uint8Array): { frames: Frame[]; rest: number } {
  const frames: Frame[] = [];
  let at = 0;
  while (at < bytes.length) {
    const { value, size } = varint(bytes, at);
    const end = at + value - 4 + size;
    const body = at + size + 2;
    if (end < body || end > bytes.length) break;
    frames.push({ at, op: opcodeAt(bytes, at + size), body: bytes.subarray(body, end) });
    at = end;
  }
  return { frames, rest: bytes.length - at };
}

export function opcodeAt(bytes: Uint8Array, at: number): number {
  return (bytes[at] ?? 0) | ((bytes[at + 1] ?? 0) << 8);
}

/** Reads little-endian fields one after the other. Whatever lies past the end reads as zero. */
export class Reader {
  at = 0;

  constructor(readonly bytes: Uint8Array) {}

  /** Negative once a read has passed the end. */
  get left(): number {
    return this.bytes.length - this.at;
  }

  varint(): number {
    const { value, size } = varint(this.bytes, this.at);
    this.at += size;
    return value;
  }

  u8(): number {
    return this.bytes[this.at++] ?? 0;
  }

  u16(): number {
    return this.u8() | (this.u8() << 8);
  }

  u32(): number {
    return (this.u16() | (this.u16() << 16)) >>> 0;
  }

  u64(): number {
    return this.u32() + this.u32() * 2 ** 32;
  }

  f32(): number {
    floatBits.setUint32(0, this.u32());
    return floatBits.getFloat32(0);
  }

  /** A varint of the byte count, then UTF-8. */
  text(): string {
    const length = this.varint();
    const start = this.at;
    this.at += length;
    return length === 0 ? "" : utf8.decode(this.bytes.subarray(start, start + length));
  }

  skip(count: number): void {
    this.at += count;
  }
}

const floatBits = new DataView(new ArrayBuffer(4));

// Every place this runs in has the decoder, but the language's own types don't name it.
declare const TextDecoder: new () => { decode(bytes: Uint8Array): string };
const utf8 = new TextDecoder();

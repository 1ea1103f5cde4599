import { BOX } from "../../shared/meter/wire";
import { ByteWriter } from "./byte-writer";
import type { Message } from "./messages";

/** A container of frames; the frames in it may end in the middle of one. */
export function box(frames: Uint8Array, declaredSize = frames.length): Message {
  return { op: BOX, body: new ByteWriter().u32(declaredSize).raw(lz4Pack(frames)).done() };
}

/** Makes one LZ4 block. */
export function lz4Pack(bytes: Uint8Array): Uint8Array {
  const SHORTEST_MATCH = 4;
  const FARTHEST_MATCH = 0xffff;
  // The format wants the last five bytes as they are, and no match begun in the last twelve.
  const lastMatchEnd = bytes.length - 5;
  const lastMatchStart = bytes.length - 12;
  const out = new ByteWriter();
  const seenAt = new Map<number, number>();
  let literals = 0;
  let at = 0;
  while (at <= lastMatchStart) {
    const key = new DataView(bytes.buffer, bytes.byteOffset).getUint32(at);
    const earlier = seenAt.get(key) ?? Number.NEGATIVE_INFINITY;
    seenAt.set(key, at);
    if (at - earlier > FARTHEST_MATCH) {
      at++;
      continue;
    }
    let length = SHORTEST_MATCH;
    while (at + length < lastMatchEnd && bytes[at + length] === bytes[earlier + length]) length++;
    sequence(out, bytes.subarray(literals, at), { offset: at - earlier, length });
    at += length;
    literals = at;
  }
  sequence(out, bytes.subarray(literals), null);
  return out.done();
}

function sequence(
  out: ByteWriter,
  literals: Uint8Array,
  match: { offset: number; length: number } | null,
): void {
  const matchCount = match ? match.length - 4 : 0;
  out.u8((Math.min(15, literals.length) << 4) | Math.min(15, matchCount));
  count(out, literals.length);
  out.raw(literals);
  if (!match) return;
  out.u16(match.offset);
  count(out, matchCount);
}

/** What of a count does not fit the token's 4 bits. */
function count(out: ByteWriter, value: number): void {
  if (value < 15) return;
  let left = value - 15;
  for (; left >= 255; left -= 255) out.u8(255);
  out.u8(left);
}

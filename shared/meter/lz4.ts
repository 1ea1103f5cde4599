/** No byte of a block can add more than this many to the result. */
const MOST_PER_BYTE = 255;
/** Room behind a run that is copied in steps of four bytes. */
const SPARE = 3;

/**
 * Unpacks one LZ4 block that is said to give `size` bytes. A shorter result means that the block is
 * damaged.
 */
export function lz4Block(
  src: Uint8Array,
  size: number,
  /** Gives the place to unpack to. */
  place = (size: number): Uint8Array => new Uint8Array(size),
): Uint8Array {
  // A few bytes that claim megabytes must not cost an allocation each.
  if (size > src.length * MOST_PER_BYTE) return new Uint8Array(0);
  const out = place(size);
  // Most runs are a few bytes long. They are copied four at a time, and up to three too many: whatever
  // comes next takes their place.
  const words = new DataView(out.buffer, out.byteOffset, size);
  const srcWords = new DataView(src.buffer, src.byteOffset, src.length);
  let from = 0;
  let to = 0;
  while (from < src.length && to < size) {
    // A count too big for its 4 bits goes on in bytes that add up, until one of them is not 255.
    const token = src[from++] as number;
    let literals = token >> 4;
    if (literals === 15) {
      do literals += src[from] ?? 0;
      while (src[from++] === 255);
    }
    if (to + literals > size) break;
    if (from + literals + SPARE <= src.length && to + literals + SPARE <= size) {
      for (let at = 0; at < literals; at += 4) {
        words.setUint32(to + at, srcWords.getUint32(from + at));
      }
      from += literals;
      to += literals;
    } else {
      const literalsEnd = Math.min(from + literals, src.length);
      while (from < literalsEnd) out[to++] = src[from++] as number;
    }
    if (from >= src.length || to === size) break;

    const offset = (src[from] as number) | ((src[from + 1] ?? 0) << 8);
    from += 2;
    let length = (token & 15) + 4;
    if (length === 19) {
      do length += src[from] ?? 0;
      while (src[from++] === 255);
    }
    if (offset === 0 || offset > to) break;
    // A match may overlap its own result: byte by byte it repeats the latest bytes.
    if (offset >= 4 && to + length + SPARE <= size) {
      for (let at = to; at < to + length; at += 4) {
        words.setUint32(at, words.getUint32(at - offset));
      }
      to += length;
    } else {
      const matchEnd = Math.min(to + length, size);
      for (; to < matchEnd; to++) out[to] = out[to - offset] as number;
    }
  }
  return to === size ? out : out.subarray(0, to);
}

import { box } from "./box";
import { filler, frameBytes, type Message, tick } from "./messages";
import type { Beat } from "./teller";

/** A replay reads so many bytes at a time: one beat in each keeps it from moving in jumps. */
const BEAT_BYTES = 4096;

/** The server's bytes as they are, with two losses: a box that does not open and a frame that is none. */
export function streamBytes(beats: readonly Beat[]): Uint8Array {
  let losses = 0;
  return joined(
    beats.map(beat => {
      if (!beat.lost) return beatBytes(beat);
      const frames = joined(beat.messages.map(frameBytes));
      return losses++ % 2 === 0
        ? frameBytes(box(frames, frames.length + 1))
        : joined([Uint8Array.of(5), frames]);
    }),
  );
}

/** The time first; most of the rest lies in boxes, and the two of a beat share a frame. */
export function beatBytes({ ms, messages }: Beat): Uint8Array {
  const frames = joined(messages.map(frameBytes));
  const half = frames.length >> 1;
  const boxed = (ms / 250) % 5 !== 0 && half > 40;
  const said = joined([
    frameBytes(tick(ms)),
    ...(boxed ? [frames.subarray(0, half), frames.subarray(half)].map(boxBytes) : [frames]),
  ]);
  const left = BEAT_BYTES - said.length;
  return left > 16 ? joined([said, frameBytes(exactly(left))]) : said;
}

function boxBytes(frames: Uint8Array): Uint8Array {
  return frameBytes(box(frames));
}

/** A frame of `length` bytes that says nothing to the meter. */
function exactly(length: number): Message {
  const head = length - 4 < 122 ? 3 : 4;
  return filler(length - head);
}

export function joined(parts: readonly Uint8Array[]): Uint8Array {
  const all = new Uint8Array(parts.reduce((sum, part) => sum + part.length, 0));
  let at = 0;
  for (const part of parts) {
    all.set(part, at);
    at += part.length;
  }
  return all;
}

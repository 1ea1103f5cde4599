import { ByteQueue } from "./byte-queue";
import { lz4Block } from "./lz4";
import { BOX, Frame, opcodeAt, Reader, splitFrames, varint } from "./wire";

/** The longest frame, and the most that a box may unpack to. */
export const MAX_FRAME = 1 << 22;

/** A tick frame begins with these bytes; its body always has 8. */
const TICK = [0x0e, 0x00, 0x36] as const;
const TICK_LENGTH = 11;

/** High bytes of the opcodes that make a frame believable after a loss. */
const KNOWN_GROUPS = new Set([0x36, 0x37, 0x38, 0x8d]);

/**
 * Cuts the server's bytes into frames and opens the boxes among them. After a loss it finds the
 * frames again at the next tick.
 */
export class FrameStream {
  private readonly held = new ByteQueue();
  /** Where the held bytes begin in the server's stream, missing bytes counted. */
  private offset = 0;
  /** Length of the frame that is being waited for, once its header has been read. */
  private need = 0;
  /** Whether the held bytes begin with a frame. */
  private synced = true;

  /** The start of an inner frame, to be finished by the next box. */
  private readonly carry = new ByteQueue();
  private carryNeed = 0;
  /** Whether a box goes on where the last one ended. */
  private innerSynced = true;

  constructor(
    private readonly onFrame: (frame: Frame) => void,
    /** Told the size of every loss in bytes. */
    private readonly onLost: (count: number) => void = () => {},
  ) {}

  /** Bytes held that make no whole frame yet. */
  get pending(): number {
    return this.held.length + this.carry.length;
  }

  /** The next bytes of the stream. Every frame they finish is handed on before this returns. */
  push(bytes: Uint8Array): void {
    this.held.push(bytes);
    if (!this.synced) this.resync();
    while (this.synced && !this.cut()) this.resync();
  }

  /** `count` bytes of the stream are missing here. */
  gap(count: number): void {
    this.pass(this.held.length);
    this.offset += count;
    this.loseFrames();
    this.onLost(count);
  }

  private pass(count: number): void {
    this.held.drop(count);
    this.offset += count;
  }

  private loseFrames(): void {
    this.need = 0;
    this.synced = false;
    this.loseInnerFrames();
  }

  private loseInnerFrames(): void {
    this.carry.clear();
    this.carryNeed = 0;
    this.innerSynced = false;
  }

  /** Hands on the frames that are held whole; false when it came upon bytes that are no frame. */
  private cut(): boolean {
    if (this.held.length < this.need) return true;
    const bytes = this.held.bytes;
    const frame = new Frame(0, 0, bytes);
    let at = 0;
    for (;;) {
      const header = headerAt(bytes, at);
      if (header === "bad") {
        this.loseFrames();
        this.onLost(this.held.length);
        return false;
      }
      if (header === "more" || at + header.length > bytes.length) {
        this.need = header === "more" ? 0 : header.length;
        return true;
      }
      frame.at = this.offset;
      frame.op = header.op;
      frame.from = at + header.size;
      at += header.length;
      frame.to = at;
      this.pass(header.length);
      if (frame.op === BOX) this.unbox(frame);
      else this.onFrame(frame);
    }
  }

  /** Looks for a tick with a believable frame behind it, and drops what lies before. */
  private resync(): void {
    const bytes = this.held.bytes;
    let at = bytes.indexOf(TICK[0]);
    for (; at >= 0 && at + TICK.length <= bytes.length; at = bytes.indexOf(TICK[0], at + 1)) {
      if (bytes[at + 1] !== TICK[1] || bytes[at + 2] !== TICK[2]) continue;
      const next = headerAt(bytes, at + TICK_LENGTH);
      if (next === "bad") continue;
      if (next !== "more" && next.op !== BOX && !KNOWN_GROUPS.has(next.op >> 8)) continue;
      this.pass(at);
      this.synced = next !== "more";
      return;
    }
    // The last two bytes may begin a tick.
    this.pass(Math.max(0, bytes.length - (TICK.length - 1)));
  }

  /** A box is the unpacked size and one LZ4 block of frames. */
  private unbox({ at, body }: Frame): void {
    const size = body.length < 4 ? 0 : new Reader(body).u32();
    const opens =
      size > 0 &&
      size <= MAX_FRAME &&
      lz4Block(body.subarray(4), size, count => this.carry.grow(count)).length === size;
    if (!opens) {
      this.loseInnerFrames();
      this.onLost(body.length);
      return;
    }

    if (this.carry.length < this.carryNeed) return;
    const first = headerAt(this.carry.bytes, 0);
    const isWhole = typeof first === "object" && first.length <= this.carry.length;
    if (!this.innerSynced && !(isWhole && KNOWN_GROUPS.has(first.op >> 8))) {
      // Perhaps the end of a frame whose start was lost.
      this.carry.clear();
      return;
    }
    this.innerSynced = true;
    const rest = splitFrames(this.carry.bytes, frame => {
      frame.at = at;
      this.onFrame(frame);
    });
    this.carry.drop(this.carry.length - rest);
    const unfinished = headerAt(this.carry.bytes, 0);
    this.carryNeed = typeof unfinished === "object" ? unfinished.length : 0;
    // No later box could finish this one, and all of them would be kept for it.
    if (unfinished !== "bad") return;
    this.loseInnerFrames();
    this.onLost(body.length);
  }
}

interface Header {
  /** Of the whole frame. */
  length: number;
  /** Of the length field and the opcode, which come before the body. */
  size: number;
  op: number;
}

/** Every header is read into this one, so whoever asks for one uses it before asking for the next. */
const header: Header = { length: 0, size: 0, op: 0 };

/** "more" when the bytes end before the header does, "bad" when no frame begins like this. */
function headerAt(bytes: Uint8Array, at: number): Header | "more" | "bad" {
  const MOST = 4;
  // One byte past the longest length field tells all: a long run of high bits is not read to its end.
  const { value, size } = varint(bytes, at, MOST + 1);
  if (size > MOST) return "bad";
  if (size === 0 || (bytes[at + size - 1] as number) >= 0x80) return "more";
  const length = value - 4 + size;
  if (length < size + 2 || length > MAX_FRAME) return "bad";
  if (at + size + 2 > bytes.length) return "more";
  header.length = length;
  header.size = size + 2;
  header.op = opcodeAt(bytes, at + size);
  return header;
}

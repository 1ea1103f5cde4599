/** What the meter needs of one captured packet. */
export interface TcpSegment {
  srcIp: string;
  srcPort: number;
  dstPort: number;
  seq: number;
  /** A view into the packet. */
  payload: Uint8Array;
}

/** Reads a raw IPv4 packet; null when it carries no TCP. */
export function tcpPayload(packet: Uint8Array): TcpSegment | null {
  const TCP = 6;
  if (packet.length < 40 || byte(packet, 0) >> 4 !== 4 || packet[9] !== TCP) return null;
  const tcp = (byte(packet, 0) & 15) * 4;
  // What was captured beyond the packet's own length is padding of the link.
  const end = Math.min(packet.length, u16(packet, 2));
  if (end < tcp + 20) return null;
  const start = tcp + (byte(packet, tcp + 12) >> 4) * 4;
  return {
    srcIp: ipv4At(packet, 12),
    srcPort: u16(packet, tcp),
    dstPort: u16(packet, tcp + 2),
    seq: u16(packet, tcp + 4) * 2 ** 16 + u16(packet, tcp + 6),
    payload: packet.subarray(start, Math.max(start, end)),
  };
}

/** The address in four bytes of a packet: the sender's at 12, the receiver's at 16. */
export function ipv4At(packet: Uint8Array, at: number): string {
  return `${packet[at]}.${packet[at + 1]}.${packet[at + 2]}.${packet[at + 3]}`;
}

/** How far sequence number `a` lies after `b`, in a circle of 2^32: from -2^31 to 2^31 - 1. */
export function distance(a: number, b: number): number {
  return (a - b) | 0;
}

/** What the receiver missed is sent again within that time; what only the capture missed never is. */
const MOST_WAIT_MS = 3_000;

interface EarlyPiece {
  readonly bytes: Uint8Array;
  /** Since when it waits. */
  readonly since: number;
}

/** Puts the payloads of one direction of one connection back in order. */
export class TcpStream {
  /** Sequence number of the next byte to hand on. */
  private next: number | null = null;
  /** Pieces that came early, by sequence number. Whichever came first stands first. */
  private readonly waiting = new Map<number, EarlyPiece>();
  private waitingBytes = 0;

  constructor(
    private readonly onBytes: (bytes: Uint8Array) => void,
    /** Told how many bytes are missing, at the place where they are. */
    private readonly onHole: (count: number) => void,
    /** How much may wait behind a missing piece before it is given up. */
    private readonly limit = 256 * 1024,
  ) {}

  get pending(): number {
    return this.waitingBytes;
  }

  /** `now` in milliseconds, on a clock that nobody sets. */
  push(seq: number, payload: Uint8Array, now = 0): void {
    if (payload.length === 0) return;
    this.next ??= seq;
    const ahead = distance(seq, this.next);
    if (ahead > 0) {
      this.keep(seq, payload, now);
      if (this.waitingBytes > this.limit) this.giveUp();
    } else if (ahead + payload.length > 0) {
      this.deliver(payload.subarray(-ahead));
    }
    while (this.waitsSince <= now - MOST_WAIT_MS) this.giveUp();
  }

  /** Nothing more comes: hands on what still waits for a missing piece. */
  end(): void {
    while (this.waiting.size > 0) this.giveUp();
  }

  reset(): void {
    this.next = null;
    this.waiting.clear();
    this.waitingBytes = 0;
  }

  /** Since when it is known that a piece is missing at `next`. */
  private get waitsSince(): number {
    for (const { since } of this.waiting.values()) return since;
    return Number.POSITIVE_INFINITY;
  }

  private keep(seq: number, payload: Uint8Array, now: number): void {
    const known = this.waiting.get(seq);
    const more = payload.length - (known?.bytes.length ?? 0);
    if (more <= 0) return;
    // A copy, as Node's `slice` wouldn't give: whoever captured the packet may use its buffer again.
    this.waiting.set(seq, { bytes: new Uint8Array(payload), since: known?.since ?? now });
    this.waitingBytes += more;
  }

  private take(seq: number): Uint8Array | undefined {
    const piece = this.waiting.get(seq);
    if (!piece) return undefined;
    this.waiting.delete(seq);
    this.waitingBytes -= piece.bytes.length;
    return piece.bytes;
  }

  private deliver(bytes: Uint8Array): void {
    let due: Uint8Array | undefined = bytes;
    while (due) {
      if (due.length > 0) {
        this.next = ((this.next ?? 0) + due.length) >>> 0;
        this.onBytes(due);
      }
      due = this.takeDue(this.next ?? 0);
    }
  }

  /** What a waiting piece adds at `next`: nothing of an old one, part of one that overlaps. */
  private takeDue(next: number): Uint8Array | undefined {
    if (this.waiting.size === 0) return undefined;
    const exact = this.take(next);
    if (exact) return exact;
    for (const seq of this.waiting.keys()) {
      const behind = distance(next, seq);
      if (behind > 0) return this.take(seq)?.subarray(behind);
    }
    return undefined;
  }

  /** Goes on at the earliest waiting piece. */
  private giveUp(): void {
    let earliest: number | undefined;
    for (const seq of this.waiting.keys()) {
      if (earliest === undefined || distance(seq, earliest) < 0) earliest = seq;
    }
    if (earliest === undefined) return;
    const hole = distance(earliest, this.next ?? earliest);
    this.next = earliest;
    if (hole > 0) this.onHole(hole);
    this.deliver(this.take(earliest) as Uint8Array);
  }
}

function byte(bytes: Uint8Array, at: number): number {
  return bytes[at] ?? 0;
}

function u16(bytes: Uint8Array, at: number): number {
  return (byte(bytes, at) << 8) | byte(bytes, at + 1);
}

import type { TcpSegment } from "../../shared/meter/tcp";
import type { GameConnection } from "./game";

interface KeptPacket extends TcpSegment {
  /** When it came. */
  readonly at: number;
}

interface Spoken {
  readonly first: number;
  last: number;
}

/** Longer than a connection that broke off unannounced takes to be found out and its successor to be seen. */
const KEEP_MS = 10_000;
const KEEP_BYTES = 4 * 1024 * 1024;
/** A connection to a game that runs is never silent for so long. */
const FORGET_MS = 600_000;

/**
 * The last seconds of every connection that is not being read. A new connection to the game is found
 * a moment after it opens, and its first packets say things that the game says only once.
 */
export class KeptPackets {
  /** Oldest first. */
  private readonly packets = new Set<KeptPacket>();
  private bytes = 0;
  private readonly spoken = new Map<string, Spoken>();

  keep(segment: TcpSegment, now: number): void {
    // A copy, as Node's `slice` wouldn't give: what was captured is cut out of a far larger buffer.
    const payload = new Uint8Array(segment.payload);
    this.packets.add({ ...segment, payload, at: now });
    this.bytes += segment.payload.length;
    this.note(segment, now);
    for (const packet of this.packets) {
      if (isFresh(packet, now) && this.bytes <= KEEP_BYTES) break;
      this.drop(packet);
    }
  }

  /** Takes out a connection's packets and gives those that are still fresh, as they came. */
  take(connection: GameConnection, now: number): KeptPacket[] {
    const own = [...this.packets].filter(packet => isFromServer(packet, connection));
    for (const packet of own) this.drop(packet);
    return own.filter(packet => isFresh(packet, now));
  }

  /** When a connection spoke while it wasn't read. */
  spoke({ ip, port, local }: GameConnection): Spoken | null {
    return this.spoken.get(`${ip}:${port} ${local}`) ?? null;
  }

  clear(): void {
    this.packets.clear();
    this.spoken.clear();
    this.bytes = 0;
  }

  private note({ srcIp, srcPort, dstPort }: TcpSegment, now: number): void {
    const name = `${srcIp}:${srcPort} ${dstPort}`;
    const spoken = this.spoken.get(name);
    if (spoken) {
      spoken.last = now;
      return;
    }
    for (const [other, { last }] of this.spoken) {
      if (now - last > FORGET_MS) this.spoken.delete(other);
    }
    this.spoken.set(name, { first: now, last: now });
  }

  private drop(packet: KeptPacket): void {
    this.packets.delete(packet);
    this.bytes -= packet.payload.length;
  }
}

export function isFromServer(segment: TcpSegment, { ip, port, local }: GameConnection): boolean {
  return segment.srcPort === port && segment.dstPort === local && segment.srcIp === ip;
}

function isFresh(packet: KeptPacket, now: number): boolean {
  return now - packet.at <= KEEP_MS;
}

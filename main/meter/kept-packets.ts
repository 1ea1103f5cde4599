import type { TcpSegment } from "../../shared/meter/tcp";
import type { GameConnection } from "./game";

interface KeptPacket extends TcpSegment {
  /** When it came. */
  readonly at: number;
}

/** Longer than a connection that broke off unannounced takes to be found out and its successor to be seen. */
const KEEP_MS = 10_000;
const KEEP_BYTES = 4 * 1024 * 1024;

/**
 * The last seconds of every connection that is not being read. A new connection to the game is found
 * a moment after it opens, and its first packets say things that the game says only once.
 */
export class KeptPackets {
  /** Oldest first. */
  private readonly packets = new Set<KeptPacket>();
  private bytes = 0;

  keep(segment: TcpSegment, now: number): void {
    // A copy, as Node's `slice` wouldn't give: what was captured is cut out of a far larger buffer.
    const payload = new Uint8Array(segment.payload);
    this.packets.add({ ...segment, payload, at: now });
    this.bytes += segment.payload.length;
    for (const packet of this.packets) {
      if (isFresh(packet, now) && this.bytes <= KEEP_BYTES) break;
      this.drop(packet);
    }
  }

  /** A connection's packets that are still fresh, as they came. */
  of(connection: GameConnection, now: number): KeptPacket[] {
    return [...this.packets].filter(
      packet => isFresh(packet, now) && isFromServer(packet, connection),
    );
  }

  /** The same, and takes them out. */
  take(connection: GameConnection, now: number): KeptPacket[] {
    const own = this.of(connection, now);
    for (const packet of own) this.drop(packet);
    return own;
  }

  clear(): void {
    this.packets.clear();
    this.bytes = 0;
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

import { ByteWriter } from "./byte-writer";
import { frameBytes } from "./messages";
import { beatBytes, joined } from "./stream-bytes";
import type { Beat } from "./teller";

export interface Endpoint {
  ip: string;
  port: number;
}

/** A raw IPv4 packet and when it was captured. */
export interface Packet {
  ms: number;
  bytes: Uint8Array;
}

export const SERVER_END: Endpoint = { ip: "203.0.113.10", port: 13328 };
export const CLIENT_END: Endpoint = { ip: "192.168.1.20", port: 50123 };

const SEGMENT = 1400;
const PUSH_ACK = 0x18;

/**
 * The story as a capture would hold it: lost beats are missing, some segments come twice or out of
 * order, the client answers, and other programs talk too.
 */
export function packets(
  beats: readonly Beat[],
  server = SERVER_END,
  client = CLIENT_END,
): Packet[] {
  const web: Endpoint = { ip: "198.51.100.7", port: 443 };
  const captured: Packet[] = [];
  // Soon the numbers begin again at 0.
  let seq = 2 ** 32 - 30_000;
  for (const [i, beat] of beats.entries()) {
    const bytes = beat.lost ? joined(beat.messages.map(frameBytes)) : beatBytes(beat);
    const segments: Packet[] = [];
    for (let at = 0; at < bytes.length; at += SEGMENT) {
      const payload = bytes.subarray(at, at + SEGMENT);
      const packet = tcpPacket(server, client, seq, payload);
      segments.push({ ms: beat.ms + segments.length, bytes: packet });
      seq = (seq + payload.length) % 2 ** 32;
    }
    if (beat.lost) continue;
    if (i % 9 === 4) segments.reverse();
    if (i % 11 === 5) segments.push(...segments.slice(0, 1));
    const answer = new Uint8Array(i % 3 === 0 ? 0 : 24).fill(i);
    captured.push(...segments, {
      ms: beat.ms + 20,
      bytes: tcpPacket(client, server, i * 24, answer),
    });
    if (i % 8 === 0) {
      captured.push({ ms: beat.ms + 30, bytes: tcpPacket(web, client, i, new Uint8Array(300)) });
    }
  }
  return captured;
}

export function tcpPacket(
  from: Endpoint,
  to: Endpoint,
  seq: number,
  payload: Uint8Array,
): Uint8Array {
  const ip = ({ ip }: Endpoint) => ip.split(".").map(Number);
  const swapped = (value: number) => [value >>> 8, value & 255];
  return new ByteWriter()
    .raw([0x45, 0, ...swapped(40 + payload.length), 0, 0, 0x40, 0, 64, 6, 0, 0])
    .raw([...ip(from), ...ip(to)])
    .raw([
      ...swapped(from.port),
      ...swapped(to.port),
      ...swapped(seq >>> 16),
      ...swapped(seq & 0xffff),
    ])
    .raw([0, 0, 0, 0, 0x50, PUSH_ACK, 0xff, 0xff, 0, 0, 0, 0])
    .raw(payload)
    .done();
}

/** A capture file: a section header, one Ethernet interface and each packet in a block. */
export function pcapngBytes(captured: readonly Packet[]): Uint8Array {
  const ETHERNET = [2, 0, 0, 0, 0, 1, 2, 0, 0, 0, 0, 2, 0x08, 0x00];
  const header = new ByteWriter().u32(0x1a2b3c4d).u16(1).u16(0).fill(8, 0xff).done();
  const interface_ = new ByteWriter().u16(1).u16(0).u32(0).done();
  const blocks = captured.map(({ ms, bytes }) => {
    const microseconds = ms * 1000;
    const length = ETHERNET.length + bytes.length;
    const body = new ByteWriter()
      .u32(0)
      .u32(Math.floor(microseconds / 2 ** 32))
      .u32(microseconds);
    body.u32(length).u32(length).raw(ETHERNET).raw(bytes);
    return block(6, body.fill(-length & 3).done());
  });
  return joined([block(0x0a0d0d0a, header), block(1, interface_), ...blocks]);
}

function block(type: number, body: Uint8Array): Uint8Array {
  const length = body.length + 12;
  return new ByteWriter().u32(type).u32(length).raw(body).u32(length).done();
}

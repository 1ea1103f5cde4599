import { readFile, stat } from "node:fs/promises";
import { basename } from "node:path";
import { distance, ipv4At, type TcpSegment, tcpPayload } from "../../shared/meter/tcp";
import { readPcapng } from "./pcapng";

/** The bytes that a game server sent, as a file kept them. */
export interface Recording {
  /** Missing bytes are zeros. */
  bytes: Uint8Array;
  /** Where bytes are missing, in rising order. */
  holes: Hole[];
  /** The capture's length; 0 when the file has no times. */
  seconds: number;
  /** Address and port; null when the file has none. */
  server: string | null;
}

export interface Hole {
  offset: number;
  bytes: number;
}

/** A recording is held in memory whole, and a capture twice: as a file and as the stream made of it. */
const MOST_BYTES = 256 * 1024 * 1024;
const TOO_BIG = "it is larger than 256 MiB";

/** Opens a file; one that is no recording gives null, and the console says why. */
export async function loadRecording(path: string): Promise<Recording | null> {
  const name = basename(path);
  const opened = await stat(path)
    .then(async ({ size }) =>
      size > MOST_BYTES ? TOO_BIG : openRecording(await readFile(path), name),
    )
    .catch((error: Error) => error.message);
  if (typeof opened === "object") return opened;
  console.warn(`[meter] "${name}" can't be replayed: ${opened}.`);
  return null;
}

/** Gives the reason when the file can't be used. */
export function openRecording(file: Uint8Array, name: string): Recording | string {
  if (!/\.pcapng$/i.test(name)) return { bytes: file, holes: [], seconds: 0, server: null };
  const { server, seconds } = survey(file);
  if (server === null) return "it holds no connection to a game server";
  const stream = joined(serverSegments(file, server).map(reassembled));
  return stream ? { ...stream, seconds, server } : TOO_BIG;
}

/** The stream in slices of at most `size` bytes; a number stands for as many missing ones. */
export function* slices({ bytes, holes }: Recording, size: number): Generator<Uint8Array | number> {
  let at = 0;
  for (const hole of [...holes, { offset: bytes.length, bytes: 0 }]) {
    for (; at < hole.offset; at += size) yield bytes.subarray(at, Math.min(at + size, hole.offset));
    if (hole.bytes > 0) yield hole.bytes;
    at = hole.offset + hole.bytes;
  }
}

/** Bytes, or the number of those that are missing. */
type Piece = Uint8Array | number;

/** Finds the game's server: of the addresses that can be one, the one with the most packets. */
function survey(file: Uint8Array): { server: string | null; seconds: number } {
  const counts = new Map<string, number>();
  const count = (ip: string, port: number) => {
    const isServer = port !== 443 && !/^(192\.168|10|127)\./.test(ip);
    if (isServer) counts.set(`${ip}:${port}`, (counts.get(`${ip}:${port}`) ?? 0) + 1);
  };
  let first: number | null = null;
  let last = 0;
  for (const { time, bytes } of readPcapng(file)) {
    first ??= time;
    last = time;
    const packet = ipv4Packet(bytes);
    const segment = tcpPayload(packet);
    if (!segment) continue;
    count(segment.srcIp, segment.srcPort);
    count(ipv4At(packet, 16), segment.dstPort);
  }
  // The sort keeps the order of equals: the first one counted wins.
  const [most] = [...counts].sort(([, a], [, b]) => b - a);
  return { server: most?.[0] ?? null, seconds: (last - (first ?? last)) / 1000 };
}

/** What the server sent, apart for each client's end: every connection counts its bytes anew. */
function serverSegments(file: Uint8Array, server: string): TcpSegment[][] {
  const connections = new Map<string, TcpSegment[]>();
  for (const { bytes } of readPcapng(file)) {
    const packet = ipv4Packet(bytes);
    const segment = tcpPayload(packet);
    if (!segment || segment.payload.length === 0) continue;
    if (`${segment.srcIp}:${segment.srcPort}` !== server) continue;
    const client = `${ipv4At(packet, 16)}:${segment.dstPort}`;
    const known = connections.get(client);
    if (known) known.push(segment);
    else connections.set(client, [segment]);
  }
  return [...connections.values()];
}

/** Some captures hold bare IPv4 packets, most put an Ethernet header before them. */
function ipv4Packet(frame: Uint8Array): Uint8Array {
  const ETHERNET = 14;
  const isIpv4 = (at: number) => (frame[at] ?? 0) >> 4 === 4;
  // An Ethernet frame may begin like an IPv4 packet, so its own signs come first.
  const isEthernet = frame[12] === 0x08 && frame[13] === 0x00 && isIpv4(ETHERNET);
  return isIpv4(0) && !isEthernet ? frame : frame.subarray(ETHERNET);
}

/** Puts one connection's segments in order, from the first one captured on. */
function reassembled(segments: readonly TcpSegment[]): Piece[] {
  const base = segments[0]?.seq ?? 0;
  const placed = segments.map(({ seq, payload }) => ({ start: distance(seq, base), payload }));
  const pieces: Piece[] = [];
  let next = 0;
  for (const { start, payload } of placed.sort((a, b) => a.start - b.start)) {
    const end = start + payload.length;
    if (end <= next) continue;
    if (start > next) pieces.push(start - next);
    pieces.push(payload.subarray(Math.max(0, next - start)));
    next = end;
  }
  return pieces;
}

/** One stream of several; null when it would be too big. */
function joined(connections: readonly Piece[][]): Pick<Recording, "bytes" | "holes"> | null {
  // A hole tells the reader that the next connection doesn't go on with the last one's frame.
  const pieces = connections.flatMap((connection, i) => (i > 0 ? [1, ...connection] : connection));
  const sizeOf = (piece: Piece) => (typeof piece === "number" ? piece : piece.length);
  const size = pieces.reduce<number>((sum, piece) => sum + sizeOf(piece), 0);
  if (size > MOST_BYTES) return null;
  const bytes = new Uint8Array(size);
  const holes: Hole[] = [];
  let at = 0;
  for (const piece of pieces) {
    if (typeof piece === "number") holes.push({ offset: at, bytes: piece });
    else bytes.set(piece, at);
    at += sizeOf(piece);
  }
  return { bytes, holes };
}

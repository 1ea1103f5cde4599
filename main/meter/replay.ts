import { readFile, stat } from "node:fs/promises";
import { basename } from "node:path";
import { setImmediate as nextTurn } from "node:timers/promises";
import { distance, ipv4At, tcpPayload } from "../../shared/meter/tcp";
import { canBeGameServer } from "./game";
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
export async function openRecording(file: Uint8Array, name: string): Promise<Recording | string> {
  if (!/\.pcapng$/i.test(name)) return { bytes: file, holes: [], seconds: 0, server: null };
  const { flows, seconds } = await survey(file);
  const server = busiestServer(flows);
  const own = flows.filter(
    ({ from, to, length }) => length > 0 && (from === server || to === server),
  );
  if (own.length === 0) return "it holds no connection to a game server";
  const stream = await joined(own.filter(({ from }) => from === server));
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

/** What one end of a connection sent the other. The ends are addresses with their ports. */
interface Flow {
  readonly from: string;
  readonly to: string;
  packets: number;
  /** Of the first segment that was captured: places count from there. */
  seq: number | null;
  /** As they were captured. */
  readonly segments: { readonly place: number; readonly payload: Uint8Array }[];
  /** Up to the last byte that was captured. */
  length: number;
}

/** Sorts a capture's packets by who sent them to whom. */
async function survey(file: Uint8Array): Promise<{ flows: Flow[]; seconds: number }> {
  const flows = new Map<string, Flow>();
  let first: number | null = null;
  let last = 0;
  await inTurns(readPcapng(file), ({ time, bytes }) => {
    first ??= time;
    last = time;
    const packet = ipv4Packet(bytes);
    const segment = tcpPayload(packet);
    if (!segment) return;
    const { seq, payload } = segment;
    const from = `${segment.srcIp}:${segment.srcPort}`;
    const to = `${ipv4At(packet, 16)}:${segment.dstPort}`;
    const flow = flows.get(from + to) ?? {
      from,
      to,
      packets: 0,
      seq: null,
      segments: [],
      length: 0,
    };
    flows.set(from + to, flow);
    flow.packets++;
    if (payload.length === 0) return;
    flow.seq ??= seq;
    const place = distance(seq, flow.seq);
    flow.segments.push({ place, payload });
    flow.length = Math.max(flow.length, place + payload.length);
  });
  return { flows: [...flows.values()], seconds: (last - (first ?? last)) / 1000 };
}

/** Of the ends that can be a game's server, the one with the most packets; the first of equals. */
function busiestServer(flows: readonly Flow[]): string | null {
  const counts = new Map<string, number>();
  for (const { from, to, packets } of flows) {
    for (const end of [from, to]) counts.set(end, (counts.get(end) ?? 0) + packets);
  }
  const servers = [...counts].filter(([end]) => {
    const [ip = "", port] = end.split(":");
    return canBeGameServer(ip, Number(port));
  });
  const [most] = servers.sort(([, a], [, b]) => b - a);
  return most?.[0] ?? null;
}

/** Some captures hold bare IPv4 packets, most put an Ethernet header before them. */
function ipv4Packet(frame: Uint8Array): Uint8Array {
  const ETHERNET = 14;
  const isIpv4 = (at: number) => (frame[at] ?? 0) >> 4 === 4;
  // An Ethernet frame may begin like an IPv4 packet, so its own signs come first.
  const isEthernet = frame[12] === 0x08 && frame[13] === 0x00 && isIpv4(ETHERNET);
  return isIpv4(0) && !isEthernet ? frame : frame.subarray(ETHERNET);
}

/** One connection's bytes after the other's; null when they would be too many. */
async function joined(flows: readonly Flow[]): Promise<Pick<Recording, "bytes" | "holes"> | null> {
  const size = flows.reduce((sum, { length }) => sum + length + 1, 0);
  if (size > MOST_BYTES) return null;
  const bytes = new Uint8Array(size);
  const holes: Hole[] = [];
  let begin = 0;
  for (const { segments, length } of flows) {
    // A hole tells the reader that this connection doesn't go on with the last one's frame.
    if (begin > 0) holes.push({ offset: begin++, bytes: 1 });
    let next = 0;
    segments.sort((a, b) => a.place - b.place);
    await inTurns(segments, ({ place, payload }) => {
      const end = place + payload.length;
      if (end <= next) return;
      if (place > next) holes.push({ offset: begin + next, bytes: place - next });
      next = Math.max(next, place);
      bytes.set(payload.subarray(next - place), begin + next);
      next = end;
    });
    begin += length;
  }
  return { bytes: bytes.subarray(0, begin), holes };
}

/** Goes through a long list and gives the loop back now and then. */
async function inTurns<T>(items: Iterable<T>, deed: (item: T) => void): Promise<void> {
  const TURN_MS = 10;
  let began = performance.now();
  for (const item of items) {
    deed(item);
    if (performance.now() - began < TURN_MS) continue;
    await nextTurn();
    began = performance.now();
  }
}

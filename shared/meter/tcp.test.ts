import fc from "fast-check";
import { describe, expect, test } from "vitest";
import { TcpStream, tcpPayload } from "./tcp";

/** Pushes [sequence number, bytes] pairs; a hole shows as "hole 10". */
function collect(pieces: [seq: number, payload: Uint8Array][], limit?: number) {
  const got: (number | string)[] = [];
  const stream = new TcpStream(
    bytes => got.push(...bytes),
    count => got.push(`hole ${count}`),
    limit,
  );
  for (const [seq, payload] of pieces) {
    const captured = Buffer.from(payload);
    stream.push(seq, captured);
    // The capture's buffer is used again for the next packet.
    captured.fill(0xee);
  }
  return { got, pending: stream.pending };
}

const run = (from: number, count: number) => Uint8Array.from({ length: count }, (_, i) => from + i);

test.each<[string, [number, Uint8Array][], (number | string)[]]>([
  [
    "an old piece adds nothing",
    [
      [1000, run(0, 4)],
      [1001, run(1, 3)],
    ],
    [0, 1, 2, 3],
  ],
  [
    "an overlap adds its new part",
    [
      [1000, run(0, 4)],
      [1002, run(2, 4)],
    ],
    [0, 1, 2, 3, 4, 5],
  ],
  [
    "of two early pieces in one place the longer stays",
    [
      [0, run(0, 1)],
      [2, run(2, 3)],
      [2, run(2, 2)],
      [1, run(1, 1)],
    ],
    [0, 1, 2, 3, 4],
  ],
  [
    "an early piece is overtaken in part",
    [
      [0, run(0, 1)],
      [2, run(2, 4)],
      [1, run(1, 3)],
    ],
    [0, 1, 2, 3, 4, 5],
  ],
  [
    "exactly 2^31 ahead counts as behind",
    [
      [0, run(0, 1)],
      [2 ** 31 + 1, run(9, 1)],
    ],
    [0],
  ],
])("tcp: %s", (_, pieces, expected) => {
  expect(collect(pieces)).toEqual({ got: expected, pending: 0 });
});

test("a piece that never comes is given up once too much waits behind it", () => {
  const { got, pending } = collect(
    [
      [0, run(0, 1)],
      [9, run(9, 2)],
      [5, run(5, 2)],
      [11, run(11, 1)],
    ],
    4,
  );
  expect(got).toEqual([0, "hole 4", 5, 6]);
  expect(pending).toBe(3);
});

test("a gap is given up three seconds after it was first seen, when something comes", () => {
  const got: (number | string)[] = [];
  const stream = new TcpStream(
    bytes => got.push(...bytes),
    count => got.push(`hole ${count}`),
  );
  const at = (now: number, seq: number) => {
    got.length = 0;
    stream.push(seq, run(seq, 1), now);
    return [...got];
  };
  expect(at(0, 0)).toEqual([0]);
  expect(at(1000, 2)).toEqual([]);
  // A second gap, with a time of its own.
  expect(at(2000, 4)).toEqual([]);
  expect(at(3999, 5)).toEqual([]);
  expect(at(4000, 6)).toEqual(["hole 1", 2]);
  expect(at(4999, 7)).toEqual([]);
  expect(at(5000, 8)).toEqual(["hole 1", 4, 5, 6, 7, 8]);

  // After a broken line the missing piece is what comes first, however late.
  expect(at(6000, 10)).toEqual([]);
  expect(at(60_000, 9)).toEqual([9, 10]);

  expect([at(61_000, 12), at(61_000, 14)]).toEqual([[], []]);
  stream.end();
  expect(got).toEqual(["hole 1", 12, "hole 1", 14]);
});

test("segments may come in any order, twice and overlapping", () => {
  const whole = Uint8Array.from({ length: 200 }, (_, i) => i);
  const segment = fc.tuple(fc.nat(199), fc.integer({ min: 1, max: 60 }));
  fc.assert(
    fc.property(fc.array(segment, { maxLength: 30 }), fc.nat(400), (segments, beforeWrap) => {
      const start = 2 ** 32 - beforeWrap;
      const all = Array.from({ length: 20 }, (_, i): [number, number] => [i * 10, 10]).reverse();
      const pieces = [[0, 1] as [number, number], ...segments, ...all].map(
        ([at, length]): [number, Uint8Array] => [
          (start + at) % 2 ** 32,
          whole.subarray(at, at + length),
        ],
      );
      expect(collect(pieces)).toEqual({ got: [...whole], pending: 0 });
    }),
  );
});

describe("reading a packet", () => {
  /** 20 bytes of IP, 20 of TCP, 20 of payload and 6 that the link added. */
  const packet = (changes: Record<number, number> = {}) => {
    const bytes = new Uint8Array(66);
    bytes.set([0x45, 0, 0, 60, 0, 0, 0, 0, 64, 6, 0, 0, 203, 0, 113, 10, 192, 168, 1, 20]);
    bytes.set([0x33, 0x58, 0xc0, 0x01, 0xff, 0xff, 0xff, 0xfe, 0, 0, 0, 0, 0x50], 20);
    bytes.set(run(1, 20), 40);
    for (const [at, value] of Object.entries(changes)) bytes[Number(at)] = value;
    return bytes;
  };

  test("the fields of a TCP packet", () => {
    expect(tcpPayload(packet())).toEqual({
      srcIp: "203.0.113.10",
      srcPort: 13144,
      dstPort: 49153,
      seq: 2 ** 32 - 2,
      payload: run(1, 20),
    });
    expect(tcpPayload(packet({ 32: 0xf0 }))?.payload).toHaveLength(0);
  });

  test.each([
    ["IPv6", packet({ 0: 0x65 })],
    ["UDP", packet({ 9: 17 })],
    ["a length of 0", packet({ 3: 0 })],
    ["39 bytes", packet().subarray(0, 39)],
  ])("no TCP: %s", (_, bytes) => {
    expect(tcpPayload(bytes)).toBeNull();
  });
});

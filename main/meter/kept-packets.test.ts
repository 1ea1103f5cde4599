import { expect, test } from "vitest";
import { KeptPackets } from "./kept-packets";

const GAME = { ip: "203.0.113.10", port: 13328, local: 50123 };
const KIB = 1024;

const segment = (seq: number, length = 1, dstPort = GAME.local) => ({
  srcIp: GAME.ip,
  srcPort: GAME.port,
  dstPort,
  seq,
  payload: new Uint8Array(length),
});

test("gives a connection its packets of the last ten seconds, once", () => {
  const kept = new KeptPackets();
  kept.keep(segment(1), 0);
  kept.keep(segment(2), 2_000);
  kept.keep(segment(3, 1, 50124), 4_000);
  kept.keep(segment(4), 6_000);
  expect(kept.take(GAME, 11_000).map(({ seq }) => seq)).toEqual([2, 4]);
  expect(kept.take(GAME, 11_000)).toEqual([]);
  expect(kept.take({ ...GAME, local: 50124 }, 11_000)).toHaveLength(1);
});

test("a connection counts as one for as long as it isn't silent for ten minutes", () => {
  const kept = new KeptPackets();
  const MINUTE = 60_000;
  for (const minute of [0, 9, 18]) kept.keep(segment(minute), minute * MINUTE);
  expect(kept.spoke(GAME)).toEqual({ first: 0, last: 18 * MINUTE });
  // File sharing opens thousands of them in an evening.
  kept.keep(segment(1, 1, 50124), 29 * MINUTE);
  expect(kept.spoke(GAME)).toBeNull();
});

test("a packet stays as it was when its buffer is used again", () => {
  const kept = new KeptPackets();
  const captured = Buffer.from([1, 2, 3]);
  kept.keep({ ...segment(1), payload: captured }, 0);
  captured.fill(0);
  expect(kept.take(GAME, 0)[0]?.payload).toEqual(new Uint8Array([1, 2, 3]));
});

test("keeps the latest 4 MiB", () => {
  const kept = new KeptPackets();
  for (let seq = 0; seq < 100; seq++) kept.keep(segment(seq, 64 * KIB), 0);
  const seqs = kept.take(GAME, 0).map(({ seq }) => seq);
  expect([seqs.length, seqs[0], seqs.at(-1)]).toEqual([64, 36, 99]);
});

import { mkdtempSync, rmSync, truncateSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test, vi } from "vitest";
import {
  type Endpoint,
  type Packet,
  packets,
  pcapngBytes,
  tcpPacket,
} from "../../tools/recording/packets";
import { shortStory } from "../../tools/recording/story";
import { shownSums, storyReading } from "../../tools/recording/sums";
import { loadRecording, openRecording, type Recording, slices } from "./replay";

const SERVER: Endpoint = { ip: "203.0.113.10", port: 13328 };
const CLIENT: Endpoint = { ip: "192.168.1.20", port: 50123 };
const OTHER_CLIENT: Endpoint = { ...CLIENT, port: 50124 };

function open(...captured: Uint8Array[]): Promise<Recording | string> {
  return openRecording(
    pcapngBytes(captured.map((bytes, i): Packet => ({ ms: i * 500, bytes }))),
    "a.PCAPNG",
  );
}

const sent = (seq: number, ...payload: number[]) =>
  tcpPacket(SERVER, CLIENT, seq, Uint8Array.from(payload));

test("a capture of the whole story gives the story's numbers", async () => {
  const story = shortStory();
  const recording = await openRecording(pcapngBytes(packets(story.beats)), "story.pcapng");
  if (typeof recording === "string") throw new Error(recording);
  expect(recording).toMatchObject({
    server: "203.0.113.10:13328",
    seconds: expect.closeTo(story.seconds, 0),
  });
  const reading = storyReading();
  for (const slice of slices(recording, 4096)) reading.push(slice);
  expect(shownSums(reading)).toEqual(story.sums);
});

test.each<[string, Uint8Array[], (string | number[])[]]>([
  [
    "sent twice, and overlapping",
    [sent(10, 1, 2, 3), sent(10, 1, 2, 3), sent(12, 3, 4)],
    [[1, 2, 3, 4]],
  ],
  ["out of order", [sent(10, 1), sent(13, 4), sent(11, 2, 3)], [[1, 2, 3, 4]]],
  ["from before the capture", [sent(10, 1, 2), sent(8, 8, 9, 1, 2, 3)], [[1, 2, 3]]],
  ["missing", [sent(10, 1), sent(14, 5)], [[1], "3 missing", [5]]],
  [
    "of two connections, one after the other",
    [sent(10, 1), tcpPacket(SERVER, OTHER_CLIENT, 900, Uint8Array.of(7)), sent(11, 2)],
    [[1, 2], "1 missing", [7]],
  ],
])("segments: %s", async (_, captured, expected) => {
  const recording = await open(...captured);
  if (typeof recording === "string") throw new Error(recording);
  const got = [...slices(recording, 4096)];
  expect(got.map(piece => (typeof piece === "number" ? `${piece} missing` : [...piece]))).toEqual(
    expected,
  );
});

test("the player's end is not the server, also in a network of 172.20", async () => {
  const player = { ...CLIENT, ip: "172.20.1.5" };
  const captured = [
    tcpPacket(player, SERVER, 1, Uint8Array.of(9)),
    tcpPacket(SERVER, player, 1, Uint8Array.of(1)),
  ];
  expect(await open(...captured)).toMatchObject({
    server: "203.0.113.10:13328",
    bytes: Uint8Array.of(1),
  });
});

test("bare IPv4 packets and Ethernet frames that look like them", async () => {
  const packet = sent(10, 1, 2);
  const mac = Uint8Array.from([0x45, 1, 1, 1, 1, 1, 0x45, 2, 2, 2, 2, 2, 8, 0, ...packet]);
  const file = pcapngBytes([{ ms: 0, bytes: packet }]);
  // The writer puts an Ethernet header before each packet, which these replace.
  const ETHERNET = 14;
  const at = file.length - 4 - ((packet.length + ETHERNET + 3) & ~3);
  for (const frame of [mac, packet]) {
    const changed = file.slice();
    changed.set(frame, at);
    changed[at - 8] = frame.length;
    expect(await openRecording(changed, "a.pcapng")).toMatchObject({ bytes: Uint8Array.of(1, 2) });
  }
});

test.each([
  ["nothing but web pages", [tcpPacket({ ...SERVER, port: 443 }, CLIENT, 1, Uint8Array.of(1))]],
  ["no packets", []],
  ["a server that says nothing", [sent(1)]],
  // A number that lies a gigabyte ahead must not cost a gigabyte.
  ["a hole that nothing can fill", [sent(0, 1), sent(2 ** 30, 1)]],
])("refuses a capture: %s", async (_, captured) => {
  expect(await open(...captured)).toBeTypeOf("string");
});

test("a file that is too big is not read, and the console says so", async () => {
  const folder = mkdtempSync(join(tmpdir(), "replay-"));
  const path = join(folder, "evening.bin");
  writeFileSync(path, "");
  // Takes no room on the disk.
  truncateSync(path, 2 ** 40);
  const said = vi.spyOn(console, "warn").mockImplementation(() => {});
  expect(await loadRecording(path)).toBeNull();
  expect(await loadRecording(join(folder, "none.bin"))).toBeNull();
  expect(said.mock.calls.flat()).toEqual([
    `[meter] "evening.bin" can't be replayed: it is larger than 256 MiB.`,
    expect.stringMatching(/"none.bin" can't be replayed: ENOENT/),
  ]);
  said.mockRestore();
  rmSync(folder, { recursive: true });
});

test("slices end at holes, and at their own size", () => {
  const recording: Recording = {
    bytes: new Uint8Array(10_000),
    holes: [{ offset: 5000, bytes: 900 }],
    seconds: 0,
    server: null,
  };
  const sizes = [...slices(recording, 4096)].map(piece =>
    typeof piece === "number" ? -piece : piece.length,
  );
  expect(sizes).toEqual([4096, 904, -900, 4096, 4]);
});

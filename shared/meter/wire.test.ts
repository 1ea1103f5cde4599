import { expect, test } from "vitest";
import { Reader, splitFrames, varint } from "./wire";

test.each([
  ["two groups, the low one first", [0xac, 0x02], 0, 300, 2],
  ["one byte", [0x7f], 0, 127, 1],
  ["unfinished", [0x80, 0x80], 0, 0, 2],
  ["at the end", [0x05], 1, 0, 0],
  ["2^53 - 1 is exact", [...Array(7).fill(0xff), 0x0f], 0, Number.MAX_SAFE_INTEGER, 8],
])("varint: %s", (_, bytes, at, value, size) => {
  expect(varint(Uint8Array.from(bytes), at)).toEqual({ value, size });
});

test("a varint of any length is a finite number", () => {
  expect(Number.isFinite(varint(new Uint8Array(5000).fill(0xff), 0).value)).toBe(true);
});

test.each([
  ["an empty body", [0x06, 0x04, 0x38], [[0x3804, 0]], 0],
  ["a length that no frame has", [0x05, 0x04, 0x38], [], 3],
  ["a frame and the start of another", [7, 4, 0x38, 1, 9, 4, 0x38, 1, 2], [[0x3804, 1]], 5],
])("cutting frames: %s", (_, bytes, frames, rest) => {
  const cut: number[][] = [];
  expect(splitFrames(Uint8Array.from(bytes), it => cut.push([it.op, it.length]))).toBe(rest);
  expect(cut).toEqual(frames);
});

test("what lies past the end reads as zeros", () => {
  const read = new Reader(Uint8Array.from([0x7f]));
  expect([read.u16(), read.at, read.left, read.u8(), read.varint(), read.at]).toEqual([
    127, 2, -1, 0, 0, 3,
  ]);
  const short = new Reader(Uint8Array.from([0x03, 0x41]));
  expect([short.text(), short.at]).toEqual(["A", 4]);
  expect(new Reader(new Uint8Array(4).fill(0xff)).u32()).toBe(2 ** 32 - 1);
});

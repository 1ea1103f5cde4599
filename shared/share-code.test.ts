import { expect, test } from "vitest";
import { boardFromCode, boardSetFromCode } from "./builds/board-codes";
import { buildFromCode } from "./builds/build-code";
import { BUILDS_CATALOG } from "./catalog/builds-catalog";
import { pinFromCode } from "./map/pin-code";
import { codeChecksum, LONGEST_PASTE } from "./share-code";
import { readTimerCode } from "./timers/timer-code";

test.each<[prefix: string, read: (text: string) => unknown]>([
  ["VAEL2TIMER:", readTimerCode],
  ["VAEL2PIN:", pinFromCode],
  ["VAEL2BUILD:", text => buildFromCode(text, null, BUILDS_CATALOG)],
  ["VAEL2BOARD:", text => boardFromCode(text, null, BUILDS_CATALOG)],
  ["VAEL2BOARDS:", text => boardSetFromCode(text, null, BUILDS_CATALOG)],
])("what is longer than any real code is none, and nobody reads on: %s", (prefix, read) => {
  const codeOf = (length: number) => {
    const payload = "A".repeat(length);
    return `${prefix}${payload}:${codeChecksum(payload)}`;
  };
  expect(read(codeOf(LONGEST_PASTE + 1))).toEqual(read("no code"));
  expect(read(codeOf(99))).not.toEqual(read("no code"));
});

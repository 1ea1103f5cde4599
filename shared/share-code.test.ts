import { expect, test } from "vitest";
import { boardFromCode, boardSetFromCode } from "./builds/board-codes";
import { buildFromCode } from "./builds/build-code";
import { BUILDS_CATALOG } from "./catalog/builds-catalog";
import { pinFromCode } from "./map/pin-code";
import { searchMap } from "./map/search";
import { codeChecksum } from "./share-code";
import { readTimerCode } from "./timers/timer-code";

const LETTERS = 10_000_000;
/** A tenth of a second is felt. */
const MOST_MS = 50;

const filled = (piece: string) => piece.repeat(LETTERS / piece.length);
const payload = filled("A");
const code = `${payload}:${codeChecksum(payload)}`;

test.each<[prefix: string, read: (text: string) => unknown]>([
  ["VAEL2TIMER:", readTimerCode],
  ["VAEL2PIN:", pinFromCode],
  ["VAEL2PIN:", text => searchMap([], text, "poeta", [])],
  ["VAEL2BUILD:", text => buildFromCode(text, null, BUILDS_CATALOG)],
  ["VAEL2BOARD:", text => boardFromCode(text, null, BUILDS_CATALOG)],
  ["VAEL2BOARDS:", text => boardSetFromCode(text, null, BUILDS_CATALOG)],
])("ten megabytes of text hold nobody up who looks for %s", (prefix, read) => {
  for (const text of [prefix + code, filled(prefix), filled("a 1 "), prefix + payload]) {
    const isQuick = () => {
      const began = performance.now();
      read(text);
      return performance.now() - began < MOST_MS;
    };
    // Other programs on this machine only make a try longer.
    expect([...Array(20)].some(isQuick)).toBe(true);
  }
});

import { boardFromCode, boardSetFromCode } from "../../shared/builds/board-codes";
import { buildFromCode } from "../../shared/builds/build-code";
import { BUILDS_CATALOG } from "../../shared/catalog/builds-catalog";
import { pinFromCode } from "../../shared/map/pin-code";
import { searchMap } from "../../shared/map/search";
import { codeChecksum } from "../../shared/share-code";
import { readTimerCode } from "../../shared/timers/timer-code";
import { pastePreview } from "../../src/screens/timers/own-timers/paste-preview";
import { type Measured, median, timesOf } from "../measure";

const LETTERS = 10_000_000;
/** A tenth of a second is felt. */
const MOST_MS = 50;

const READERS: Readonly<Record<string, (text: string) => unknown>> = {
  "VAEL2TIMER:": text => [readTimerCode(text), pastePreview(text, [], "eu", "Berlin time", false)],
  "VAEL2PIN:": text => [pinFromCode(text), searchMap([], text, "poeta", [])],
  "VAEL2BUILD:": text => buildFromCode(text, null, BUILDS_CATALOG),
  "VAEL2BOARD:": text => boardFromCode(text, null, BUILDS_CATALOG),
  "VAEL2BOARDS:": text => boardSetFromCode(text, null, BUILDS_CATALOG),
};

/** Somebody pastes ten megabytes where a code belongs. */
export function pastedTexts(): Measured[] {
  const filled = (piece: string) => piece.repeat(LETTERS / piece.length);
  const payload = filled("A");
  return Object.entries(READERS).map(([prefix, read]) => {
    const texts = [
      `${prefix}${payload}:${codeChecksum(payload)}`,
      filled(prefix),
      filled("a 1 "),
      `[${filled("{},")}{}]`,
      prefix + payload,
    ];
    const ms = Math.max(...texts.map(text => median(timesOf(5, () => read(text)))));
    return {
      what: `ten megabytes where a ${prefix} code belongs`,
      result: `${ms.toFixed(1)} ms`,
      ok: ms < MOST_MS,
    };
  });
}

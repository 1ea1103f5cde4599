import { expect, test } from "vitest";
import { berserkSeconds, hpAtBerserk, killSeconds } from "./estimates";

const MILLION = 1_000_000;

/** A tenth of a million a second, and half of ten million HP left. */
const FIGHT = {
  pace: { damage: MILLION, seconds: 10 },
  targetHp: { hp: 5 * MILLION, max: 10 * MILLION },
  serverMs: 500_000,
};
const LONG = { hp: 1080 * MILLION, max: 2000 * MILLION };

test.each([
  ["dies first", {}, 60_000, 50, 60, null],
  ["goes berserk first", {}, 30_200, 50, 31, 1_900_000],
  ["is berserk", {}, -400, 50, 0, null],
  ["is met a moment ago", { pace: { damage: MILLION, seconds: 7.9 } }, 30_000, null, 30, null],
  ["is not hurt yet", { pace: { damage: 0, seconds: 10 } }, 30_000, null, 30, null],
  ["takes just three hours", { targetHp: LONG }, 60_000, 10_800, 60, 1074 * MILLION],
  [
    "takes longer",
    { targetHp: { ...LONG, hp: LONG.hp + 1 } },
    60_000,
    null,
    60,
    1074 * MILLION + 1,
  ],
  ["is dead", { targetHp: { hp: 0, max: MILLION } }, 30_000, null, 30, null],
  ["shows no HP", { targetHp: null }, 30_000, null, 30, null],
])("a boss that %s", (_, known, berserkIn, kill, berserk, left) => {
  const fight = { ...FIGHT, ...known, berserkAt: FIGHT.serverMs + berserkIn };
  expect(killSeconds(fight)).toBe(kill);
  expect(berserkSeconds(fight)).toBe(berserk);
  expect(hpAtBerserk(fight)).toBe(left);
});

test("a boss without a kill timer has no berserk", () => {
  expect(berserkSeconds({ ...FIGHT, berserkAt: null })).toBeNull();
  expect(hpAtBerserk({ ...FIGHT, berserkAt: null })).toBeNull();
});

import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Pinger, parsePing } from "./ping";

const SERVER = "203.0.113.10";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test.each([
  ["Reply from 203.0.113.10: bytes=32 time=32ms TTL=57", 32],
  ["Antwort von 203.0.113.10: Bytes=32 Zeit<1ms TTL=128", 1],
  ["Ответ от 203.0.113.10: число байт=32 время=41мс TTL=57", 41],
  ["Request timed out.", null],
])("reads %s", (output, ms) => {
  expect(parsePing(output)).toBe(ms);
});

/** Answers in turn; null for a ping that failed. */
function pinger(...answers: (number | null)[]) {
  const asked: string[] = [];
  const run = async (_: string, args: readonly string[]) => {
    asked.push(args.at(-1) as string);
    const ms = answers.shift() ?? null;
    return ms === null ? null : `time=${ms}ms`;
  };
  return { asked, ping: new Pinger(run, Date.now) };
}

test("keeps the last answer until it is 15 seconds old", async () => {
  const { ping, asked } = pinger(30, null, null, null);
  ping.start(SERVER);
  await vi.advanceTimersByTimeAsync(14_000);
  ping.start(SERVER);
  expect(ping.value?.ms).toBe(30);
  expect(asked).toHaveLength(3);
  await vi.advanceTimersByTimeAsync(2_000);
  expect(ping.value).toBeNull();
  ping.stop();
});

test("drops an answer for an earlier server", async () => {
  const { ping, asked } = pinger(30, 50);
  ping.start(SERVER);
  ping.start("203.0.113.11");
  await vi.advanceTimersByTimeAsync(0);
  expect(ping.value?.ms).toBe(50);
  expect(asked).toEqual([SERVER, "203.0.113.11"]);
  for (const address of ["game.example", "203.0.113.256", "::1"]) {
    ping.start(address);
    expect(ping.value).toBeNull();
  }
  expect(vi.getTimerCount()).toBe(0);
});

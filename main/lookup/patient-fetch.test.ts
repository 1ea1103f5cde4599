/*
 * Tests patientFetch against a made-up clock and a queue of answers. One ask serves all tests, so
 * its memory of resting hosts lives on between them. Waiting only moves now forward, and asked
 * records the time of each request that got through.
 */
import { beforeEach, expect, test } from "vitest";
import { patientFetch } from "./patient-fetch";

const PAGE = "https://one.invalid/page";
let now: number;
let asked: number[];
let answers: Response[];

const ask = patientFetch(
  async () => {
    asked.push(now);
    return answers.shift() ?? new Response("fine");
  },
  {
    now: () => now,
    wait: async ms => {
      now += ms;
    },
  },
);
const statusOf = (address = PAGE) => ask(address, {}).then(({ status }) => status, String);
const busy = (headers: Record<string, string>, status = 429) =>
  new Response("busy", { status, headers });

beforeEach(() => {
  // Whatever an earlier test was told has passed.
  now = (now ?? 0) + 3_600_000;
  asked = [];
});

test("a host that needs a moment is given it, and answers", async () => {
  answers = [busy({ "retry-after": "2" })];
  const start = now;
  expect(await statusOf()).toBe(200);
  expect(asked).toEqual([start, start + 2000]);
});

test("a host that needs longer isn't asked before, while others are", async () => {
  const date = "Wed, 07 Oct 2026 18:00:00 GMT";
  const later = "Wed, 07 Oct 2026 18:01:00 GMT";
  // The rest is the gap between the two headers, 60 s. That is too long to wait for, so the 503
  // comes back at once.
  answers = [busy({ "retry-after": later, date }, 503)];
  expect(await statusOf()).toBe(503);
  // 4 s are left, above the 3 s that are waited for, so the next call fails without a request.
  now += 56_000;
  expect(await statusOf()).toMatch(/left alone/);
  expect(await statusOf("https://other.invalid/")).toBe(200);
  now += 4_000;
  expect(await statusOf()).toBe(200);
  expect(asked).toHaveLength(3);
});

test("no host is left alone for a day, nor without having asked for it", async () => {
  answers = [busy({ "retry-after": "86400" }), busy({}), busy({ "retry-after": "soon" })];
  expect(await statusOf()).toBe(429);
  now += 600_000;
  // The day was cut to ten minutes, which are now over. A 429 without a usable header sets no
  // rest, so three calls in a row get through.
  expect([await statusOf(), await statusOf(), await statusOf()]).toEqual([429, 429, 200]);
});

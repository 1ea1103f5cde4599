import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { NO_NETWORK } from "../desktop/stand-in";
import { outsideNetwork } from "./outside-network";

const ADDRESS = "https://www.vael2.invalid/a/b?c=d";
const fetch = vi.fn(async (_address: string | URL | Request) => new Response());
const RUN = {
  packaged: false,
  launchWords: ["--user-data-dir=/tmp/run"],
  network: { fetch, isOnline: () => false },
};

beforeEach(() => {
  vi.stubEnv("CORVANTA_STAND_IN", "http://127.0.0.1:8080");
});
afterEach(() => {
  vi.unstubAllEnvs();
});

test.each([
  ["a development run asks its stand-in", false, "http://127.0.0.1:8080/www.vael2.invalid/a/b?c=d"],
  ["a packaged program asks the host itself", true, ADDRESS],
])("%s", async (_, packaged, asked) => {
  await outsideNetwork({ ...RUN, packaged }).fetch(ADDRESS);
  expect(String(fetch.mock.lastCall?.[0])).toBe(asked);
});

test("a stand-in says whether there is a network", async () => {
  const network = outsideNetwork(RUN);
  expect(network.isOnline()).toBe(true);
  fetch.mockResolvedValueOnce(new Response(null, { status: NO_NETWORK }));
  await expect(network.fetch(ADDRESS)).rejects.toThrow(TypeError);
  expect(network.isOnline()).toBe(false);
  await network.fetch(ADDRESS);
  expect(network.isOnline()).toBe(true);
});

test("what a stand-in answers never lands among the player's own files", () => {
  expect(() => outsideNetwork({ ...RUN, launchWords: ["--headless"] })).toThrow("--user-data-dir");
});

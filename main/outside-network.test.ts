import { afterEach, expect, test, vi } from "vitest";
import { outsideNetwork } from "./outside-network";

afterEach(() => {
  vi.unstubAllEnvs();
});

test.each([
  ["a development run asks its stand-in", false, "http://127.0.0.1:8080/www.vael2.invalid/a/b?c=d"],
  ["a packaged program asks the host itself", true, "https://www.vael2.invalid/a/b?c=d"],
])("%s", async (_, packaged, asked) => {
  vi.stubEnv("CORVANTA_STAND_IN", "http://127.0.0.1:8080");
  const fetch = vi.fn(async (_address: string | URL | Request) => new Response());
  const outside = outsideNetwork({ packaged, network: { fetch, isOnline: () => true } });
  await outside("https://www.vael2.invalid/a/b?c=d");
  expect(String(fetch.mock.calls[0]?.[0])).toBe(asked);
});

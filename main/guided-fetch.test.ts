import { expect, test } from "vitest";
import { guidedFetch } from "./guided-fetch";

const HERE = "https://site.invalid/a";

/** A site that answers so many redirects, and what was asked in the end. */
async function led(...locations: readonly string[]) {
  const asked: string[] = [];
  const fetch = guidedFetch(
    async address => {
      const location = locations[asked.push(String(address)) - 1];
      return location ? new Response("", { status: 302, headers: { location } }) : new Response();
    },
    host => ["site.invalid", "boards.invalid"].includes(host),
  );
  const end = await fetch(HERE, {}).then(
    ({ status }) => status,
    (error: Error) => error.message,
  );
  return { asked: asked.slice(1), end };
}

test("three redirects are followed to hosts that serve the answer", async () => {
  const asked = ["https://site.invalid/b?c", "https://boards.invalid/d", HERE];
  expect(await led("b?c", "//boards.invalid/d", HERE)).toEqual({ asked, end: 200 });
  expect((await led("b", "c", "d", "e")).end).toBe("one redirect led to the next");
});

test.each([
  ["into the player's network", "http://localhost:8080/admin/reboot"],
  ["to a device there", "https://192.168.0.1/"],
  ["to another port", "https://site.invalid:8443/"],
  ["to a name that begins like the site's", "https://site.invalid.example.com/"],
  ["out of the encryption", "http://site.invalid/a"],
  ["to a file", "file:///etc/passwd"],
  ["to no address", "https://"],
])("a redirect %s isn't followed", async (_, location) => {
  expect(await led(location)).toEqual({ asked: [], end: expect.stringMatching("a redirect led") });
});

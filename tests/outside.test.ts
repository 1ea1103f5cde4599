import type { Page } from "playwright-core";
import { afterAll, beforeAll, expect, test } from "vitest";
import { PROFILE_HOST } from "../shared/hosts";
import { Outside } from "../tools/demo/outside/outside";
import { PEOPLE } from "../tools/demo/outside/people/people";
import { portraitPath } from "../tools/demo/outside/people/portraits";
import { pictureAddress } from "../tools/demo/outside/posts/post";
import { serveOutside } from "../tools/demo/outside/serve";
import { RunningProgram } from "../tools/program/attach";

const outside = new Outside();
let program: RunningProgram;
let app: Page;

beforeAll(async () => {
  program = await RunningProgram.start({ env: await serveOutside(outside) });
  app = await program.app();
});
afterAll(async () => {
  await program.close();
  // Nothing was asked that the world outside doesn't know.
  expect(outside.asked.filter(({ service }) => !service)).toEqual([]);
});

test("a page shows pictures from outside, but only from where it may", async () => {
  const [someone] = PEOPLE.values();
  const portrait = someone && portraitPath(someone);
  const addresses = [
    `https://${PROFILE_HOST}${portrait}`,
    pictureAddress("large", "wide-2-1b.png"),
    pictureAddress("large", "gone-2-1b.png"),
    `https://elsewhere.invalid${portrait}`,
  ];
  const widths = await app.evaluate(
    addresses =>
      Promise.all(
        addresses.map(
          src =>
            new Promise(done => {
              const picture = Object.assign(new Image(), { src });
              picture.onload = () => done(picture.naturalWidth);
              picture.onerror = () => done("missing");
            }),
        ),
      ),
    addresses,
  );
  expect(widths).toEqual([192, 1200, "missing", "missing"]);
  const asked = outside.asked.map(({ address }) => address);
  expect(addresses.map(address => asked.includes(address))).toEqual([true, true, true, false]);
});

test.each([
  ["refused", "failed"],
  ["cut", "failed"],
  ["page", "failed"],
  ["offline", "offline"],
] as const)("a search that is %s reads as %s", async (how, reason) => {
  const query = { region: "eu", serverId: null, keyword: `a${how}`, page: 1 } as const;
  const search = () => app.evaluate(query => vael.searchCharacters(query), query);
  outside.fail("search", how);
  expect(await search()).toEqual({ ok: false, reason });
  outside.fail("search", null);
  expect(await search()).toMatchObject({ ok: true });
});

test("the update banner goes through all its phases", async () => {
  const check = app.getByRole("button", { name: "Check for updates" });
  await check.click();
  await app.getByText("Up to date").waitFor();
  outside.fail("feed", "404");
  await check.click();
  await app.getByText("Could not check").waitFor();
  outside.fail("feed", null);
  outside.newest = "9.9.9";
  await check.click();
  await app.getByText(/Downloading 9\.9\.9 · \d+%/).waitFor();
  await app.getByText("Corvanta 9.9.9 is ready").waitFor();
  // The program may be gone before the click is answered.
  await Promise.allSettled([app.getByRole("button", { name: "Restart now" }).click()]);
  expect(await program.ended()).toBe(0);
  expect(program.output).toContain("Would install 9.9.9");
});

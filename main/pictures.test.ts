import { mkdirSync, mkdtempSync, readdirSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { expect, test, vi } from "vitest";
import { PICTURE_HOST } from "../shared/hosts";
import { servePictures } from "./pictures";
import { TestDesktop } from "./test-desktop";

const MB = 1024 * 1024;

/** A desktop whose shipped pictures hold their own path, and the addresses it asked outside. */
function serving(shipped: readonly string[], answer = () => new Response()) {
  const folder = mkdtempSync(join(tmpdir(), "corvanta-pictures-"));
  for (const file of shipped) {
    const path = join(folder, "program", "data", file);
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, file);
  }
  const desktop = new TestDesktop(join(folder, "user"), join(folder, "program"));
  const fetched: string[] = [];
  servePictures(desktop, async address => {
    fetched.push(String(address));
    return answer();
  });
  const cached = () => readdirSync(join(desktop.userFolder, "picture-cache"));
  return { desktop, fetched, cached };
}

const PNG = [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a];
const sent = (bytes: BodyInit, status = 200) =>
  new Response(bytes, { status, headers: { "content-type": "image/png" } });
const png = (length: number, status = 200) =>
  sent(
    Uint8Array.from({ length }, (_, i) => PNG[i] ?? 0),
    status,
  );

test.each([
  ["monster/f/mob_agrint_03.webp", "monster-icons/f/mob_agrint_03.webp", 200],
  ["monster/2100003.webp", "monster-icons/2100003.webp", 200],
  ["monster/a/b/c.webp", "monster-icons/a/b/c.webp", 404],
  ["monster/Mob.webp", "monster-icons/Mob.webp", 404],
  ["monster/a%20b.webp", "monster-icons/a b.webp", 404],
  ["monster/%2e%2e%2ftimers.json", "timers.json", 404],
  ["event/rift-1.webp", "event-pictures/rift-1.webp", 200],
  ["reward/gold--coin.webp", "reward-icons/gold--coin.webp", 404],
  ["task/duty.webp", "task-pictures/duty.webp", 200],
  ["task/lost.webp", "task-pictures/duty.webp", 404],
  ["board/board_icon_rare_open.png", "daevanion-icons/board_icon_rare_open.png", 200],
  ["mapicon/cube.webp", "map-icons/cube.webp", 200],
  ["mapicon/icons.json", "map-icons/icons.json", 404],
  ["mapbg/outer-reshanta-2.webp", "map-backgrounds/outer-reshanta-2.webp", 200],
  ["maptile/verteron/4/0_999.webp", "map-tiles/verteron/4/0_999.webp", 200],
  ["maptile/verteron/4/0_1000.webp", "map-tiles/verteron/4/0_1000.webp", 404],
  ["maptile/verteron/4/01_1.webp", "map-tiles/verteron/4/01_1.webp", 404],
  ["maptile/verteron/14/1_1.webp", "map-tiles/verteron/14/1_1.webp", 404],
  ["db/pets/a_b-c.webp", "db-pictures/pets/a_b-c.webp", 200],
  ["elsewhere/a.webp", "a.webp", 404],
])("vaelimg://%s", async (address, file, status) => {
  const { desktop } = serving([file]);
  const answer = await desktop.picture(`vaelimg://${address}`);
  expect(answer.status).toBe(status);
  if (status === 404) return;
  expect(String(answer.body)).toBe(file);
  expect(answer).toMatchObject({
    type: file.endsWith(".png") ? "image/png" : "image/webp",
    headers: { "cache-control": "max-age=31536000, immutable" },
  });
});

test("a publisher's picture is fetched once for all who ask, and kept", async () => {
  const { desktop, fetched, cached } = serving([], () => png(2 * MB));
  const ask = (query = "") => desktop.picture(`vaelimg://${PICTURE_HOST}/skills/Fire.PNG${query}`);
  const answers = await Promise.all([ask(), ask("?a"), ask()]);
  answers.push(await ask("?b"));
  for (const answer of answers) {
    expect(answer).toMatchObject({ status: 200, type: "image/png" });
    expect(answer.body).toHaveLength(2 * MB);
  }
  expect(fetched).toEqual([`https://${PICTURE_HOST}/skills/Fire.PNG`]);
  await vi.waitFor(() => expect(cached()).toEqual([expect.stringMatching(/^[0-9a-f]{40}\.png$/)]));
});

test.each([
  ["a power failure emptied", ""],
  ["holds a page", "<!doctype html>"],
])("a kept picture that %s is fetched again, once", async (_, content) => {
  const { desktop, cached, fetched } = serving([], () => png(9));
  const address = `vaelimg://${PICTURE_HOST}/a.webp`;
  await desktop.picture(address);
  await vi.waitFor(() => expect(cached()).toEqual([expect.stringMatching(/\.webp$/)]));
  for (const file of cached()) {
    writeFileSync(join(desktop.userFolder, "picture-cache", file), content);
  }
  expect((await desktop.picture(address)).body).toHaveLength(9);
  await desktop.picture(address);
  expect(fetched).toHaveLength(2);
});

test("what a killed program left of a picture goes at the next start", async () => {
  const { desktop, cached } = serving([]);
  const folder = join(desktop.userFolder, "picture-cache");
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, "a.png.99999999.part"), "half a pic");
  servePictures(desktop, async () => new Response());
  await vi.waitFor(() => expect(cached()).toEqual([]));
});

test("a picture that can't be kept is shown all the same", async () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const { desktop } = serving([], () => png(9));
  writeFileSync(desktop.userFolder, "A file where the folder should be");
  expect(await desktop.picture(`vaelimg://${PICTURE_HOST}/a.png`)).toMatchObject({ status: 200 });
  await vi.waitFor(() => expect(warn).toHaveBeenCalledOnce());
  warn.mockRestore();
});

test("a publisher's picture that comes with the program is neither fetched nor kept", async () => {
  const { desktop, fetched, cached } = serving(["asset-pictures/skills/FIRE_1.png", "icon.png"]);
  const ask = (path: string) => desktop.picture(`vaelimg://${PICTURE_HOST}/${path}`);
  const answer = await ask("skills/FIRE_1.png?a");
  expect([answer.status, answer.type, String(answer.body)]).toEqual([
    200,
    "image/png",
    "asset-pictures/skills/FIRE_1.png",
  ]);
  expect(fetched).toEqual([]);
  expect(cached).toThrow("ENOENT");
  // Windows takes a backslash for a border between folders.
  expect((await ask("..\\icon.png")).status).toBe(502);
});

test("a download that grows too large is cut off, and tried again when asked again", async () => {
  let pieces = 0;
  const endless = new ReadableStream<Uint8Array>({
    pull(stream) {
      pieces++;
      stream.enqueue(new Uint8Array(MB));
    },
  });
  const answers = [sent(endless), png(9)];
  const { desktop } = serving([], () => answers.shift() ?? new Response());
  const address = `vaelimg://${PICTURE_HOST}/a.png`;
  expect(await desktop.picture(address)).toEqual({ status: 502 });
  expect(pieces).toBeLessThan(6);
  expect(await desktop.picture(address)).toMatchObject({ status: 200 });
});

test.each([
  ["a page", () => new Response("<html>", { headers: { "content-type": "text/html" } })],
  ["nothing", () => png(0)],
  ["a refusal", () => png(9, 403)],
  ["a part", () => png(9, 206)],
  ["a page that calls itself one", () => sent("<!doctype html>")],
  ["a kind that pages aren't served", () => sent("GIF89a")],
  ["zeros", () => sent(new Uint8Array(99))],
  ["the way to a local one", () => Response.redirect("http://localhost:8080/a.png")],
  [
    "no answer",
    () => {
      throw new Error("offline");
    },
  ],
])("%s instead of a publisher's picture is told and not kept", async (_, answer) => {
  const { desktop, cached } = serving([], answer);
  expect(await desktop.picture(`vaelimg://${PICTURE_HOST}/a.jpg`)).toEqual({ status: 502 });
  expect(cached).toThrow("ENOENT");
  expect(await desktop.picture(`vaelimg://${PICTURE_HOST}/a.gif`)).toEqual({ status: 404 });
});

import { once } from "node:events";
import { copyFileSync, mkdirSync, writeFileSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { afterAll, beforeAll, describe, expect, test, vi } from "vitest";
import { buildInto, nodeCode } from "../tools/build/bundle";
import { PROGRAM } from "../tools/build/folders";
import { RunningProgram } from "../tools/program/attach";
import { electronProgram, spawnOnBrowser, spawnOnElectron } from "../tools/program/spawn";

const FOLDER = join(PROGRAM, "contract");

const DESKTOPS = [
  { name: "browser", spawn: spawnOnBrowser },
  ...(electronProgram() ? [{ name: "Electron", spawn: spawnOnElectron }] : []),
];

beforeAll(async () => {
  const built = join(FOLDER, "build");
  await buildInto(join(built, "main"), [
    nodeCode({ browser: "tests/contract-browser.ts", electron: "tests/contract-electron.ts" }),
  ]);
  for (const script of ["page.js", "preload.cjs"]) {
    copyFileSync(join(PROGRAM, "main", script), join(built, "main", script));
  }
  mkdirSync(join(built, "renderer"), { recursive: true });
  writeFileSync(join(built, "renderer", "index.html"), "<!doctype html><title>Contract</title>");
  writeFileSync(
    join(FOLDER, "package.json"),
    JSON.stringify({ version: "1.0.0", type: "module", main: "build/main/electron.js" }),
  );
});

describe.each(DESKTOPS)("a desktop made of $name", ({ spawn }) => {
  let program: RunningProgram;
  let page: Page;

  beforeAll(async () => {
    program = await RunningProgram.start({ folder: FOLDER, spawn });
    page = await program.app();
  });
  afterAll(() => program.close());

  const told = (text: string) => vi.waitFor(() => expect(program.output).toContain(text));

  test("a request brings its arguments and the real address of its page", async () => {
    const answer = await page.evaluate(() => vael.getPatchNotes(["a", null, { b: 1.5 }] as never));
    expect(answer).toEqual({
      sent: [["a", null, { b: 1.5 }]],
      address: page.url(),
      isWindow: true,
    });
    expect(page.url()).toMatch(/^file:.*\/renderer\/index\.html#\/first$/);
  });

  test("a handler's failure reaches the page", async () => {
    const failure = await page.evaluate(() => vael.checkForUpdate().catch(error => error.message));
    expect(failure).toContain("no feed");
  });

  test("pushes arrive in order at every listener that still listens", async () => {
    const heard = await page.evaluate(async () => {
      const heard: unknown[] = [];
      const stop = vael.onOverlay(it => heard.push(["first", it]));
      vael.onOverlay(it => heard.push(["second", it]));
      for (const height of [1, 2]) vael.overlayHeight(height);
      await vael.getPatchNotes(null as never);
      stop();
      vael.overlayHeight(3);
      await vael.getPatchNotes(null as never);
      return heard;
    });
    expect(heard).toEqual([
      ["first", 1],
      ["second", 1],
      ["first", 2],
      ["second", 2],
      ["second", 3],
    ]);
  });

  test("pictures come from the program", async () => {
    const widths = await page.evaluate(() =>
      Promise.all(
        ["vaelimg://db/dot.png", "vaelimg://db/none.png"].map(
          src =>
            new Promise(done => {
              const picture = Object.assign(new Image(), { src });
              picture.onload = () => done(picture.width);
              picture.onerror = () => done("missing");
            }),
        ),
      ),
    );
    expect(widths).toEqual([1, "missing"]);
  });

  test("the page may write to the clipboard, and neither read it nor watch the player", async () => {
    const states = await page.evaluate(async () => {
      const names = ["clipboard-write", "clipboard-read", "camera", "microphone", "geolocation"];
      const asked = names.map(name =>
        navigator.permissions.query({ name } as PermissionDescriptor),
      );
      return (await Promise.all(asked)).map(({ state }) => state === "granted");
    });
    expect(states).toEqual([true, false, false, false, false]);
  });

  test("the page neither leaves nor opens windows, and nothing outside is read", async () => {
    const reads: unknown[] = [];
    const server = createServer((request, response) => {
      reads.push(request.url);
      response.end();
    }).listen(0, "127.0.0.1");
    await once(server, "listening");
    const outside = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

    await page.evaluate(address => {
      document.body.innerHTML = `
        <a id="link" href="${address}/link">link</a>
        <a id="blank" href="${address}/blank" target="_blank">blank</a>
        <button id="open" onclick="window.open('${address}/open')">open</button>`;
    }, outside);
    const address = page.url();
    for (const way of ["link", "blank", "open"]) {
      await page.click(`#${way}`);
      await told(`leave ${outside}/${way}`);
    }
    await page.click("#link", { modifiers: ["Control"] });

    await vi.waitFor(() => expect(page.context().pages()).toHaveLength(1));
    expect(page.url()).toBe(address);
    expect(reads).toEqual([]);
    server.close();
  });

  test("a second launch ends at once and is heard by the first", async () => {
    const second = spawn(["--headless", `--user-data-dir=${program.userFolder}`], {}, FOLDER);
    expect(await once(second, "exit")).toEqual([0, null]);
    await told("second launch");
  });

  test("closing the last window ends the program in order", async () => {
    await page.evaluate(() => vael.close());
    expect(await program.ended()).toBe(0);
    expect(program.output).toMatch(/closed\nall closed\nbefore quit\nwill quit\n$/);
  });
});

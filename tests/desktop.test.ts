import { once } from "node:events";
import { copyFileSync, mkdirSync, writeFileSync } from "node:fs";
import { createServer, type RequestListener } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { afterAll, beforeAll, describe, expect, onTestFinished, test, vi } from "vitest";
import { buildInto, nodeCode } from "../tools/build/bundle";
import { PROGRAM, SCRATCH } from "../tools/build/folders";
import { RunningProgram } from "../tools/program/attach";
import {
  electronProgram,
  type Spawn,
  spawnOnBrowser,
  spawnOnElectron,
} from "../tools/program/spawn";
import { putElectron, StandInProgram, spawnOnStandIn } from "./electron/program";

const FOLDER = join(SCRATCH, "contract");

const driven = (spawn: Spawn) => ({
  spawn,
  start: () => RunningProgram.start({ folder: FOLDER, spawn }),
  hasDocument: true,
});

const DESKTOPS = [
  { name: "a browser", ...driven(spawnOnBrowser) },
  electronProgram()
    ? { name: "Electron", ...driven(spawnOnElectron) }
    : {
        name: "a stand-in for Electron",
        spawn: spawnOnStandIn,
        start: async () => StandInProgram.start(spawnOnStandIn, FOLDER),
        hasDocument: false,
      },
];

beforeAll(async () => {
  const built = join(FOLDER, "build");
  await buildInto(join(built, "main"), [
    nodeCode({ browser: "tests/contract-browser.ts", electron: "tests/contract-electron.ts" }),
  ]);
  // These two scripts are copied from the real program's build, which therefore has to exist
  // before this runs.
  for (const script of ["page.js", "preload.cjs"]) {
    copyFileSync(join(PROGRAM, "main", script), join(built, "main", script));
  }
  mkdirSync(join(built, "renderer"), { recursive: true });
  writeFileSync(join(built, "renderer", "index.html"), "<!doctype html><title>Contract</title>");
  // `type` makes Node read the bundles as ES modules, which the top-level await in the browser's
  // entry needs. `main` names the bundle made from the `electron` key above.
  writeFileSync(
    join(built, "package.json"),
    JSON.stringify({ version: "1.0.0", type: "module", main: "main/electron.js" }),
  );
  await putElectron(FOLDER);
});

describe.each(DESKTOPS)("a desktop made of $name", ({ spawn, start, hasDocument }) => {
  let program: Pick<RunningProgram, "app" | "close" | "ended" | "output" | "userFolder">;
  let page: Page;

  beforeAll(async () => {
    program = await start();
    page = await program.app();
  });
  afterAll(() => program.close());

  // Output arrives some time after the deed that caused it, so this polls. It searches everything
  // printed since the start: a text that was printed before matches at once.
  const told = (text: string) => vi.waitFor(() => expect(program.output).toContain(text));

  test("a request brings its arguments and the real address of its page", async () => {
    // The handler of this channel echoes what it was sent, which makes it the probe for arguments.
    // `as never` gets them past the declared type.
    const answer = await page.evaluate(() => vael.getPatchNotes(["a", null, { b: 1.5 }] as never));
    expect(answer).toEqual({
      sent: [["a", null, { b: 1.5 }]],
      address: page.url(),
      isWindow: true,
    });
    expect(page.url()).toMatch(/^file:.*\/renderer\/index\.html#\/first$/);
  });

  test("a handler's failure reaches the page", async () => {
    // The error is caught in the page and only its message returned. A part of it is compared,
    // because Electron puts words of its own before the handler's.
    const failure = await page.evaluate(() => vael.checkForUpdate().catch(error => error.message));
    expect(failure).toContain("no feed");
  });

  test("pushes arrive in order at every listener that still listens", async () => {
    const heard = await page.evaluate(async () => {
      const heard: unknown[] = [];
      const stop = vael.onOverlay(it => heard.push(["first", it]));
      vael.onOverlay(it => heard.push(["second", it]));
      for (const height of [1, 2]) vael.overlayHeight(height);
      // This request is a fence: messages keep their order, so once it is answered, the pushes for
      // 1 and 2 have arrived. Without it `stop()` would run first and the first listener would
      // miss them.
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

  test.runIf(hasDocument)("what a page was told doesn't stay in its memory", async () => {
    // A hundred megabytes: the browser collects garbage before that.
    await page.evaluate(async () => {
      // Five characters 40,000 times are 200,000, and the handler echoes them, so 500 rounds bring
      // 100 million characters back into the page.
      const text = "long ".repeat(40_000);
      for (let i = 0; i < 500; i++) await vael.getPatchNotes([i, text] as never);
    });
    const devtools = await page.context().newCDPSession(page);
    const { usedSize } = await devtools.send("Runtime.getHeapUsage");
    expect(usedSize).toBeLessThan(150_000_000);
  });

  test.runIf(hasDocument)("pictures come from the program", async () => {
    const widths = await page.evaluate(() =>
      Promise.all(
        ["vaelimg://db/dot.png", "vaelimg://db/none.png"].map(
          src =>
            new Promise(done => {
              // Both outcomes resolve, so a missing picture gives a value to compare instead of
              // failing the whole `Promise.all`. The events come later than this turn, so handlers
              // set after `src` still hear them.
              const picture = Object.assign(new Image(), { src });
              picture.onload = () => done(picture.width);
              picture.onerror = () => done("missing");
            }),
        ),
      ),
    );
    expect(widths).toEqual([1, "missing"]);
  });

  test.runIf(hasDocument)(
    "the page may write to the clipboard, and neither read it nor watch the player",
    async () => {
      const states = await page.evaluate(async () => {
        const names = ["clipboard-write", "clipboard-read", "camera", "microphone", "geolocation"];
        const asked = names.map(name =>
          navigator.permissions.query({ name } as PermissionDescriptor),
        );
        // An undecided permission says "prompt" and a refused one "denied"; both count as not
        // granted.
        return (await Promise.all(asked)).map(({ state }) => state === "granted");
      });
      expect(states).toEqual([true, false, false, false, false]);
    },
  );

  test.runIf(hasDocument)(
    "the page neither leaves nor opens windows, and nothing outside is read",
    async () => {
      // Whatever reaches the server is noted here, so an empty list at the end shows that the
      // clicks were told to the program without anything being fetched.
      const reads: unknown[] = [];
      const outside = await serve((request, response) => {
        reads.push(request.url);
        response.end();
      });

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
      // With Control a browser opens a link in a new tab. `told` would be no use here, since the
      // first click already printed the same line, so the pages are counted instead.
      await page.click("#link", { modifiers: ["Control"] });

      await vi.waitFor(() => expect(page.context().pages()).toHaveLength(1));
      expect(page.url()).toBe(address);
      expect(reads).toEqual([]);
    },
  );

  test("the network answers anew and tells of redirects, for as long as someone waits", async () => {
    let asked = 0;
    const ended: (string | undefined)[] = [];
    const outside = await serve(({ url, headers }, response) => {
      asked++;
      response.on("close", () => ended.push(url));
      // Each answer offers a cookie and ten minutes of caching. A client that took up either would
      // give itself away in the text, by an old count or by `player=1`.
      response.setHeader("set-cookie", "player=1");
      response.setHeader("cache-control", "max-age=600");
      if (url === "/moved") response.writeHead(302, { location: "/here" }).end();
      else if (url === "/endless") response.write("It begins");
      else if (url === "/unread") response.writeHead(404).write("It begins");
      else if (url === "/silent") return;
      else response.end(`${asked} ${headers.cookie ?? "no cookie"}`);
    });
    // The contract's handler takes an address and a redirect mode, more than the declared type of
    // `openExternal` tells, hence the cast.
    const ask = (path: string, redirect: RequestRedirect) =>
      page.evaluate(
        asked => (vael.openExternal as (...asked: string[]) => Promise<unknown>)(...asked),
        [outside + path, redirect],
      );

    const moved = (await ask("/moved", "manual")) as { status: number; location: string };
    // The location may come as the server wrote it or already resolved; resolving it against the
    // host makes both the same.
    expect([moved.status, new URL(moved.location, outside).href]).toEqual([302, `${outside}/here`]);
    // The count shows that each answer is new: `/moved` was request 1, so these three expect "2 no
    // cookie", "3 no cookie" and "4 no cookie".
    for (const redirect of ["manual", "follow", "follow"] as const) {
      const text = `${asked + 1} no cookie`;
      expect(await ask("/here", redirect)).toEqual({ status: 200, location: null, text });
    }
    for (const redirect of ["manual", "follow"] as const) {
      // Answers that ended normally are in the list too, so it is emptied before each round. It
      // has to stay the same array, because the server's listener pushes to it.
      ended.length = 0;
      await expect(ask("/silent", redirect)).rejects.toThrow("due to timeout");
      await expect(ask("/endless", redirect)).rejects.toThrow("due to timeout");
      await ask("/unread", redirect);
      // A connection that stays open is one less for the next request.
      await vi.waitFor(() => expect(ended).toEqual(["/silent", "/endless", "/unread"]));
    }
  });

  test("a second launch ends at once and is heard by the first", async () => {
    // Sharing the first one's user folder is what gets this launch refused. It prints "refused" to
    // its own output, while "second launch" appears in that of the first.
    const second = spawn(["--headless", `--user-data-dir=${program.userFolder}`], {}, FOLDER);
    await once(second, "exit");
    await told("second launch");
  });

  test("a tool that lets go of the program ends it in order", async () => {
    // It needs a program of its own, because the test after it still uses the shared one. An exit
    // code of 0, not null, shows that no signal killed it.
    const driven = await start();
    await driven.app();
    driven.process.disconnect();
    expect(await driven.ended()).toBe(0);
    expect(driven.output).toMatch(/closed\nwill quit\n$/);
  });

  // This ends the shared program, so no test can follow it. The closed window leads to "all
  // closed", where the program asks to quit, and that leads to "will quit"; the `$` allows nothing
  // after it.
  test("closing the last window ends the program in order", async () => {
    // The page may be gone before it can answer.
    await page.evaluate(() => vael.close()).catch(() => {});
    expect(await program.ended()).toBe(0);
    expect(program.output).toMatch(/closed\nall closed\nwill quit\n$/);
  });
});

/** Answers the address of a host that stands for as long as the test runs. */
async function serve(answer: RequestListener): Promise<string> {
  // Port 0 lets the system pick a free one. It is known only once the server listens, so
  // `address()` is read after that event.
  const server = createServer(answer).listen(0, "127.0.0.1");
  await once(server, "listening");
  onTestFinished(() => {
    // Closing first keeps new connections out. It doesn't end requests still waiting for an
    // answer, such as `/silent`, so those are cut off next.
    server.close();
    server.closeAllConnections();
  });
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
}

import { type ChildProcess, spawn } from "node:child_process";
import { once } from "node:events";
import { cpSync, mkdtempSync, readFileSync, writeFileSync } from "node:fs";
import { join, relative } from "node:path";
import type { Page } from "playwright-core";
import { buildInto, nodeCode } from "../../tools/build/bundle";
import { HOME, PROGRAM } from "../../tools/build/folders";
import type { Spawn } from "../../tools/program/spawn";
import type { app } from "./app";
import type { StandInWindow } from "./window";

/** A function's text to run with a window, or in its page. */
export interface Ask {
  readonly id: number;
  /** The page's address ends with it. */
  readonly route: string;
  readonly where: "page" | "system";
  readonly code: string;
  readonly given: unknown;
}

export interface Told {
  readonly id: number;
  readonly value?: unknown;
  readonly failure?: string;
}

/** Puts the stand-in where a program below the folder finds `electron`. */
export async function putElectron(folder: string): Promise<void> {
  const place = join(folder, "node_modules", "electron");
  await buildInto(place, [
    nodeCode({ index: "tests/electron/electron.ts", start: "tests/electron/start.ts" }),
  ]);
  writeFileSync(join(place, "package.json"), JSON.stringify({ type: "module", main: "index.js" }));
}

/** Lays the built program out as its installer does, out of reach of all packages. */
export async function install(folder: string): Promise<void> {
  await putElectron(folder);
  const app = join(folder, "resources", "app");
  const about = join(PROGRAM, "package.json");
  const packed: string[] = JSON.parse(readFileSync(about, "utf8")).build.files;
  const isPacked = (path: string) =>
    !packed.includes(`!${relative(PROGRAM, path).replaceAll("\\", "/")}`);
  // The data's folders hold pictures: they take long to copy, and no test looks at them.
  const parts = packed.filter(part => !/^!|^data\/[^.]+$/.test(part));
  for (const part of ["package.json", ...parts]) {
    cpSync(join(PROGRAM, part), join(app, part), { recursive: true, filter: isPacked });
  }
}

/** Starts what is installed below the folder. */
export const spawnInstalled: Spawn = (words, options, folder = HOME) =>
  spawn(
    process.execPath,
    [join(folder, "node_modules", "electron", "start.js"), ...words],
    options,
  );

/** Starts what was built below the folder, as a developer does. */
export const spawnOnStandIn: Spawn = (words, options, folder = HOME) =>
  spawnInstalled([join(folder, "build"), ...words], options, folder);

/** A program on the stand-in, as a test drives it. */
export class StandInProgram {
  output = "";
  private lastId = 0;
  private readonly asked = new Map<number, (told: Told) => void>();

  private constructor(
    readonly process: ChildProcess,
    readonly userFolder: string,
  ) {
    for (const stream of [process.stdout, process.stderr]) {
      stream?.on("data", text => {
        this.output += text;
      });
    }
    process.on("message", (told: Told) => this.asked.get(told.id)?.(told));
    process.on("exit", () => {
      for (const [id, tell] of this.asked) tell({ id, failure: `It ended:\n${this.output}` });
    });
  }

  static start(spawn: Spawn, folder: string, env: Readonly<Record<string, string>> = {}) {
    const userFolder = mkdtempSync(join(folder, "user-"));
    const program = spawn(
      [`--user-data-dir=${userFolder}`],
      { stdio: ["ignore", "pipe", "pipe", "ipc"], env: { ...process.env, ...env } },
      folder,
    );
    return new StandInProgram(program, userFolder);
  }

  /** The application window's page, as far as it needs no document. */
  async app(): Promise<Page> {
    const address = await this.inSystem("", ({ webContents }) => webContents.getURL());
    const page: Pick<Page, "url"> & { evaluate: unknown } = {
      url: () => address,
      evaluate: (deed: () => unknown, given: unknown) => this.inPage("", deed, given as undefined),
    };
    return page as Page;
  }

  /** Runs a function in the page of a route. */
  inPage<Answer, Given = void>(
    route: string,
    deed: (given: Given) => Answer,
    given?: Given,
  ): Promise<Awaited<Answer>> {
    return this.ask({ route, where: "page", code: String(deed), given });
  }

  /** Plays the system or the player with the window of a route. */
  inSystem<Answer, Given = void>(
    route: string,
    deed: (window: StandInWindow, given: Given, program: typeof app) => Answer,
    given?: Given,
  ): Promise<Awaited<Answer>> {
    return this.ask({ route, where: "system", code: String(deed), given });
  }

  async ended(): Promise<number | null> {
    if (this.process.exitCode === null && this.process.signalCode === null) {
      await once(this.process, "exit");
    }
    return this.process.exitCode;
  }

  async close(): Promise<number | null> {
    this.process.kill("SIGKILL");
    return this.ended();
  }

  private ask<Answer>(ask: Omit<Ask, "id">): Promise<Answer> {
    const id = ++this.lastId;
    return new Promise((answer, fail) => {
      this.asked.set(id, ({ value, failure }) => {
        this.asked.delete(id);
        if (failure === undefined) answer(value as Answer);
        else fail(new Error(failure));
      });
      this.process.send({ ...ask, id });
    });
  }
}

import { type ChildProcess, spawn, spawnSync } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { pathToFileURL } from "node:url";
import { TABS } from "../../src/shell/tabs";
import { meetRaidBoss } from "../demo/raids";
import { coreShare, type Measured, median } from "../measure";
import { RunningProgram } from "../program/attach";
import { emptyPageIn } from "../program/empty-page";
import { processesOf, usageOf } from "../program/processes";
import { streamBytes } from "../recording/stream-bytes";
import { Teller } from "../recording/teller";

// What the program takes from the game, counted by the system. Each case takes a minute, or as many
// seconds as BENCH_SECONDS says.
const SECONDS = Number(process.env.BENCH_SECONDS) || 60;
const PAUSES = pathToFileURL(join(import.meta.dirname, "../program/loop-pauses.mjs")).href;
/** By then what moves for a moment only has come to rest. */
const REST_MS = 20_000;

const QUIET_PARTS = 3;

const MOST_CORE = { raid: 0.25, tab: 0.04, hidden: 0.01 };
const MOST_MEGABYTES = 350;
const MOST_PAUSE_MS = 15;
const MOST_BEHIND_MS = 1000;
/** Memory that is level still breathes. */
const MOST_GROWTH = 1.2;

/** The plate over the game, and the application minimised on the DPS Meter tab. */
export const raid = whereCounted(async () => {
  const players = 40;
  const { program, app, close } = await startRaid(players);
  await app.evaluate(() => vael.minimize());
  const empty = await startEmptyPages(3);
  const idle = spawn(process.execPath, ["--import", PAUSES, "-e", ""], {
    stdio: ["ignore", "ignore", "inherit", "ipc"],
  });
  await sleep(REST_MS);

  await Promise.all([program.process, idle].map(pauseOf));
  const [[own, none], hidden] = await Promise.all([
    taken([program, empty]) as Promise<[Taken, Taken]>,
    coreShare(app, "TaskDuration", SECONDS),
  ]);
  const [pause = 0, idlePause = 0] = await Promise.all([program.process, idle].map(pauseOf));
  idle.kill();
  await Promise.all([close(), empty.close()]);
  return [
    {
      what: `a raid of ${players} players`,
      result: `${percent(own.core)} of a core, empty pages ${percent(none.core)}`,
      ok: own.core <= MOST_CORE.raid,
    },
    {
      what: "its memory",
      result: `${own.megabytes.toFixed(0)} MB, empty pages ${none.megabytes.toFixed(0)} MB`,
      ok: own.megabytes <= MOST_MEGABYTES,
    },
    {
      what: "the minimised application's page in it",
      result: `${percent(hidden)} of a core`,
      ok: hidden <= MOST_CORE.hidden,
    },
    {
      what: "of a thousand turns of the main process, all but one took in it",
      result: `less than ${pause.toFixed(1)} ms, of an idle process ${idlePause.toFixed(1)} ms`,
      ok: pause <= MOST_PAUSE_MS + idlePause,
    },
  ];
});

/** Nothing runs, one tab is in front, and the pointer rests. */
export const quietTabs = whereCounted(async () => {
  const programs: RunningProgram[] = [await startEmptyPages(1)];
  for (const { to } of TABS) {
    const program = await RunningProgram.start();
    await program.open(`#${to}`);
    programs.push(program);
  }
  await sleep(REST_MS);
  // The machine's own busy moment, or a browser's, is no rest.
  const parts: Taken[][] = [];
  while (parts.length < QUIET_PARTS) parts.push(await taken(programs, SECONDS / QUIET_PARTS));
  const [empty = 0, ...tabs] = programs.map((_, i) =>
    median(parts.map(part => part[i]?.core ?? 0)),
  );
  await Promise.all(programs.map(program => program.close()));
  return tabs.map((core, i) => ({
    what: `the ${TABS[i]?.label} tab, at rest`,
    result: `${percent(core)} of a core, an empty page ${percent(empty)}`,
    ok: core <= MOST_CORE.tab,
  }));
});

/** The game leaves the program two cores. */
export const siege = whereCounted(async () => {
  const players = 200;
  const { program, plate, close } = await startRaid(players);
  for (const pid of processesOf(pidOf(program))) {
    spawnSync("taskset", ["--all-tasks", "--cpu-list", "--pid", "0,1", String(pid)]);
  }
  const measure = async () => ({
    behind: await plate.evaluate(mostBehind, (SECONDS / 2) * 1000),
    megabytes: usageOf(pidOf(program)).megabytes,
  });
  const [first, second] = [await measure(), await measure()];
  await close();
  const behind = Math.max(first.behind, second.behind);
  return [
    {
      what: `the plate in a siege of ${players} players, on two cores`,
      result: `never more than ${behind.toFixed(0)} ms behind`,
      ok: behind <= MOST_BEHIND_MS,
    },
    {
      what: "its memory",
      result: `${first.megabytes.toFixed(0)} MB, then ${second.megabytes.toFixed(0)} MB`,
      ok: second.megabytes <= MOST_GROWTH * first.megabytes,
    },
  ];
});

/** Other systems keep their counts from others. */
function whereCounted(measure: () => Promise<Measured[]>): () => Promise<Measured[]> {
  return async () => (process.platform === "linux" ? measure() : []);
}

async function startRaid(players: number) {
  const folder = mkdtempSync(join(tmpdir(), "corvanta-bench-"));
  const recording = join(folder, "raid.bin");
  writeFileSync(recording, raidBytes(players, SECONDS + 2 * (REST_MS / 1000)));

  const env = { NODE_OPTIONS: `--import=${PAUSES}` };
  const program = await RunningProgram.start({ env });
  const app = await program.open("#/dps");
  const plate = await program.open("#/overlay");
  await app.evaluate(path => vael.controlMeter({ type: "open-file", path }), recording);
  await plate.locator(".ov-list li").nth(4).waitFor();
  return {
    program,
    app,
    plate,
    async close() {
      await program.close();
      rmSync(folder, { recursive: true });
    },
  };
}

function raidBytes(players: number, seconds: number): Uint8Array {
  const teller = new Teller();
  const boss = meetRaidBoss(teller, players, 1_000_000_000);
  for (let left = 1; teller.seconds < seconds; left -= 0.0001) {
    teller.fightDown([boss], { downTo: left });
  }
  return streamBytes(teller.beats);
}

async function startEmptyPages(count: number): Promise<RunningProgram> {
  const folder = mkdtempSync(join(tmpdir(), "corvanta-bench-"));
  const program = await RunningProgram.start({ userFolder: folder, spawn: emptyPageIn(folder) });
  process.on("exit", () => {
    // A browser without the program outlives a benchmark that failed.
    program.process.kill();
    rmSync(folder, { recursive: true, maxRetries: 3 });
  });
  const first = await program.app();
  for (let i = 1; i < count; i++) {
    const page = await first.context().newPage();
    await page.goto(first.url());
  }
  return program;
}

interface Taken {
  readonly core: number;
  readonly megabytes: number;
}

/** What each program takes in the coming seconds, and its memory after them. */
async function taken(
  programs: readonly RunningProgram[],
  duration: number = SECONDS,
): Promise<Taken[]> {
  const usages = () => programs.map(program => usageOf(pidOf(program)));
  const before = usages();
  const started = performance.now();
  await sleep(duration * 1000);
  const seconds = (performance.now() - started) / 1000;
  return usages().map(({ cpuSeconds, megabytes }, i) => ({
    core: (cpuSeconds - (before[i]?.cpuSeconds ?? 0)) / seconds,
    megabytes,
  }));
}

const pidOf = ({ process }: RunningProgram): number => process.pid as number;

async function pauseOf(child: ChildProcess): Promise<number> {
  child.send("since the last time");
  const [pause] = await once(child, "message");
  return pause;
}

const percent = (part: number): string => `${(part * 100).toFixed(1)} %`;

/** Runs in the page: how late it drew what the meter showed, at worst, next to its best moment. */
function mostBehind(ms: number): Promise<number> {
  return new Promise(done => {
    let drawn: number | null = null;
    const lates: number[] = [];
    const stop = vael.onMeter(({ clock }) =>
      requestAnimationFrame(() => {
        drawn = clock * 1000;
      }),
    );
    const timer = setInterval(() => drawn !== null && lates.push(Date.now() - drawn), 50);
    setTimeout(() => {
      stop();
      clearInterval(timer);
      done(Math.max(...lates) - Math.min(...lates));
    }, ms);
  });
}

import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { meetRaidBoss } from "../demo/raids";
import { coreShare, type Measured, rewritingShare } from "../measure";
import { RunningProgram } from "../program/attach";
import { streamBytes } from "../recording/stream-bytes";
import { Teller } from "../recording/teller";

const PLAYERS = 40;
const OPEN_TABLES = 3;
const SECONDS = 10;
const TIMES_REWRITING = 1;

/** What the DPS Meter tab takes from the game while a raid runs. */
export async function dpsTab(): Promise<Measured[]> {
  const folder = mkdtempSync(join(tmpdir(), "corvanta-bench-"));
  const recording = join(folder, "raid.bin");
  const teller = new Teller();
  teller.fightDown([meetRaidBoss(teller, PLAYERS)], { downTo: 0.5 });
  writeFileSync(recording, streamBytes(teller.beats));

  const program = await RunningProgram.start();
  const page = await program.open("#/dps");
  await page.evaluate(path => vael.controlMeter({ type: "open-file", path }), recording);
  await page.waitForFunction(
    players => document.querySelectorAll(".mt-player").length >= players,
    PLAYERS,
  );
  // Players change places all the time.
  const closed = page.getByRole("button", { name: /^Skills of /, expanded: false });
  for (let i = 0; i < OPEN_TABLES; i++) await closed.first().click();

  const states = page.evaluate(async ms => {
    let count = 0;
    const stop = vael.onMeter(() => {
      count++;
    });
    await new Promise(done => setTimeout(done, ms));
    stop();
    return count;
  }, SECONDS * 1000);
  const share = await coreShare(page, "TaskDuration", SECONDS);
  const rate = (await states) / SECONDS;
  const tables = await page.locator(".mt-skills").count();
  const rewriting = await rewritingShare(page, "TaskDuration", { times: rate, seconds: SECONDS });
  await program.close();
  rmSync(folder, { recursive: true });

  return [
    {
      what: `the DPS Meter tab with ${PLAYERS} players and ${tables} skill tables, ${rate} states a second`,
      result: `${(share * 100).toFixed(1)} % of a core, its HTML written anew ${(rewriting * 100).toFixed(1)} %`,
      ok: share < TIMES_REWRITING * rewriting && rate > 3.5 && tables === OPEN_TABLES,
    },
  ];
}

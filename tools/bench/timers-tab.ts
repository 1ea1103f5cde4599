import { setTimeout as sleep } from "node:timers/promises";
import { MAX_CUSTOM } from "../../shared/timers/custom-timers";
import { coreShare, type Measured } from "../measure";
import { RunningProgram } from "../program/attach";

const SECONDS = 10;
const MOST_MS = 8;

/** What the Timers & Alerts tab's clock costs each second, with all the own timers one may have. */
export async function timersTab(): Promise<Measured[]> {
  const program = await RunningProgram.start({ words: ["--clock=2026-10-20T18:00:00Z"] });
  const page = await program.app();
  await page.evaluate(async count => {
    const custom = Array.from({ length: count }, (_, index) => ({
      id: "",
      name: `Timer ${index}`,
      rule: {
        type: "interval",
        clock: "utc",
        everyMinutes: 30 + index,
        from: "2026-10-20",
      } as const,
      minutes: 10,
    }));
    await vael.setTimerSettings({ custom });
  }, MAX_CUSTOM);
  await program.open("#/timers");
  // The timeline is the part with the most to move.
  await page.locator(".tm-strip").evaluate(strip => strip.scrollIntoView());

  await sleep(1000);
  const ms = (await coreShare(page, "ScriptDuration", SECONDS)) * 1000;
  const cards = await page.locator(".tm-card").count();
  await program.close();
  return [
    {
      what: `the Timers & Alerts tab with ${cards} cards, each second`,
      result: `${ms.toFixed(1)} ms of ${MOST_MS} of script`,
      ok: ms < MOST_MS && cards > MAX_CUSTOM,
    },
  ];
}

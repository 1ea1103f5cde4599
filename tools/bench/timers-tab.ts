import { setTimeout as sleep } from "node:timers/promises";
import { MAX_CUSTOM } from "../../shared/timers/custom-timers";
import { RunningProgram } from "../program/attach";
import type { Measured } from "./meter-road";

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

  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Performance.enable", { timeDomain: "threadTicks" });
  const scriptSeconds = async () => {
    const { metrics } = await devtools.send("Performance.getMetrics");
    return metrics.find(({ name }) => name === "ScriptDuration")?.value ?? Number.NaN;
  };
  await sleep(1000);
  const before = await scriptSeconds();
  await sleep(SECONDS * 1000);
  const ms = (((await scriptSeconds()) - before) / SECONDS) * 1000;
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

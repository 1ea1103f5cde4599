import { setTimeout as sleep } from "node:timers/promises";
import { expect, test } from "vitest";
import { RunningProgram } from "../tools/program/attach";
import { settled } from "../tools/program/settled";

test("a minimised page rests but for its alerts, and is up to date when it is seen again", async () => {
  const program = await RunningProgram.start({ words: ["--clock=2026-10-20T18:00:00Z"] });
  try {
    const plate = await program.open("#/overlay");
    // Its countdowns change every second.
    const app = await program.open("#/timers");
    const cards = app.locator(".tm-card");
    await cards.first().waitFor();
    // What had begun to be drawn is drawn to its end.
    await settled(app);
    await app.evaluate(() => vael.minimize());
    await app.waitForFunction(() => document.hidden);
    const left = await cards.allTextContents();
    await sleep(2500);
    expect(await cards.allTextContents()).toEqual(left);

    const notes = await app.evaluateHandle(() => {
      const { start } = OscillatorNode.prototype;
      const first = new Promise<boolean>(done => {
        OscillatorNode.prototype.start = function (at) {
          start.call(this, at);
          done(true);
        };
      });
      return { first };
    });
    await plate.evaluate(() => vael.testSound());
    expect(await notes.evaluate(({ first }) => first)).toBe(true);

    const back = await app.evaluateHandle(() => ({
      texts: new Promise(done => {
        document.addEventListener("visibilitychange", () =>
          done([...document.querySelectorAll(".tm-card")].map(it => it.textContent)),
        );
      }),
    }));
    await plate.evaluate(() => vael.openApp("#/timers"));
    expect(await back.evaluate(({ texts }) => texts)).not.toEqual(left);
    expect(await app.evaluate(() => document.hidden)).toBe(false);
  } finally {
    await program.close();
  }
});

import { expect, test, vi } from "vitest";
import { type Messenger, makeBridge } from "./bridge";
import { CH } from "./channels";
import { EMPTY_FIGHT, IDLE_METER_STATE, type MeterState } from "./meter/types";
import { MeterSender } from "./meter-crossing";

/** A main process whose meter shows `state`, and pages that open one after another. */
function world() {
  const sender = new MeterSender();
  const listeners = new Set<(value: unknown) => void>();
  const asked: unknown[][] = [];
  const copied = <T>(value: T): T => structuredClone(value);
  const it = {
    state: IDLE_METER_STATE,
    asked,
    heaviest: 0,
    push(state: MeterState) {
      it.state = state;
      const crossing = copied(sender.push(state));
      it.heaviest = crossing.history?.length ?? 0;
      for (const listener of listeners) listener(crossing);
    },
    openPage() {
      const messenger: Messenger = {
        send: (...sent) => asked.push(sent),
        request: async (...sent) => {
          asked.push(sent);
          return sent[0] === CH.meterState ? copied(sender.answer(it.state)) : undefined;
        },
        listen: (_, listener) => {
          listeners.add(listener);
          return () => listeners.delete(listener);
        },
      };
      return makeBridge(messenger);
    },
  };
  return it;
}

const first = { ...EMPTY_FIGHT, id: 1 };
const second = { ...EMPTY_FIGHT, id: 2 };
const at = (clock: number, ...history: MeterState["history"]) => ({
  ...IDLE_METER_STATE,
  clock,
  history,
});

test("past fights cross once, and every listener gets the whole state", async () => {
  const main = world();
  const early = vi.fn();
  main.openPage().onMeter(early);
  main.push(at(1, first));
  expect(main.heaviest).toBe(1);
  main.push(at(2, first));
  expect(main.heaviest).toBe(0);
  expect(early).toHaveBeenLastCalledWith(at(2, first));

  const late = vi.fn();
  const page = main.openPage();
  const stop = page.onMeter(late);
  main.push(at(3, first));
  main.push(at(4, first));
  await vi.waitFor(() => expect(late).toHaveBeenLastCalledWith(at(4, first)));
  main.push(at(5, first));
  expect(late).toHaveBeenLastCalledWith(at(5, first));
  expect(main.asked).toEqual([[CH.meterState]]);

  main.push(at(6, second, first));
  main.push(at(7, second));
  expect(early).toHaveBeenLastCalledWith(at(7, second));
  expect(await page.getMeter()).toEqual(at(7, second));

  stop();
  stop();
  main.push(at(8));
  expect(late).toHaveBeenLastCalledWith(at(7, second));
  expect(early).toHaveBeenLastCalledWith(at(8));
});

test("an alert from before the page listened is heard, once", () => {
  const main = world();
  const page = main.openPage();
  main.push(at(1));
  const early = vi.fn();
  const late = vi.fn();
  page.onTimerAlert(early);
  page.onTimerAlert(late);
  expect([early.mock.calls.length, late.mock.calls.length]).toEqual([1, 0]);
  main.push(at(2));
  expect([early.mock.calls.length, late.mock.calls.length]).toEqual([2, 1]);
});

test("a page that asks first makes no other page miss a change", async () => {
  const main = world();
  const listener = vi.fn();
  main.openPage().onMeter(listener);
  main.state = at(1, first);
  await main.openPage().getMeter();
  main.push(at(2, first));
  expect(listener).toHaveBeenCalledWith(at(2, first));
});

test("what a page leaves out crosses as the main process expects it", async () => {
  const { asked, openPage } = world();
  const page = openPage();
  const ref = { region: "eu", serverId: 1001, characterId: "a".repeat(16) } as const;
  await page.getCharacter(ref, 1 as never);
  await page.findPlayer("Mira", "eu");
  await page.testSound();
  await page.getMeterSettings();
  await page.setMeterSettings({ enabled: false });
  (page.minimize as (event: unknown) => void)({ type: "click" });
  expect(asked).toEqual([
    [CH.lookupCharacter, ref, false],
    [CH.lookupFindPlayer, "Mira", "eu", null, null],
    [CH.timersTestSound, null],
    [CH.meterSettings],
    [CH.meterSettings, { enabled: false }],
    [CH.windowMinimize],
  ]);
});

test("the bridge has one operation for each channel, and two for the meter's settings", () => {
  expect(Object.keys(world().openPage())).toHaveLength(Object.keys(CH).length + 1);
});

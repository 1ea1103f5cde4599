import { expect, test, vi } from "vitest";
import { shortStory } from "../tools/recording/story";
import { beatBytes } from "../tools/recording/stream-bytes";
import { storyReading } from "../tools/recording/sums";
import { type Bridge, type Messenger, makeBridge } from "./bridge";
import { CH } from "./channels";
import { EMPTY_FIGHT, IDLE_METER_STATE, type MeterState } from "./meter/types";
import { MeterSender } from "./meter-crossing";

interface TestPage {
  readonly bridge: Bridge;
  /** What it sent and asked. */
  readonly asked: unknown[][];
  hear(channel: string, value: unknown): void;
  /** While it is busy, what is sent to it waits here. */
  readonly waiting: unknown[];
  isBusy: boolean;
  isDestroyed(): boolean;
}

const crossed = <T>(value: T): T => JSON.parse(JSON.stringify(value));

/** A main process whose meter shows `state`, and pages that open one after another. */
function world() {
  const sender = new MeterSender<TestPage>(
    () => it.state,
    (page, crossing) => {
      it.sent += JSON.stringify(crossing).length;
      if (page.isBusy) page.waiting.push(crossing);
      else page.hear(CH.meterPush, crossed(crossing));
    },
  );
  const it = {
    state: IDLE_METER_STATE,
    /** The length of all pushes so far. */
    sent: 0,
    push(state: MeterState) {
      it.state = state;
      sender.push(state);
    },
    /** In a new window, or in that of a page that is gone. */
    openPage(window: object = {}): TestPage {
      const listeners = new Set<(channel: string, value: unknown) => void>();
      const asked: unknown[][] = [];
      const messenger: Messenger = {
        send: (channel, ...sent) => {
          if (channel === CH.meterPush) sender.awaited(page, sent[0]);
          else asked.push([channel, ...sent]);
        },
        request: async (channel, ...sent) => {
          asked.push([channel, ...sent]);
          if (channel !== CH.meterState) return;
          return crossed(sender.answerTo(page, sent[0])(it.state));
        },
        listen: (channel, listener) => {
          const hear = (told: string, value: unknown) => told === channel && listener(value);
          listeners.add(hear);
          return () => listeners.delete(hear);
        },
      };
      const page: TestPage = Object.assign(window, {
        bridge: makeBridge(messenger),
        asked,
        hear: (channel: string, value: unknown) => {
          for (const hear of listeners) hear(channel, value);
        },
        waiting: [],
        isBusy: false,
        isDestroyed: () => false,
      });
      return page;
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

test("over a whole story each page puts together what the meter showed, also when it was late", async () => {
  const main = world();
  const pages = [main.openPage(), main.openPage()];
  const [, late] = pages as [TestPage, TestPage];
  const heard: (MeterState | undefined)[] = [];
  pages.forEach(({ bridge }, i) => {
    bridge.onMeter(state => {
      heard[i] = state;
    });
  });
  const reading = storyReading();
  let different = 0;
  let whole = 0;
  for (const [i, beat] of shortStory().beats.entries()) {
    reading.push(beatBytes(beat));
    late.isBusy = i % 7 < 3;
    if (!late.isBusy) for (const sent of late.waiting.splice(0)) late.hear(CH.meterPush, sent);
    main.push({ ...IDLE_METER_STATE, ...reading.meter.snapshot() });
    const shown = JSON.stringify(main.state);
    whole += shown.length * pages.length;
    const asked = i % 50 === 0 && [await late.bridge.getMeter()];
    for (const state of [heard[0], ...(late.isBusy ? [] : [heard[1]]), ...(asked || [])]) {
      if (JSON.stringify(state) !== shown) different++;
    }
  }
  expect(main.state.history.length).toBeGreaterThan(3);
  expect(different).toBe(0);
  expect(main.sent).toBeLessThan(whole / 20);
});

test("a page gets no second state before it has taken the first, and then the newest", () => {
  const main = world();
  const page = main.openPage();
  const heard = vi.fn();
  page.bridge.onMeter(heard);
  page.isBusy = true;
  for (const clock of [1, 2, 3]) main.push(at(clock));
  expect(page.waiting).toHaveLength(1);

  page.isBusy = false;
  page.hear(CH.meterPush, page.waiting[0]);
  expect(heard.mock.calls).toEqual([[at(1)], [at(3)]]);
});

test("nothing is sent to a page in which nobody listens; whoever comes back hears the newest", () => {
  const main = world();
  const page = main.openPage();
  main.push(at(1));
  expect(main.sent).toBe(0);

  const heard = vi.fn();
  const stop = page.bridge.onMeter(heard);
  main.push(at(2, first));
  stop();
  stop();
  for (const clock of [3, 4, 5]) main.push(at(clock, second, first));
  expect(heard.mock.calls).toEqual([[at(2, first)]]);
  page.bridge.onMeter(heard);
  expect(heard).toHaveBeenLastCalledWith(at(5, second, first));
});

test("a page that begins anew gets the whole state", () => {
  const main = world();
  const page = main.openPage();
  page.bridge.onMeter(() => {});
  main.push(at(1, first));

  const heard = vi.fn();
  main.openPage(page).bridge.onMeter(heard);
  main.push(at(2, first));
  main.push(at(3, first));
  expect(heard).toHaveBeenLastCalledWith(at(3, first));
});

test("an alert from before the page listened is heard, once", () => {
  const { bridge, hear } = world().openPage();
  hear(CH.timersAlert, 1);
  const early = vi.fn();
  const late = vi.fn();
  bridge.onTimerAlert(early);
  bridge.onTimerAlert(late);
  expect([early.mock.calls.length, late.mock.calls.length]).toEqual([1, 0]);
  hear(CH.timersAlert, 2);
  expect([early.mock.calls.length, late.mock.calls.length]).toEqual([2, 1]);
});

test("what a page leaves out crosses as the main process expects it", async () => {
  const { asked, bridge: page } = world().openPage();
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

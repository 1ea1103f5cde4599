import { serialize } from "node:v8";
import { Story } from "../../shared/meter/engine/test-story";
import { IDLE_METER_STATE } from "../../shared/meter/types";
import { type MeterCrossing, MeterSender } from "../../shared/meter-crossing";
import { type Measured, median, timesOf } from "../measure";

const PLAYERS = 48;
const SKILLS = 15;
const PAST_FIGHTS = 50;
/** The application window, the plate and the panel. */
const WINDOWS = 3;
const ROUNDS = 201;

/** What one push costs the main process after an evening of raids, when no past fight changed. */
export function meterPush(): Measured[] {
  const story = new Story({ bossHp: 10_000_000 });
  for (let i = 0; i < PLAYERS; i++) story.player(200 + i, `Player ${i}`);
  const state = () => ({ ...IDLE_METER_STATE, ...story.state });
  const pages = Array.from({ length: WINDOWS }, () => ({ has: 0, isDestroyed: () => false }));
  let crossing: MeterCrossing | undefined;
  const sender = new MeterSender<(typeof pages)[number]>(state, (page, sent) => {
    crossing = sent;
    page.has = sent.number;
  });
  const push = () => {
    for (const page of pages) sender.awaited(page, page.has);
    sender.push(state());
  };
  const measure = (when: string): Measured => {
    push();
    const make = median(timesOf(ROUNDS, push));
    const copy = median(timesOf(ROUNDS, () => serialize(crossing))) * WINDOWS;
    const whole = state();
    const plain = median(timesOf(11, () => serialize(whole))) * WINDOWS;
    return {
      what: `a push ${when}, with ${PAST_FIGHTS} past fights of ${PLAYERS} players`,
      result: `${make.toFixed(2)} ms, and ${copy.toFixed(2)} ms to copy it for ${WINDOWS} windows; ${plain.toFixed(0)} ms to copy the plain state`,
      ok: make + copy < plain / 10,
    };
  };

  for (let fight = 0; fight < PAST_FIGHTS; fight++) {
    raid(story, 900 + fight);
    story.kill(900 + fight, 200);
  }
  const between = measure("between fights");
  raid(story, 999);
  return [between, measure("in a raid")];
}

/** Everybody uses each of his skills four times. */
function raid(story: Story, boss: number): void {
  story.boss(boss, { hp: 60_000_000, maxHp: 60_000_000 });
  const start = story.state.clock;
  for (let round = 0; round < 4 * SKILLS; round++) {
    story.at(start + round / 4);
    const skill = 11010000 + (round % SKILLS) * 10000;
    for (let i = 0; i < PLAYERS; i++) {
      story.cast(200 + i, skill).hit(200 + i, boss, 1000 + i, { skill });
    }
  }
}

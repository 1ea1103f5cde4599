import { expect, test } from "vitest";
import { type FightTarget, IDLE_METER_STATE } from "../../shared/meter/types";
import { DOT, fightTitle, pastFightFacts, plateTitleFacts, thisFightWords } from "./fight-words";
import { pastFight, playerRow } from "./test-rows";

const MINUTE = 60_000;

test.each([
  [{ dummy: true, category: "Elite", level: 20 }, "Fight 7 (Training · Elite · Lv 20)"],
  [{ dummy: true }, "Fight 7 (Training)"],
  [{ category: " ", level: 62 }, "Fight 7 (Lv 62)"],
  [{}, "Fight 7"],
])("the title of a fight with %o", (known, title) => {
  const target = { dummy: false, category: null, level: null, ...known } as FightTarget;
  expect(fightTitle(pastFight(7, { name: " ", target }))).toBe(title);
});

test("a fight's facts, and its words while it runs and once it is over", () => {
  const passerBy = playerRow({ healing: 900 });
  const players = [playerRow({ damage: 5 }), playerRow({ party: true }), passerBy];
  const past = pastFight(3, { name: "Hulk", seconds: 12.6, total: 1_234_567, players });
  expect(pastFightFacts(past, 1 + 2 * MINUTE).join(DOT)).toBe("13s · 1.23M · 2p · 2 min ago");
  expect(pastFightFacts({ ...past, endedAt: null }, 0)).toHaveLength(3);

  const fight = { ...past, seconds: 75, end: null };
  const running = { ...IDLE_METER_STATE, fight, history: [past] };
  expect(thisFightWords(running, 0)).toBe("Hulk · 1:15");
  expect(thisFightWords({ ...running, fight: null }, 0)).toBe("Hulk · ended just now");
  expect(thisFightWords(IDLE_METER_STATE, 0)).toBe("Waiting for a fight");
  expect(plateTitleFacts({ ...running, fight: null }, 0).tip).toBe("Hulk · 0:13 · ended just now");
});

import { expect, test } from "vitest";
import { dropCardLine, dropTagText } from "./drop-words";
import type { DropMonster, DropSource } from "./drops";
import { makeDropsIndex, noDrops } from "./drops-index";

const MONSTERS: readonly DropMonster[] = [
  [1, "Watcher Kaira", "Lower Reshanta", null, 0],
  [2, "Bog Toad", null, null, 0],
  [3, "Unseen Test Dummy", null, null, 1],
  [null, "Watcher Kaira", "Lower Reshanta", null, 0, "Reward cube, once a week"],
];
const drops = makeDropsIndex(
  {
    v: 1,
    build: "1",
    pulled: "",
    monsters: MONSTERS,
    items: {
      10: [0, 0.5, 1, null, 2, 50, 99, 5, 0],
      11: [0, 1.2, 1, 0, 3, 12.5],
      12: [2, 50],
    },
  },
  { v: 1, ids: [1] },
);

test("copies share their sources, each with its best chance, the likeliest first", () => {
  const of = drops.of([10, 11, 10]);
  expect(of.map(({ name, rate, isBoss, item }) => [name, rate, isBoss, item])).toEqual([
    ["Watcher Kaira", 12.5, false, 11],
    ["Watcher Kaira", 1.2, true, 11],
    ["Bog Toad", 0, false, 11],
  ]);
  expect(drops.of([10, 11, 10])).toBe(of);
  expect(drops.of([13])).toBe(noDrops([]));
  expect(drops.of([12])).toEqual([]);
  expect(drops.names.get(10)).toEqual(["watcher kaira", "bog toad"]);
});

const CHANCE: DropSource = {
  item: 10,
  npcId: 1,
  name: "",
  place: null,
  difficulty: "Conquest",
  rate: null,
  reward: null,
  isBoss: false,
};

test.each([
  [{ rate: 100 }, "every kill", "Every kill"],
  [{ rate: 99.96 }, "99.9 %", "99.9 % per kill\u00a0· nearly every kill"],
  [{ rate: 72 }, "72.0 %", "72.0 % per kill"],
  [{ rate: 25 }, "25.0 %", "25.0 % per kill\u00a0· about 1 in 4 kills"],
  [{ rate: 9.999 }, "10.00 %", "10.00 % per kill\u00a0· about 1 in 10 kills"],
  [{ rate: 0.01 }, "0.010 %", "0.010 % per kill\u00a0· about 1 in 10,000 kills"],
  [{ rate: 0 }, "0.0 %", "0.0 % per kill"],
  [{ rate: null }, null, "No published rate"],
  [{ rate: 5, reward: "Cube, once" }, "Cube", "Cube, once\u00a0· Conquest"],
])("the words for %j", (part, tag, line) => {
  const drop = { ...CHANCE, ...part };
  expect([dropTagText(drop), dropCardLine(drop)]).toEqual([tag, line]);
});

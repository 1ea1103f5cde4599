import { expect, test } from "vitest";
import type { Answer, FullItem } from "../../lookup/types";
import { cardStatus, itemCardModel } from "./item-card";
import type { ItemRecord } from "./items";

const SWORD = {
  id: 30,
  name: "Halaskar Greatsword",
  gradeName: "Epic",
  type: "Equip",
  slotWord: "Greatsword",
  extend: true,
  itemLevel: 94,
  equipLevel: 45,
  classes: ["Gladiator"],
  race: "Asmodians",
  mainStats: [{ name: "Attack", min: "446", value: "604" }],
  subStatCount: 2,
  magicStoneSlots: 1,
  godStoneSlots: 0,
  tradable: true,
  sources: ["Quest"],
  maxEnchant: 15,
  maxExceed: 5,
  set: null,
} as Partial<ItemRecord> as ItemRecord;

const AT_9 = {
  name: "Halaskar Greatsword",
  gradeName: null,
  itemLevel: 94,
  itemLevelBonus: 18,
  equipLevel: null,
  classes: [],
  enchant: 9,
  maxEnchant: 15,
  maxExceed: 5,
  mainStats: [{ name: "Attack", min: "446", value: "604", extra: "171" }],
  imprint: [{ name: "HP", min: null, value: "40", extra: null }],
  imprintCount: 2,
  imprintRandom: true,
  stoneSlots: 2,
  godStoneSlots: 0,
  sources: ["Expedition"],
  tradable: false,
  desc: "Cold to the touch.",
  set: null,
} as Partial<FullItem> as FullItem;

test("a card without an official one tells what the list knows", () => {
  expect(itemCardModel(SWORD, null, null)).toEqual({
    name: "Halaskar Greatsword",
    about: "Epic\u00a0· Greatsword\u00a0· Extend\u00a0· Asmodians",
    facts: "Item level 94\u00a0· Requires level 45\u00a0· Gladiator",
    stats: [{ name: "Attack", value: "446 – 604", extra: null }],
    imprint: { title: "Soul imprint", rows: [] },
    desc: null,
    set: null,
    slots:
      "2 soul imprint lines\u00a0· 1 manastone slot\u00a0· Enhances to +15\u00a0· Breakthrough to +5",
    origin: "From Quest\u00a0· Can be traded\u00a0· Id\u00a030",
  });
  const ring = { ...SWORD, type: "Accessory", classes: [], itemLevel: 0, equipLevel: 1 };
  expect(itemCardModel(ring, null, null).facts).toBe("Every class");
  expect(itemCardModel({ ...ring, type: "Usable" }, null, null).facts).toBe("");
});

test("the official card goes first, and the other copies have their say", () => {
  const copies = [
    SWORD,
    { ...SWORD, id: 7, sources: ["Looted from monsters", "Quest"] },
    { ...SWORD, id: 31 },
  ];
  expect(itemCardModel(SWORD, AT_9, null, copies)).toMatchObject({
    name: "+9 Halaskar Greatsword",
    facts: "Item level 94 (+18)\u00a0· Requires level 45\u00a0· Gladiator",
    stats: [{ extra: "171" }],
    imprint: { title: "Soul imprint\u00a0· 2 of these", rows: [{ name: "HP", value: "40" }] },
    slots: "2 manastone slots\u00a0· Enhances to +15\u00a0· Breakthrough to +5",
    origin:
      "From Expedition, monsters, Quest\u00a0· 2 of 3 copies can be traded\u00a0· Ids\u00a07, 30, 31",
  });
});

const failed = (reason: "not-found" | "offline" | "failed") => ({ ok: false, reason }) as const;

test.each<[Answer<FullItem> | null, asked: number, keptLevel: number | null, line: string | null]>([
  [null, 0, null, "Reading the official card"],
  [null, 4, 3, "Reading the official card at +4"],
  [{ ok: true, data: AT_9, at: 0 }, 9, null, null],
  [failed("offline"), 4, 3, "Offline: the official card at +3 stays on view."],
  [
    failed("not-found"),
    4,
    3,
    "The official site has no card for this item at +4 now: the official card at +3 stays on view.",
  ],
  [
    failed("failed"),
    0,
    3,
    "The official site did not answer: the official card at +3 stays on view.",
  ],
  [failed("offline"), 4, null, "Offline: the list’s copy of the official card at +0."],
  [
    failed("failed"),
    4,
    null,
    "The official site is not serving item cards right now: the list’s copy at +0.",
  ],
])("what a card says: %#", (answer, asked, keptLevel, line) => {
  expect(cardStatus(answer, asked, keptLevel)).toBe(line);
});

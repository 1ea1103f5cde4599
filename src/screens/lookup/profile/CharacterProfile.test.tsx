// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, within } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Character, Gear, ItemDetail, Skill } from "../../../../shared/lookup/types";
import { bridge } from "../../../bridge";
import { HOVER_DELAY_MS } from "../../../controls/shown-card";
import { characterNamed } from "../test-characters";
import { CharacterProfile } from "./CharacterProfile";
import { skillStatusLines } from "./skill-status";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const NOBODY = characterNamed("Mira", { region: "eu", serverId: 1301, characterId: "mira" });
const draw = (character: Partial<Character>) =>
  render(
    <CharacterProfile
      character={{ ...NOBODY, ...character }}
      at={0}
      refreshing={false}
      failure={null}
      onRefresh={() => {}}
    />,
  );
const headings = () =>
  screen.queryAllByRole("heading").map(({ textContent }) => textContent?.trim());

const skill = (change: Partial<Skill>): Skill => ({
  ...{ id: 1, name: "Smite", level: 3, needLevel: null, icon: null },
  ...{ acquired: true, equipped: true, ...change },
});
const gear = (slot: string, change: Partial<Gear> = {}): Gear => ({
  ...{ id: 7, slotPos: 3, slot, slotLabel: slot, name: `${slot} of Rain`, grade: null },
  ...{ enchant: 0, exceed: 0, icon: null, ...change },
});

test("a profile without anything says so, and leaves out what nobody has", () => {
  draw({});
  expect(headings()).toEqual(["MiraEU", "Equipment", "Main stats"]);
  expect(screen.getByText("Nothing equipped.")).not.toBeNull();
  expect(screen.getAllByText("—")).toHaveLength(2);
});

test("what there is stands in its groups", () => {
  draw({
    combatPower: 412_345,
    skills: { active: [], passive: [], stigma: [skill({})] },
    gear: [gear("Ring1"), gear("Ring1"), gear("Necklace")],
    titles: {
      owned: 3,
      total: 9,
      groups: [{ category: "Etc", owned: 3, total: 9, equipped: null }],
    },
    daevanion: [{ name: "Nezekan", open: 57, total: 190, percent: 30 }],
  });
  expect(headings()).toEqual([
    ...["MiraEU", "Skill loadout", "Stigma skills", "Equipment", "Accessories", "Main stats"],
    ...["Daevanion", "Titles 3 of 9"],
  ]);
  expect(screen.getByText("412,345")).not.toBeNull();
  expect(screen.getByText("Other · 3 of 9")).not.toBeNull();
  expect(screen.getByRole("img", { name: "30%" }).parentElement?.textContent).toContain("57 / 190");
});

test("the Tab key stops once at each list, and the arrow keys go on from there", () => {
  draw({ gear: [gear("Ring1"), gear("Ring2"), gear("Belt")] });
  const [belt, first, second] = document.querySelectorAll<HTMLElement>(".lu-gear");
  const stops = () => [belt, first, second].map(tile => tile?.tabIndex);
  expect(stops()).toEqual([0, 0, -1]);
  act(() => first?.focus());
  fireEvent.keyDown(first as HTMLElement, { key: "ArrowRight" });
  expect(document.activeElement).toBe(second);
  expect(stops()).toEqual([0, -1, 0]);
});

test.each([
  ["a learnt one", {}, "Active", "Level 3 · Equipped"],
  ["an active one that isn't learnt", { acquired: false }, "Active", "Not learnt yet · Equipped"],
  ["a stigma that was forgotten", { acquired: false }, "Stigma", "Not learnt yet · Not equipped"],
  [
    "one for later",
    { level: 0, needLevel: 30 },
    "Passive",
    "Not learnt yet · Learnt at level 30 · Equipped",
  ],
] as const)("a skill's state: %s", (_, change, kind, words) => {
  expect(skillStatusLines(skill(change), kind).join(" · ")).toBe(words);
});

const DETAIL: ItemDetail = {
  ...{ id: 7, name: "Ring1 of Rain", grade: "Epic", category: "Band", icon: null },
  ...{ itemLevel: 90, itemLevelBonus: 4, equipLevel: 1, enchant: 5, maxEnchant: 20, classes: [] },
  mainStats: [
    { name: "Attack", value: "12", min: "10", extra: "3" },
    { name: "Attack", value: "5", min: null, extra: null },
  ],
  ...{ imprint: [], imprintRate: null, stones: [], stoneSlots: 2, godStones: [], skills: [] },
  ...{ sources: ["Krao Cave", "Shops"], tradable: false },
};

test("an item's details are asked for when its card opens, until they came", async () => {
  const ask = vi.spyOn(bridge, "getItem").mockResolvedValueOnce({ ok: false, reason: "failed" });
  ask.mockResolvedValue({ ok: true, at: 0, data: DETAIL });
  draw({ gear: [gear("Ring1", { enchant: 5, exceed: 1 }), gear("Amulet", { id: null })] });
  const card = async (name: string) => {
    const tile = screen.getByText(name);
    fireEvent.pointerMove(tile);
    await act(() => vi.advanceTimersByTimeAsync(HOVER_DELAY_MS));
    await act(() => vi.advanceTimersByTimeAsync(0));
    const text = within(screen.getByRole("tooltip"))
      .queryAllByText(/./)
      .map(it => it.textContent);
    fireEvent.pointerMove(document.body);
    return text;
  };
  expect(await card("Ring1 of Rain")).toContain(
    "The official site did not give this item's details.",
  );
  const whole = await card("Ring1 of Rain");
  expect(whole).toEqual(await card("Ring1 of Rain"));
  expect(whole).toEqual(
    expect.arrayContaining([
      ...["+5 Ring1 of Rain", "Band · Exceed 1", "Item level 90 (+4)", "10 – 12 (+3)"],
      ...["Magic stones · 0 of 2", "From Krao Cave, Shops\u00a0· Cannot be traded"],
    ]),
  );
  expect(ask.mock.calls).toEqual(Array(2).fill([NOBODY.ref, { id: 7, enchant: 5, slotPos: 3 }]));

  expect(await card("Amulet of Rain")).toEqual(["Amulet of Rain", "Amulet"]);
  expect(ask).toHaveBeenCalledTimes(2);
});

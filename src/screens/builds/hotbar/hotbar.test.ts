import { expect, test } from "vitest";
import { type HotbarKey, type HotbarSlot, hotbarFrom } from "../../../../shared/builds/hotbar";
import type { Macro } from "../../../../shared/builds/macros";
import { firesWords, macroInstruction, macroSteps } from "../macros/macro-words";
import { fallbackRows, keyRoles, rolesShown } from "./keys";
import { placeOnHotbar, removeFromStack, setCondition } from "./places";

const hotbarOf = (stacks: Partial<Record<HotbarKey, readonly number[]>>) =>
  hotbarFrom(
    Object.entries(stacks).map(([key, ids]) => ({
      key,
      stack: ids.map(skillId => ({ skillId, condition: `when ${skillId}` })),
    })),
    null,
  );
const BAR = hotbarOf({ 7: [5, 6, 7, 8], 8: [1, 2, 3], LMB: [9] });

test.each([
  ["a filled row's skill makes room", "8", 1, 5, "8", [1, 5, 3]],
  ["and doesn't take the other's place", "8", 1, 5, "7", [6, 7, 8]],
  ["a row past the end goes on top", "8", 9, 5, "8", [1, 2, 3, 5]],
  ["a full stack takes no more", "7", 4, 1, "8", [1, 2, 3]],
  ["the left button holds one", "LMB", 1, 1, "8", [1, 2, 3]],
  ["the left button's skill is replaced", "LMB", 0, 1, "LMB", [1]],
  ["moved to the top of its own stack", "8", 2, 1, "8", [2, 3, 1]],
  ["moved up onto the next one", "8", 1, 1, "8", [2, 1]],
  ["moved down onto the first one", "8", 0, 3, "8", [3, 2]],
  ["let go where it stood", "8", 0, 1, "8", [1, 2, 3]],
] as const)("placing: %s", (_, key, row, skillId, shown, ids) => {
  const changed = placeOnHotbar(BAR, key, row, skillId);
  const stack = changed.find(slot => slot.key === shown)?.stack;
  expect(stack?.map(entry => entry.skillId)).toEqual(ids);
  const moved = changed.flatMap(slot => slot.stack).find(entry => entry.skillId === skillId);
  expect(moved?.condition).toBe(`when ${skillId}`);
});

test("a skill is taken off, and its condition kept as it is typed", () => {
  const place = { key: "8", row: 1 } as const;
  const stack = (bar: readonly HotbarSlot[]) => bar.find(({ key }) => key === "8")?.stack;
  expect(stack(removeFromStack(BAR, place))?.map(({ skillId }) => skillId)).toEqual([1, 3]);
  expect(stack(setCondition(BAR, place, "after a "))?.[1]?.condition).toBe("after a ");
  expect(stack(setCondition(BAR, place, ""))?.[1]?.condition).toBeNull();
  expect([fallbackRows(BAR, false), fallbackRows(BAR, true), fallbackRows([], false)]).toEqual([
    3, 3, 0,
  ]);
});

const macro = (delays: readonly number[], fields: Partial<Macro> = {}): Macro => ({
  name: "",
  delayMs: 10,
  steps: delays.map(delayMs => ({ key: "8", delayMs })),
  note: null,
  preset: null,
  origin: "derived",
  ...fields,
});

test("keys are held, pressed, or left to the macro", () => {
  const roles = keyRoles(BAR, [macro([10])]);
  expect([...roles]).toEqual([
    ["7", "press"],
    ["8", "fires"],
    ["LMB", "hold"],
    ["RMB", "hold"],
  ]);
  expect(rolesShown(roles)).toEqual(["hold", "press", "fires"]);
  expect(keyRoles(BAR, [macro([10], { origin: null })]).has("RMB")).toBe(false);
  expect(keyRoles(hotbarOf({ RMB: [4] }), [macro([10])]).get("RMB")).toBe("press");
});

test("a macro says how to type it in", () => {
  const ends = [[10, 10, 40], [10], [1200, 1200], []].map(
    delays => macroInstruction(macro(delays)).split(", add ")[1],
  );
  expect(ends).toEqual([
    "these 3 steps in this order and set each step's delay as listed",
    "this step and set Step delay to 10 ms, the lowest",
    "these 2 steps in this order and set Step delay to 1,200 ms",
    "these 0 steps in this order and set Step delay to 10 ms, the lowest",
  ]);
});

test("a step shows the key's own skill, and names one that the class lacks", () => {
  const known = { id: 2, name: "Two", icon: "", category: "Active", needLevel: 1 } as const;
  const [step] = macroSteps(macro([10]), hotbarOf({ 8: [1, 2] }), { skills: [known] });
  expect(step).toMatchObject({
    n: 1,
    skill: null,
    fires: "Fires: an unknown skill (when 1) > Two (when 2)",
  });
  expect(firesWords(undefined, new Map())).toBeNull();
});

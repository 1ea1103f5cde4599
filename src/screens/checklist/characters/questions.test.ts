import { expect, test } from "vitest";
import { readChecklistSettings } from "../../../../shared/checklist/settings";
import { CHECKLIST_TASKS } from "../../../../shared/checklist/shipped";
import type { ChecklistCharacter } from "../../../../shared/checklist/types";
import { clearQuestion, removeQuestion } from "./questions";

test.each([
  ["a new one", {}, "Ysolde?", "ticks?"],
  [
    "one with everything",
    {
      states: { "expedition-exploration": { count: 0, at: 1, runs: 1 } },
      custom: [{ id: "custom-00000001", name: "Legion boss", cadence: "weekly" }],
      priority: { duty: "low" },
    },
    "Ysolde and the 1 clear that the game counted?",
    "ticks, 1 own task and priorities?",
  ],
])("the questions say what goes with %s", (_, stored, cleared, removed) => {
  const characters = [{ name: "Ysolde", server: 1302, ...stored }];
  const settings = readChecklistSettings({ characters }, CHECKLIST_TASKS.tasks);
  const [ysolde] = settings.characters as [ChecklistCharacter];
  const server = "Rows shared by the server clear on all of Nerivane (EU).";
  expect(clearQuestion(ysolde, "Nerivane (EU)")).toBe(
    `Clear all daily and weekly ticks of ${cleared} ${server}`,
  );
  expect(removeQuestion(ysolde)).toBe(`Remove Ysolde with its ${removed}`);
});

import { expect, test } from "vitest";
import { readChecklistSettings } from "../../../../shared/checklist/settings";
import { CHECKLIST_TASKS } from "../../../../shared/checklist/shipped";
import type { ChecklistCharacter } from "../../../../shared/checklist/types";
import { removeQuestion } from "./questions";

test.each([
  ["a new one", {}, "ticks?"],
  [
    "one with everything",
    {
      charges: { nightmare: { count: 3, at: 0 } },
      custom: [{ id: "custom-00000001", name: "Legion boss", cadence: "weekly" }],
      priority: { duty: "low" },
    },
    "ticks, charges, 1 own task and priorities?",
  ],
])("the question says what goes with %s", (_, stored, removed) => {
  const characters = [{ name: "Ysolde", server: 1302, ...stored }];
  const settings = readChecklistSettings({ characters }, CHECKLIST_TASKS.tasks);
  const [ysolde] = settings.characters as [ChecklistCharacter];
  expect(removeQuestion(ysolde)).toBe(`Remove Ysolde with its ${removed}`);
});

import { expect, test } from "vitest";
import shipped from "#data/timers.json";
import { rowsOf } from "../../../../shared/checklist/rows";
import { readChecklistSettings } from "../../../../shared/checklist/settings";
import { CHECKLIST_TASKS } from "../../../../shared/checklist/shipped";
import type { ChecklistCharacter } from "../../../../shared/checklist/types";
import type { TimerFile } from "../../../../shared/timers/types";
import { clearQuestion, removeQuestion } from "./questions";

const NOW = Date.parse("2027-01-02T12:00Z");
const { tasks } = CHECKLIST_TASKS;
const cleared = (at: number) => ({ "expedition-exploration": { count: 0, at, runs: 1 } });

test.each([
  ["a new one", {}, "Ysolde?", "ticks?"],
  ["one after months away", { states: cleared(NOW / 2) }, "Ysolde?", "ticks?"],
  [
    "one with everything",
    {
      states: cleared(NOW),
      charges: { nightmare: { count: 3, at: NOW } },
      custom: [{ id: "custom-00000001", name: "Legion boss", cadence: "weekly" }],
      priority: { duty: "low" },
    },
    "Ysolde and the 1 clear that the game counted?",
    "ticks, charges, 1 own task and priorities?",
  ],
])("the questions say what goes with %s", (_, stored, cleared, removed) => {
  const characters = [{ name: "Ysolde", server: 1302, ...stored }];
  const settings = readChecklistSettings({ characters }, tasks);
  const [ysolde] = settings.characters as [ChecklistCharacter];
  const rows = rowsOf(settings, ysolde, tasks, shipped as TimerFile, "eu", NOW);
  const server = "Rows shared by the server clear on all of Nerivane (EU).";
  expect(clearQuestion(ysolde.name, rows, "Nerivane (EU)")).toBe(
    `Clear all daily and weekly ticks of ${cleared} ${server}`,
  );
  expect(removeQuestion(ysolde)).toBe(`Remove Ysolde with its ${removed}`);
});

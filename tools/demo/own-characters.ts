import { readChecklistSettings } from "../../shared/checklist/settings";
import { CHECKLIST_TASKS } from "../../shared/checklist/shipped";
import type { ChecklistSettings } from "../../shared/checklist/types";
import { DAY, HOUR } from "../../shared/units";
import { SERVER, YSOLDE } from "../recording/players";

/** The player's characters in the middle of an evening, with ticks that still count at `now`. */
export function ownCharacters(now: number): ChecklistSettings {
  const ticked = (counts: Readonly<Record<string, number>>) =>
    Object.fromEntries(Object.entries(counts).map(([id, count]) => [id, { count, at: now }]));
  const played = (ago: number, timesPlayed: number) => ({ lastPlayed: now - ago, timesPlayed });
  const characters = [
    {
      name: YSOLDE.name,
      server: SERVER,
      main: true,
      ...played(12 * HOUR, 41),
      custom: [
        {
          id: "custom-00000001",
          name: "Legion boss",
          cadence: "weekly",
          note: "Saturday 21:00 with the legion",
        },
        { id: "custom-00000002", name: "Craft Odyle tonics", cadence: "daily", count: 2 },
      ],
      states: {
        ...ticked({
          duty: 3,
          "shugo-festival": 1,
          nightmare: 1,
          "expedition-conquest": 1,
          "supply-requests-daily": 1,
          "daily-dungeons": 5,
          "ascension-trial": 1,
          "resurrection-spiritstone": 4,
          "morph-sealed-wings": 12,
          "command-quests": 12,
          "weekly-missions": 1,
          "abyss-time": 1,
          "daeva-pass-exp": 50_000,
          "odyle-energy-morph": 7,
          "custom-00000002": 1,
        }),
        "expedition-exploration": { count: 0, at: now, runs: 3 },
      },
      charges: {
        "shugo-festival": { count: 11, at: now - 19 * HOUR },
        "dimensional-invasion": { count: 4, at: now - 14 * HOUR },
        transcendence: { count: 14, at: now - 2 * HOUR },
        "expedition-conquest": { count: 6, at: now - 5 * HOUR },
        nightmare: { count: 9, at: now - 4 * HOUR },
      },
    },
    {
      name: "Maerwyn",
      server: SERVER,
      ...played(3 * HOUR, 17),
      states: ticked({ attendance: 1, "wind-breeze-special": 1, "spacetime-rift": 1 }),
      charges: { transcendence: { count: 9, at: now - 3 * HOUR } },
    },
    { name: "Odrin", server: SERVER, ...played(2 * DAY, 9) },
    { name: "Caldis", server: 2301, ...played(DAY, 12), states: ticked({ duty: 5 }) },
    { name: "Fenlowe", server: SERVER, ...played(6 * DAY, 3) },
    // Renamed since: the official site doesn't know it.
    { name: "Wrenna", server: 1101 },
  ];
  const stored = { characters, shown: `${SERVER}:${YSOLDE.name}` };
  return readChecklistSettings(stored, CHECKLIST_TASKS.tasks, now);
}

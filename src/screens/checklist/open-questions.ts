/** What the task data leaves open, by task. */
export const OPEN_QUESTIONS: Readonly<Record<string, string>> = {
  attendance: "That both logs turn over at 06:00 UTC while the US keeps summer time.",
  duty: "Whether the five are shared by the server or each character's, and that it is five a day.",
  "shugo-festival": "Whether keys come 3 a day or 7 a week.",
  transcendence:
    "Whether the runs are each character's or the server's, and the cap and refill (14 held, +1 every 12 h).",
  "expedition-conquest":
    "The cap and the refill: 21 held and +1 every 8 h, against 10 tries a week per dungeon in the EU client.",
  "expedition-exploration": "How many tries each dungeon has a week: 6 or 7.",
  "daily-dungeons":
    "7 entries a week or 14, how membership changes it, and whether \"Unknown Fissure\" (the name NC's item card gives the Daily Dungeon's ticket) is the content's own name or a fourth dungeon.",
  "command-quests":
    "Its name on Global (Command Quests or Command Missions: no NC post names it) and whether the limit is the server's.",
  "arena-of-tactics":
    'Its name on Global (NC\'s posts say only "Arena") and whether it is the 10 v 10 Battlefield under another name.',
  "odyle-energy-morph": "Its name and its 7 a week: no NC post names it.",
};

/** `time` says when the weekly reset comes. */
export const weeklyQuestion = (time: string) => `That the weekly counts turn over on ${time}.`;

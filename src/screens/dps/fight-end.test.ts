import { expect, test } from "vitest";
import { fightEndNote, quietChoices } from "./fight-end";

test("a quiet that is no choice of the list is one more, and a boss gets two minutes at least", () => {
  const rule = { fightEnd: "quiet", idleCut: 45 } as const;
  expect(quietChoices(rule)[0]?.choices.at(-1)).toEqual({ value: 45, label: "45 s" });
  expect(quietChoices({ ...rule, idleCut: 60 })[0]?.choices).toHaveLength(8);
  expect(fightEndNote(rule)).toContain("or 2 min pass without damage");
  expect(fightEndNote({ ...rule, idleCut: 300 })).toContain("or 5 min pass without damage");
});

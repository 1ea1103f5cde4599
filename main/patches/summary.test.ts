import { expect, test } from "vitest";
import type { PatchBlock } from "../../shared/patches/types";
import { summaryOf } from "./summary";

const p = (text: string): PatchBlock => ({ kind: "paragraph", text });

test("a summary leaves out greetings, headings and tables", () => {
  const blocks: PatchBlock[] = [
    ...[
      "Hello, this is VAEL 2.",
      "Here are this week’s patch notes!",
      "안녕하세요, VAEL2입니다.",
    ].map(p),
    ...["大家好，我們是VAEL 2。", "感謝您！", "Thank you"].map(p),
    { kind: "heading", text: "[Classes]" },
    { kind: "table", head: false, rows: [[{ text: "Cleric" }]] },
    { kind: "bullets", items: ["Wings can be dyed.", "Torches burn again."] },
    p("Thank you all."),
  ];
  expect(summaryOf(blocks)).toBe("Wings can be dyed. Torches burn again. Thank you all.");
});

test.each([
  ["200 letters are whole", "a".repeat(200), "a".repeat(200)],
  ["a word is left out whole", `${"a ".repeat(98)}- bbbbbbbb`, `${"a ".repeat(97)}a…`],
  ["a long word is cut", `a ${"b".repeat(200)}`, `a ${"b".repeat(197)}…`],
  ["half an emoji is none", `${"a".repeat(198)}🦉🦉`, `${"a".repeat(198)}…`],
])("%s", (_, text, summary) => {
  expect(summaryOf([p(text)])).toBe(summary);
});

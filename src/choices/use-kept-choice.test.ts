// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from "vitest";
import { forgetChoices, startAnew, storedChoice, storedChoices } from "./use-kept-choice";

afterEach(forgetChoices);

const WORD = storedChoice("word", stored => (typeof stored === "string" ? stored : "none"));

test.each([
  ["nothing", null, "none"],
  ["a plain text of an older version", "damage", "damage"],
  ["what this version stores", '"a \\"word\\""', 'a "word"'],
  ["another version's record", '{"word":"damage"}', "none"],
  ["half a record", '{"word":', '{"word":'],
])("a stored choice reads %s", (_, stored, read) => {
  if (stored !== null) localStorage.setItem("word", stored);
  expect(WORD.now()).toBe(read);
  WORD.choose(`${read}!`);
  startAnew();
  expect(WORD.now()).toBe(`${read}!`);
});

test("what the main process takes over stays stored until it has", async () => {
  WORD.choose("draft");
  WORD.choose("", new Promise(() => {}));
  expect(WORD.now()).toBe("");
  startAnew();
  expect(WORD.now()).toBe("draft");
  vi.useFakeTimers();
  WORD.choose("", Promise.resolve());
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  startAnew();
  expect(WORD.now()).toBe("");
});

test("of many of a kind the oldest make room, and one that is done with takes none", () => {
  const textOf = storedChoices("text", stored => stored as string | null);
  const names = Array.from({ length: 41 }, (_, at) => `n${at}`);
  for (const name of names) textOf(name).choose(`about ${name}`);
  textOf("n1").choose("newer");
  textOf("n2").choose(null);
  for (const name of ["x", "y"]) textOf(name).choose(name);
  startAnew();
  const gone = names.filter(name => textOf(name).now() === null);
  expect(gone).toEqual(["n0", "n2", "n3"]);
  expect(textOf("n1").now()).toBe("newer");
});

// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from "vitest";
import { bridge } from "../bridge";
import { forgetChoices, startAnew, storedChoice, storedChoices } from "./use-kept-choice";

afterEach(forgetChoices);

const WORD = storedChoice("word", stored => (typeof stored === "string" ? stored : "none"));

test.each([
  ["nothing", null, "none"],
  ["a plain text", "damage", "damage"],
  ["a text that an earlier version stored as JSON", '"a \\"word\\""', 'a "word"'],
  ["another version's record", '{"word":"damage"}', "none"],
  ["half a record", '{"word":', '{"word":'],
])("a stored choice reads %s", (_, stored, read) => {
  if (stored !== null) localStorage.setItem("word", stored);
  expect(WORD.now()).toBe(read);
  WORD.choose(`${read}!`);
  startAnew();
  expect(WORD.now()).toBe(`${read}!`);
});

test.each([
  ["is written", "saved", "saved", ""],
  ["waits for the disk", "unsaved", "unsaved", "draft"],
  ["is written at last", "unsaved", "saved", ""],
  // The file takes its place as soon as it can be read.
  ["is dropped", "unread", "saved", "draft"],
] as const)("what the main process takes over and %s", async (_, first, later, stored) => {
  const listen = vi.spyOn(bridge, "onSettingsState");
  vi.spyOn(bridge, "getSettingsState").mockResolvedValueOnce(first);
  WORD.choose("draft");
  let answer = () => {};
  WORD.choose("", new Promise<void>(done => (answer = done)));
  expect(WORD.now()).toBe("");
  expect(localStorage.getItem("word")).toBe("draft");
  answer();
  await vi.waitFor(() => expect(listen).toHaveBeenCalledOnce());
  listen.mock.calls[0]?.[0](later);
  await new Promise(setImmediate);
  startAnew();
  expect(WORD.now()).toBe(stored);
  vi.restoreAllMocks();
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

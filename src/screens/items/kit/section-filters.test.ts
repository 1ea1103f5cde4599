// @vitest-environment happy-dom
import { act, cleanup, renderHook } from "@testing-library/react";
import { MemoryRouter } from "react-router";
import { afterEach, expect, test } from "vitest";
import { forgetChoices, keptChoice, startAnew } from "../../../choices/use-kept-choice";
import { leaveWayBack, type OpenWay, takeWayBack, useWaysBack } from "../../../moments/ways-back";
import { filterMemory, useSectionFilters } from "./section-filters";

const DEFAULTS = { query: "", slots: [] as readonly string[], level: "all", all: false, sort: "a" };
type Filters = typeof DEFAULTS;
const RULES = { lasting: { sort: ["a", "b"] }, silent: ["all"] } as const;

afterEach(() => {
  cleanup();
  forgetChoices();
});

function open(rules = {}) {
  const memory = filterMemory<Filters>("Things", DEFAULTS, { ...RULES, ...rules });
  const use = () => ({ ...useSectionFilters(memory), ways: useWaysBack() });
  return renderHook(use, { wrapper: MemoryRouter }).result;
}

test.each<[Partial<Filters>, isFiltered: boolean, ofItems: boolean]>([
  [{ query: "b" }, true, false],
  [{ query: "bl" }, true, true],
  [{ slots: ["helm"] }, true, true],
  [{ slots: [], level: "all" }, false, false],
  [{ all: true, sort: "b" }, false, false],
])("whether %j can be cleared: %s, and among items: %s", (part, ...expected) => {
  const answers = [{}, { ignoresShortQuery: true }].map(rules => {
    const section = open(rules);
    act(() => section.current.change(part));
    const { isFiltered } = section.current;
    act(() => section.current.clear());
    expect(section.current.filters).toEqual({ ...DEFAULTS, sort: part.sort ?? "a" });
    return isFiltered;
  });
  expect(answers).toEqual(expected);
});

test("several filters that were cleared come back, whatever the order is by then", () => {
  const section = open();
  const made = { query: "blade", slots: ["helm"] };
  act(() => section.current.change(made));
  act(() => section.current.showOnly({ query: "Ludra" }));
  act(() => section.current.change({ sort: "b" }));
  const [way, ...others] = section.current.ways;
  expect(others).toEqual([]);
  act(() => way && takeWayBack(way));
  expect(section.current.filters).toEqual({ ...DEFAULTS, ...made, sort: "b" });

  act(() => section.current.change({ slots: [] }));
  act(() => section.current.clear());
  // One word is soon typed again.
  expect(section.current.ways).toEqual([]);
});

test("filters have one way back while their section is open, and never take the room of another", () => {
  const price = keptChoice(1);
  act(() => leaveWayBack({ words: "Price removed", part: price.now, undo: () => {} }));
  const wordsOf = ({ ways }: { ways: readonly OpenWay[] }) => ways.map(({ words }) => words);
  const section = open();
  for (let count = 0; count < 30; count++) {
    act(() => section.current.change({ query: `blade ${count}`, slots: ["helm"] }));
    act(() => section.current.clear());
  }
  expect(wordsOf(section.current)).toEqual(["Things: filters cleared", "Price removed"]);
  cleanup();
  expect(wordsOf(open().current)).toEqual(["Price removed"]);
  for (let count = 0; count < 19; count++) {
    act(() => leaveWayBack({ words: `Price ${count}`, part: price.now, undo: () => {} }));
  }
  const next = open();
  act(() => next.current.change({ query: "blade", slots: ["helm"] }));
  act(() => next.current.clear());
  expect(wordsOf(next.current).at(-1)).toBe("Price removed");
});

test.each([
  ["b", "b"],
  ["an order that is gone", "a"],
])("the order outlives the program, and no other choice does: %j", (sort, expected) => {
  const section = open();
  act(() => section.current.change({ query: "blade", sort }));
  startAnew();
  expect(open().current.filters).toEqual({ ...DEFAULTS, sort: expected });
});

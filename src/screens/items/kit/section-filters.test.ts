// @vitest-environment happy-dom
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { forgetChoices, startAnew } from "../../../choices/use-kept-choice";
import { filterMemory, useFilters } from "./section-filters";

const DEFAULTS = {
  ...{ query: "", slots: [] as readonly string[], level: "all" },
  ...{ all: false, shown: false, sort: "a" },
};
type Filters = typeof DEFAULTS;
const RULES = { lasting: ["shown"], silent: ["all"] } as const;

afterEach(() => {
  cleanup();
  forgetChoices();
});

function open(rules = {}) {
  const memory = filterMemory<Filters>(DEFAULTS, { ...RULES, ...rules });
  return renderHook(() => useFilters(memory)).result;
}

test.each<[Partial<Filters>, isFiltered: boolean, ofItems: boolean]>([
  [{ query: "b" }, true, false],
  [{ query: "bl" }, true, true],
  [{ slots: ["helm"] }, true, true],
  [{ slots: [], level: "all" }, false, false],
  [{ all: true, shown: true, sort: "b" }, false, false],
])("whether %j can be cleared: %s, and among items: %s", (part, ...expected) => {
  const answers = [{}, { ignoresShortQuery: true }].map(rules => {
    const section = open(rules);
    act(() => section.current.change(part));
    const { isFiltered } = section.current;
    act(() => section.current.clear());
    const { shown = false, sort = "a" } = part;
    expect(section.current.filters).toEqual({ ...DEFAULTS, shown, sort });
    return isFiltered;
  });
  expect(answers).toEqual(expected);
});

test("a new start begins with every default, the order's as well", () => {
  const section = open();
  act(() => section.current.change({ query: "blade", sort: "b" }));
  act(startAnew);
  expect(section.current.filters).toEqual(DEFAULTS);
});

import { useState } from "react";
import type { BuildsQuery } from "../build-list";

type ListChoice = Pick<BuildsQuery, "view" | "sort" | "query">;

/** Every class's list opens as the last one was left, until the program ends. */
let listMemory: Omit<ListChoice, "query"> = { view: "all", sort: "top" };
/** By class key: what was searched among one class's builds would hide those of the next. */
const queries = new Map<string, string>();

export function useListChoice(classKey: string) {
  const [choice, setChoice] = useState<ListChoice>({
    ...listMemory,
    query: queries.get(classKey) ?? "",
  });
  function choose(part: Partial<ListChoice>) {
    const { query, ...look } = { ...choice, ...part };
    listMemory = look;
    queries.set(classKey, query);
    setChoice({ ...look, query });
  }
  return { ...choice, choose };
}

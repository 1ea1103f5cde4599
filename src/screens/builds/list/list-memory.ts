import { useState } from "react";
import type { BuildsQuery } from "../build-list";

type ListChoice = Pick<BuildsQuery, "view" | "sort" | "query">;

/** Every class's list opens as the last one was left, until the program ends. */
let listMemory: ListChoice = { view: "all", sort: "top", query: "" };

export function useListChoice() {
  const [choice, setChoice] = useState(listMemory);
  function choose(part: Partial<ListChoice>) {
    listMemory = { ...choice, ...part };
    setChoice(listMemory);
  }
  return { ...choice, choose };
}

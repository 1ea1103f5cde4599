import { keptChoice, keptChoices, useKeptChoice } from "../../../choices/use-kept-choice";
import type { BuildsQuery } from "../build-list";

type ListChoice = Pick<BuildsQuery, "view" | "sort" | "query">;

/** Every class's list opens as the last one was left. */
const LOOK = keptChoice<Omit<ListChoice, "query">>({ view: "all", sort: "top" });
/** By class key: what was searched among one class's builds would hide those of the next. */
const queryOf = keptChoices("");

export function useListChoice(classKey: string) {
  const [look, setLook] = useKeptChoice(LOOK);
  const [query, search] = useKeptChoice(queryOf(classKey));
  return {
    ...look,
    query,
    choose: (part: Partial<typeof look>) => setLook({ ...look, ...part }),
    search,
  };
}

import { recordOf } from "../../../../shared/untrusted";
import { keptChoices, storedChoice, useKeptChoice } from "../../../choices/use-kept-choice";
import { type BuildsQuery, LIST_SORTS, LIST_VIEWS } from "../build-list";

type Look = Pick<BuildsQuery, "view" | "sort">;

/** Every class's list opens as the last one was left. */
const LOOK = storedChoice<Look>("corvanta.builds.list", stored => {
  const { view, sort } = recordOf<Look>(stored);
  return {
    view: LIST_VIEWS.find(({ id }) => id === view)?.id ?? "all",
    sort: LIST_SORTS.find(({ id }) => id === sort)?.id ?? "top",
  };
});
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

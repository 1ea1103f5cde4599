/*
 * Lists the builds of one class under a row of tools that choose the view, the order and the
 * search, with a field for pasting a build's code. The look is shared by all classes, while the
 * paste field's open state is kept by class. On each render the stores, the look and the recent
 * builds go through `listBuilds`, and the result feeds the cards, the count and the words for an
 * empty list. A build added from a code comes back through `onAdded`, which closes the field and
 * names the build in the status line.
 */
import "./BuildsList.css";
import { useState } from "react";
import { useNavigate } from "react-router";
import { MAX_MINE } from "../../../../shared/builds/settings";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { CHARACTER_BUILDER_NAME, CHARACTER_BUILDER_SITE } from "../../../../shared/hosts";
import { counted } from "../../../../shared/words/numbers";
import { buildPath } from "../../../builds/routes";
import {
  keptChoice,
  keptChoices,
  useAsFound,
  useKeptChoice,
} from "../../../choices/use-kept-choice";
import { SearchBox } from "../../../controls/SearchBox";
import { Segmented } from "../../../controls/Segmented";
import {
  type BuildsQuery,
  emptyListWords,
  LIST_SORTS,
  LIST_VIEWS,
  listBuilds,
} from "../build-list";
import { useBuildSettings } from "../builds-store";
import { OutwardButton } from "../kit/OutwardButton";
import { readRecent } from "../recent-builds";
import { useBuilds } from "../use-builds";
import { BuildCard } from "./BuildCard";
import { NewBuildCard } from "./NewBuildCard";
import { type AddedBuild, PasteBuildCode } from "./PasteBuildCode";

/** Every class's list opens as the last one was left. */
const LOOK = keptChoice<Pick<BuildsQuery, "view" | "sort" | "query">>({
  view: "all",
  sort: "top",
  query: "",
});

/** By class key whether the field for a code is open. */
const isPastingIn = keptChoices(false);

/** Every build of a class. */
export function BuildsList({ owner }: { readonly owner: ClassRecord }) {
  const navigate = useNavigate();
  const builds = useBuilds();
  const { favourites, mine } = useBuildSettings().value;
  // The function itself is handed over, so it's read once when the list mounts. The order under
  // "Recent" therefore stays put while the list is on screen.
  const [recent] = useState(readRecent);
  // Each setter below spreads the whole `look` before its one change, because the kept value is
  // replaced as a whole: without the spread, a new sort would lose the view and the search.
  const [look, setLook] = useKeptChoice(LOOK);
  const { view, sort, query } = look;
  const [isPasting, setPasting] = useKeptChoice(isPastingIn(owner.key));
  // Passed on so that a field found open neither scrolls into view nor takes the focus, as it does
  // when the player has just opened it.
  const isFound = useAsFound(isPasting);
  // Lives in this component only, so the status line is empty again after the list is mounted
  // anew.
  const [added, setAdded] = useState<AddedBuild | null>(null);

  const classKey = owner.key;
  // Counted before the view and the search narrow the list, as the whole that the output compares
  // with: 3 shown out of 12 reads "3 of 12 builds", and all 12 shown gives just the count.
  const total = builds.filter(build => build.classKey === classKey).length;
  const shown = listBuilds(builds, { classKey, ...look, favourites, recent });
  // With `>=`, a list that already holds more than the limit counts as full too.
  const isFull = mine.length >= MAX_MINE;
  // A search of spaces alone counts as none. The words for an empty list appear only when this
  // card is absent, so a class without builds shows the card under "all" instead of a message.
  const hasNewCard = view === "all" && !query.trim();
  // The key is encoded, so a character with a meaning in addresses can't break the query.
  const builderPage = `${CHARACTER_BUILDER_SITE}/character-builder?class=${encodeURIComponent(classKey)}`;
  return (
    <>
      <div className="bl-tools">
        <Segmented
          label="Show"
          value={view}
          choices={LIST_VIEWS}
          onChange={view => setLook({ ...look, view })}
        />
        <span aria-hidden="true">Sort</span>
        <Segmented
          label="Sort"
          value={sort}
          choices={LIST_SORTS.map(choice => ({
            ...choice,
            title: `Sort by ${choice.label.toLowerCase()}`,
            off: view === "recent" ? "Recent lists the last opened first" : undefined,
          }))}
          onChange={sort => setLook({ ...look, sort })}
        />
        <SearchBox
          value={query}
          onSearch={query => setLook({ ...look, query })}
          placeholder="Search builds or authors"
          label="Search builds by name or author"
          width={240}
        />
        <button
          type="button"
          className="btn"
          aria-expanded={isPasting}
          onClick={() => setPasting(!isPasting)}
        >
          Paste a code
        </button>
        <output>
          {shown.length === total ? counted(total, "build") : `${shown.length} of ${total} builds`}
        </output>
      </div>
      {isPasting && (
        <PasteBuildCode
          owner={owner}
          isFull={isFull}
          isFound={isFound}
          onClose={() => setPasting(false)}
          onReopen={() => setPasting(true)}
          onAdded={build => {
            // The field closes and the new build is named in one update. The status paragraph is
            // on the page all the time and only its content changes, which lets a screen reader
            // announce the addition.
            setPasting(false);
            setAdded(build);
          }}
        />
      )}
      <p className="bl-added" role="status">
        {added && (
          <>
            Added to your builds: <b>{added.name}</b>
            <button
              type="button"
              className="btn btn-s btn-quiet"
              onClick={() => void navigate(buildPath(classKey, added.id))}
            >
              Open it
            </button>
          </>
        )}
      </p>
      <div className="bl-cards">
        {hasNewCard && <NewBuildCard owner={owner} isFull={isFull} />}
        {shown.map(build => (
          <BuildCard key={build.id} build={build} owner={owner} />
        ))}
      </div>
      {shown.length === 0 && !hasNewCard && (
        <p className="bl-empty">{emptyListWords(total, view, query)}</p>
      )}
      <OutwardButton address={builderPage} className="btn btn-s btn-quiet bl-more">
        More builds on {CHARACTER_BUILDER_NAME}
      </OutwardButton>
    </>
  );
}

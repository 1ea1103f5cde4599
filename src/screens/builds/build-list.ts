import type { BuildView } from "../../../shared/builds/build-view";
import { foldText, holdsWords, searchWords } from "../../../shared/search";

export const LIST_VIEWS = [
  { id: "favourites", label: "Favourites" },
  { id: "recent", label: "Recent" },
  { id: "all", label: "All" },
] as const;
export type ListView = (typeof LIST_VIEWS)[number]["id"];

export const LIST_SORTS = [
  { id: "top", label: "Top" },
  { id: "newest", label: "Newest" },
] as const;
export type ListSort = (typeof LIST_SORTS)[number]["id"];

const RECENT_MAX = 12;

export interface BuildsQuery {
  readonly classKey: string;
  readonly view: ListView;
  readonly query: string;
  readonly favourites: readonly string[];
  /** The build opened last comes first. */
  readonly recent: readonly string[];
  readonly sort: ListSort;
}

/** The builds of a class that a list shows. The recent ones keep the order in which they were opened. */
export function listBuilds(
  builds: readonly BuildView[],
  { classKey, view, query, favourites, recent, sort }: BuildsQuery,
): BuildView[] {
  const found = builds.filter(build => build.classKey === classKey && matchesSearch(build, query));
  if (view === "recent") {
    return found
      .filter(({ id }) => recent.includes(id))
      .sort((a, b) => recent.indexOf(a.id) - recent.indexOf(b.id));
  }
  return found
    .filter(({ id }) => view === "all" || favourites.includes(id))
    .sort(sort === "newest" ? byNewest : byTop);
}

/** Whether every word of the query is in the build's name, its author or, for the user's own, "yours". */
export function matchesSearch(
  { name, author, origin }: Pick<BuildView, "name" | "author" | "origin">,
  query: string,
): boolean {
  const text = foldText([name, author, origin === "own" ? "yours" : ""].join("\n"));
  return holdsWords(text, searchWords(query));
}

/** Builds of top players first, then by rank and likes. */
function byTop(a: BuildView, b: BuildView): number {
  return (
    Number(b.origin === "top") - Number(a.origin === "top") ||
    higherFirst(a.rank?.score, b.rank?.score) ||
    higherFirst(a.likes, b.likes) ||
    byNewest(a, b)
  );
}

function byNewest(a: BuildView, b: BuildView): number {
  return b.updatedAt.localeCompare(a.updatedAt) || a.id.localeCompare(b.id);
}

export function pushRecent(recent: readonly string[], id: string): string[] {
  return [id, ...recent.filter(other => other !== id)].slice(0, RECENT_MAX);
}

/** Why a list shows no build. `count` is how many the class has at all. */
export function emptyListWords(count: number, view: ListView, query: string): string {
  if (count === 0) return "No builds for this class yet: make your own, or paste a code";
  if (query.trim()) return "No build matches this search";
  if (view === "favourites") return "No favourites yet: star a build to keep it here";
  return view === "recent" ? "No build opened yet" : "No builds for this class yet";
}

/** What has no number comes last; two without one are equal, which a subtraction would not tell. */
function higherFirst(a: number | null | undefined, b: number | null | undefined): number {
  if (a == null || b == null) return Number(a == null) - Number(b == null);
  return b - a;
}

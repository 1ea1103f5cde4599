import type { PatchArticle, PatchKind, PatchSources } from "../../../../shared/patches/types";

export type KindFilter = "all" | PatchKind;

export const KIND_FILTERS: readonly { readonly id: KindFilter; readonly label: string }[] = [
  { id: "all", label: "All" },
  { id: "patch", label: "Patch notes" },
  { id: "hotfix", label: "Hotfixes" },
  { id: "maintenance", label: "Maintenance" },
  { id: "known-issues", label: "Known issues" },
  { id: "update", label: "Developer updates" },
  { id: "chronicle", label: "Chronicle" },
  { id: "korea", label: "Korea" },
  { id: "taiwan", label: "Taiwan" },
];

/** Boards that are switched off have no chip. */
export function visibleFilters(sources: PatchSources): typeof KIND_FILTERS {
  return KIND_FILTERS.filter(({ id }) => (id === "korea" || id === "taiwan" ? sources[id] : true));
}

/** How many posts each filter would show. */
export function kindCounts(posts: readonly PatchArticle[]): ReadonlyMap<KindFilter, number> {
  const counts = new Map<KindFilter, number>([["all", posts.length]]);
  for (const { kind } of posts) counts.set(kind, (counts.get(kind) ?? 0) + 1);
  return counts;
}

export function byKind(
  posts: readonly PatchArticle[],
  filter: KindFilter,
): readonly PatchArticle[] {
  return filter === "all" ? posts : posts.filter(({ kind }) => kind === filter);
}

/** What a post of a kind says about itself. */
interface KindWords {
  readonly badge?: string;
  /** Of its title and text: it chooses the font, and how they are read out. */
  readonly language?: string;
  /** Under the title in the reader. */
  readonly note?: string;
  /** In the list, until the post has been read. */
  readonly summary?: string;
}

export const KIND_WORDS: Readonly<Record<PatchKind, KindWords>> = {
  patch: {},
  hotfix: { badge: "Hotfix" },
  maintenance: { badge: "Maintenance" },
  "known-issues": { badge: "Known issues" },
  update: { badge: "Update" },
  chronicle: {
    badge: "Chronicle",
    note: "A milestone from the official Update Chronicle: the card's own words and picture.",
  },
  korea: {
    badge: "KR · 한국어",
    language: "ko",
    note: "Korea's own weekly update notes. NC publishes them in Korean only; shown as posted, nothing translated.",
    summary: "Korea's weekly update notes, in Korean",
  },
  taiwan: {
    badge: "TW · 中文",
    language: "zh-Hant",
    note: "Taiwan's own weekly update notes. NC publishes them in Traditional Chinese only; shown as posted, nothing translated.",
    summary: "Taiwan's weekly update notes, in Chinese",
  },
};

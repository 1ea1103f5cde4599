import { OFFICIAL_SITE } from "../hosts";

export const UPDATES_BOARD_URL = `${OFFICIAL_SITE}/en-us/board/update/list`;

/** Where a post comes from. */
export const PATCH_BOARDS = ["updates", "announcements", "chronicle", "korea", "taiwan"] as const;
export type PatchBoardName = (typeof PATCH_BOARDS)[number];

export const PATCH_KINDS = [
  "patch",
  "hotfix",
  "maintenance",
  "known-issues",
  "update",
  "chronicle",
  "korea",
  "taiwan",
] as const;
export type PatchKind = (typeof PATCH_KINDS)[number];

export interface PatchArticle {
  readonly id: string;
  readonly board: PatchBoardName;
  readonly kind: PatchKind;
  readonly title: string;
  /** Date-time texts as the board gave them. */
  readonly postedAt: string;
  readonly updatedAt: string;
  readonly url: string;
  readonly summary: string;
  /** Null while the body has not been read. */
  readonly blocks: readonly PatchBlock[] | null;
  readonly images: readonly PatchPicture[];
}

export type PatchBlock =
  | { readonly kind: "heading" | "subheading" | "paragraph"; readonly text: string }
  | { readonly kind: "bullets"; readonly items: readonly string[] }
  | {
      readonly kind: "table";
      /** The first row is a header. */
      readonly head: boolean;
      readonly rows: readonly (readonly PatchCell[])[];
    };

export interface PatchCell {
  readonly text: string;
  readonly rowSpan?: number;
  readonly colSpan?: number;
}

export interface PatchPicture {
  readonly small: string;
  readonly large: string;
}

/** The regional boards the player reads too. */
export interface PatchSources {
  readonly korea: boolean;
  readonly taiwan: boolean;
}

/** What the Patch Notes tab asks; an empty ask or `false` is a plain look, `true` a read now. */
export interface PatchAsk {
  /** Answer what is there, at once. */
  readonly kept?: true;
  /** Read the boards now, whatever the kept copy's age. */
  readonly force?: true;
  /** Read every board from its newest page through its older ones. */
  readonly older?: true;
  /** Read the body of the post with this id. */
  readonly body?: string;
  readonly sources?: Partial<PatchSources>;
}

export interface PatchNotesView {
  /** Newest first. */
  readonly articles: readonly PatchArticle[];
  /** Posts whose text is here, but is read again once they are opened: they were edited since. */
  readonly outdated: readonly string[];
  /** When the Updates board was last read, ms. */
  readonly fetchedAt: number | null;
  /** True exactly when there is an error. */
  readonly stale: boolean;
  readonly error: string | null;
  readonly sourceUrl: string;
  readonly sources: PatchSources;
  readonly history: {
    /** Every board was read to its oldest post. */
    readonly complete: boolean;
    readonly at: number | null;
  };
  /** The boards whose newest page could not be read last time. */
  readonly failed: readonly PatchBoardName[];
}

export const EMPTY_PATCH_NOTES: PatchNotesView = {
  articles: [],
  outdated: [],
  fetchedAt: null,
  stale: false,
  error: null,
  sourceUrl: UPDATES_BOARD_URL,
  sources: { korea: false, taiwan: false },
  history: { complete: false, at: null },
  failed: [],
};

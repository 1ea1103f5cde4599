import type { Shares } from "../daevanion/fill/request";
import type { BuildFields } from "./build";
import type { DerivedNotes } from "./derived-notes";

export const RANK_WORDS = ["Top pick", "Popular", "New"] as const;
export type RankWord = (typeof RANK_WORDS)[number];

/** "top" builds are made from what top players take, "own" ones are the user's. */
export const BUILD_ORIGINS = ["shipped", "top", "own"] as const;
export type BuildOrigin = (typeof BUILD_ORIGINS)[number];

/** Any build as the pages show it, wherever it came from. */
export interface BuildView extends BuildFields {
  readonly id: string;
  /** May be empty. */
  readonly author: string;
  /** Null when the source gives no count. */
  readonly likes: number | null;
  readonly updatedAt: string;
  /** The day of the game's version that the build was made for. */
  readonly patch: string | null;
  /** The https address that it was taken from. */
  readonly source: string | null;
  /** Its standing at its source. */
  readonly rank: { readonly score: number; readonly word: RankWord | null } | null;
  readonly origin: BuildOrigin;
  readonly top: TopStats | null;
  readonly derived: DerivedNotes | null;
}

/** What the numbers of a "top" build rest on. Shares are per cent. */
export interface TopStats {
  readonly players: number;
  /** How many of them had their boards read. */
  readonly boardPlayers: number | null;
  readonly lowSample: boolean;
  /** By skill id. */
  readonly rates: Shares;
  /** By node id, for the nodes of the build's boards. */
  readonly nodeRates: Shares;
  /** Nodes that fewer than half took, but that join the others to the start. */
  readonly bridges: readonly number[];
}

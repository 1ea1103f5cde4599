import type { PatchBlock, PatchKind } from "../../../../shared/patches/types";

/** What stands in a list of notes: a post of the game's, or a version of the program. */
export interface NotesEntry {
  readonly id: string;
  readonly kind: PatchKind;
  readonly title: string;
  readonly summary: string;
  /** A date-time text. */
  readonly postedAt: string;
  readonly blocks: readonly PatchBlock[] | null;
  /** Minutes east of UTC by which its dates are read; left out, its kind tells. */
  readonly zone?: number;
}

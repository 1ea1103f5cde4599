import type { HotbarKey } from "../../../../shared/builds/hotbar";

/** A cell of the hotbar: row 0 is the key's own skill, the others are tried after it. */
export interface HotbarPlace {
  readonly key: HotbarKey;
  readonly row: number;
}

/** What makes a hotbar editable. At most one of `picked` and `selected` is there. */
export interface EditState {
  /** The skill that waits to be placed. */
  readonly picked: number | null;
  readonly selected: HotbarPlace | null;
  readonly place: (key: HotbarKey, row: number, skillId: number) => void;
  readonly select: (place: HotbarPlace | null) => void;
}

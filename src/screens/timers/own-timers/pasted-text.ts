import { LONGEST_PASTE } from "../../../../shared/share-code";
import { drafts } from "../../../choices/use-draft";

/** What the player has pasted and not yet added, by the field it stands in. */
export const PASTED = drafts<{ readonly text: string }>("timer-code", {
  text: stored => (typeof stored === "string" ? stored.slice(0, LONGEST_PASTE) : undefined),
});

export const NOTHING_PASTED = { text: "" };

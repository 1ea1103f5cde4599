import { textDrafts } from "../../../choices/use-draft";

/** What the player has pasted and not yet added, by the field it stands in. */
export const PASTED = textDrafts("timer-code");

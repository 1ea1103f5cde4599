import { keptChoice, keptChoices } from "../../choices/use-kept-choice";

export type ClassPageView = "builds" | "daevanion";

export const CLASS_PAGE_VIEW = keptChoice<ClassPageView>("builds");

/** By class key the id of the board shown last. */
export const shownBoardOf = keptChoices<number | null>(null);

interface TriedBoard {
  readonly classKey: string;
  readonly boardId: number;
  readonly buildId: string;
  /** The build's name. */
  readonly name: string;
}

/** The build's board that the class's page is about to show. */
export const TRIED_BOARD = keptChoice<TriedBoard | null>(null);

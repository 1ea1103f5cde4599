import cardsRead from "#data/database/cards-read.json";
import type { CardsRead } from "../../../../shared/database/items/items";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { dateText } from "../../../../shared/words/dates";

const { finishedAt } = cardsRead as CardsRead;
const CARDS = "The official item cards";
const CARDS_READ = Number.isNaN(Date.parse(finishedAt))
  ? CARDS
  : `${CARDS}, read ${dateText(finishedAt)}`;

export const ITEMS_CREDIT = sourceNote(`${CARDS_READ} · drop rates as the community reports them`);
export const SETS_CREDIT = sourceNote(CARDS_READ);

import type { RecipeRow } from "../../../../shared/database/recipes/recipe-book";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { wholeSectionLink } from "../../../database/links";
import { useLoaded } from "../../../records/load-once";
import { useDbChunk } from "../chunks";
import { GoLink } from "../GoLink";
import { GateCalculator } from "../gates/GateCalculator";
import { useDatabaseCredit } from "../kit/credit";
import { NotReadMessage } from "../kit/NotReadMessage";
import { SectionMain } from "../kit/SectionMain";
import { pickMemory, usePicked } from "../kit/use-picked";
import { CraftingCalculator } from "../recipes/CraftingCalculator";
import { RECIPE_BOOK } from "../recipes/recipe-book";
import type { SectionProps } from "../section-props";
import { RecipePicker } from "./RecipePicker";
import "./calculators.css";

const NO_ROWS: readonly RecipeRow[] = [];
const CALCULATORS_CREDIT = sourceNote(
  "Gates: a community member’s table of instances, read off the EU client · recipes: the game’s Global client",
  "your prices stay on this PC",
);

const PICK = pickMemory<RecipeRow>(({ id }) => id);

export function CalculatorsView(props: SectionProps) {
  useDatabaseCredit(CALCULATORS_CREDIT);
  const dungeons = useDbChunk("dungeons");
  const book = useLoaded(RECIPE_BOOK);
  const { picked, picking, close } = usePicked(
    PICK,
    book && book !== "failed" ? book.rows : NO_ROWS,
  );
  return (
    <SectionMain
      drawer={
        picked &&
        book &&
        book !== "failed" && (
          <CraftingCalculator key={picked.id} row={picked} book={book} onClose={close} {...props} />
        )
      }
    >
      <div className="db-calculators">
        <div className="db-calculators-gates">
          {dungeons === "failed" && <NotReadMessage what="dungeon gates" />}
          {dungeons && dungeons !== "failed" && <GateCalculator dungeons={dungeons.rows} />}
          <GoLink to={wholeSectionLink("dungeons")}>Every dungeon on the Dungeon Hub ›</GoLink>
        </div>
        <RecipePicker book={book} index={props.index} picking={picking} />
      </div>
    </SectionMain>
  );
}

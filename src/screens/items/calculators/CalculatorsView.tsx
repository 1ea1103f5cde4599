import { useState } from "react";
import type { RecipeBook } from "../../../../shared/database/recipes/recipe-book";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { dbLink } from "../../../database/links";
import { useDbChunk } from "../chunks";
import { GoLink } from "../GoLink";
import { GateCalculator } from "../gates/GateCalculator";
import { useDatabaseCredit } from "../kit/credit";
import { NotReadMessage } from "../kit/NotReadMessage";
import { SectionMain } from "../kit/SectionMain";
import { CraftingCalculator } from "../recipes/CraftingCalculator";
import { useRecipeBook } from "../recipes/use-recipe-book";
import type { SectionProps } from "../section-props";
import { RecipePicker } from "./RecipePicker";
import "./calculators.css";

const CALCULATORS_CREDIT = sourceNote(
  "Gates: a community member’s table of instances, read off the EU client · recipes: the game’s Global client",
  "your prices stay on this PC",
);

export function CalculatorsView(props: SectionProps) {
  useDatabaseCredit(CALCULATORS_CREDIT);
  const dungeons = useDbChunk("dungeons");
  const book = useRecipeBook();
  const [pickedId, setPickedId] = useState<number | null>(null);
  const picked = rowOf(book, pickedId);
  return (
    <SectionMain
      drawer={
        picked && (
          <CraftingCalculator
            key={picked.row.id}
            row={picked.row}
            book={picked.book}
            onClose={() => setPickedId(null)}
            {...props}
          />
        )
      }
    >
      <div className="db-calculators">
        <div className="db-calculators-gates">
          {dungeons === "failed" && <NotReadMessage what="dungeon gates" />}
          {dungeons && dungeons !== "failed" && <GateCalculator dungeons={dungeons.rows} />}
          <GoLink to={dbLink("dungeons")}>Every dungeon on the Dungeon Hub ›</GoLink>
        </div>
        <RecipePicker
          book={book}
          index={props.index}
          pickedId={pickedId}
          onPick={id => setPickedId(id === pickedId ? null : id)}
        />
      </div>
    </SectionMain>
  );
}

function rowOf(book: RecipeBook | "failed" | null, id: number | null) {
  if (book === null || book === "failed") return null;
  const row = book.rows.find(each => each.id === id);
  return row ? { row, book } : null;
}

import type { SetBonus } from "../../shared/database/items/arcana-sets";
import { countWord } from "../../shared/database/words/words";
import { FactRows } from "./CardParts";

/** What a set gives by the number of its pieces that are worn. */
export function SetBonuses({ bonuses }: { readonly bonuses: readonly SetBonus[] }) {
  return (
    <FactRows
      rows={bonuses.map(({ pieces, effects }) => [
        countWord(pieces, "piece", "pieces"),
        effects.map(effect => (
          <span key={effect} className="db-effect">
            {effect}
          </span>
        )),
      ])}
    />
  );
}

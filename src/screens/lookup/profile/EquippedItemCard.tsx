import { factLine, statFacts } from "../../../../shared/database/items/item-facts";
import { gradeAttr, gradeShown } from "../../../../shared/database/words/grades";
import type { Gear, ItemDetail } from "../../../../shared/lookup/types";
import { CardPart, FactRows } from "../../../database/CardParts";
import { StatPart } from "../../../database/StatPart";
import { PlainHoverCard } from "./PlainHoverCard";
import { SiteList } from "./SiteList";
import { canAskFor, useEquippedItem, type Wearer } from "./use-equipped-item";
import { enchantedName, exceedWords, joined } from "./words";

interface EquippedItemCardProps {
  readonly gear: Gear;
  readonly owner: Wearer;
}

/** The hover card of a worn item: its details are read once it opens. */
export function EquippedItemCard({ gear, owner }: EquippedItemCardProps) {
  const answer = useEquippedItem(owner, gear);
  const detail = answer?.ok ? answer.data : null;
  return (
    <>
      <PlainHoverCard
        icon={gear.icon}
        name={enchantedName(gear)}
        grade={gear.grade}
        lines={[gradeShown(gear.grade), detail?.category ?? gear.slotLabel, exceedWords(gear)]}
      />
      {!answer && canAskFor(gear) && <p className="lu-item-note">Reading the item</p>}
      {answer?.ok === false && (
        <p className="lu-item-note">The official site did not give this item's details.</p>
      )}
      {detail && <ItemDetails item={detail} />}
    </>
  );
}

function ItemDetails({ item }: { item: ItemDetail }) {
  const { mainStats, imprint, imprintRate, skills, stones, stoneSlots, godStones } = item;
  const needs = factLine("needs", item);
  const origin = factLine("origin", item);
  return (
    <>
      {needs && <p className="lu-item-note">{needs}</p>}
      <StatPart title="Stats" stats={statFacts(mainStats)} />
      <StatPart
        title={joined("Soul imprint", imprintRate !== null && `${imprintRate}%`)}
        stats={statFacts(imprint)}
      />
      {skills.length > 0 && (
        <CardPart title="Skill effects">
          <FactRows
            // A skill without a level stands there all the same.
            rows={skills.map(({ name, level }) => [name, level === null ? " " : `Lv ${level}`])}
          />
        </CardPart>
      )}
      {stoneSlots > 0 && (
        <CardPart title={`Magic stones · ${stones.length} of ${stoneSlots}`}>
          <FactRows
            rows={stones.map(({ name, grade, value }) => [joined(name, gradeShown(grade)), value])}
          />
        </CardPart>
      )}
      {godStones.length > 0 && (
        <SiteList className="lu-item-gods" of={godStones}>
          {({ name, desc, grade }) => (
            <div data-grade={gradeAttr(grade)}>
              <h4>Theostone</h4>
              <b>{name}</b>
              {desc && <p>{desc}</p>}
            </div>
          )}
        </SiteList>
      )}
      {origin && <p className="hv-note">{origin}</p>}
    </>
  );
}

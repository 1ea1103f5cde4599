import type { ReactNode } from "react";
import type { CharacterRef, Gear, ItemDetail, ItemStat } from "../../../../shared/lookup/types";
import { FactRows } from "./FactRows";
import { PlainHoverCard } from "./PlainHoverCard";
import { SiteList } from "./SiteList";
import { canAskFor, useEquippedItem } from "./use-equipped-item";
import { enchantedName, exceedWords, gradeTone, joined } from "./words";

interface EquippedItemCardProps {
  readonly gear: Gear;
  readonly owner: CharacterRef;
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
        lines={[gear.grade, detail?.category ?? gear.slotLabel, exceedWords(gear)]}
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
  const needs = joined(
    item.itemLevel !== null && `Item level ${item.itemLevel}${bonusWords(item.itemLevelBonus)}`,
    (item.equipLevel ?? 0) > 1 && `Requires level ${item.equipLevel}`,
    item.classes.join(", "),
  );
  const origin = joined(
    item.sources.length > 0 && `From ${item.sources.join(", ")}`,
    item.tradable !== null && (item.tradable ? "Can be traded" : "Cannot be traded"),
  );
  return (
    <>
      {needs && <p className="lu-item-note">{needs}</p>}
      {mainStats.length > 0 && (
        <Part title="Stats">
          <ItemStatRows stats={mainStats} />
        </Part>
      )}
      {imprint.length > 0 && (
        <Part title={joined("Soul imprint", imprintRate !== null && `${imprintRate}%`)}>
          <ItemStatRows stats={imprint} />
        </Part>
      )}
      {skills.length > 0 && (
        <Part title="Skill effects">
          <FactRows
            of={skills.map(({ name, level }) => [name, level === null ? "" : `Lv ${level}`])}
          />
        </Part>
      )}
      {stoneSlots > 0 && (
        <Part title={`Magic stones · ${stones.length} of ${stoneSlots}`}>
          <FactRows of={stones.map(({ name, grade, value }) => [joined(name, grade), value])} />
        </Part>
      )}
      {godStones.length > 0 && (
        <SiteList className="lu-item-gods" of={godStones}>
          {({ name, desc, grade }) => (
            <div data-grade={gradeTone(grade)}>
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

function Part({ title, children }: { title: string; children: ReactNode }) {
  return (
    <div>
      <h4>{title}</h4>
      {children}
    </div>
  );
}

function ItemStatRows({ stats }: { stats: readonly ItemStat[] }) {
  return (
    <FactRows
      of={stats.map(({ name, min, value, extra }) => [
        name,
        `${min === null ? value : `${min} – ${value}`}${extra === null ? "" : ` (+${extra})`}`,
      ])}
    />
  );
}

function bonusWords(bonus: number): string {
  return bonus > 0 ? ` (+${bonus})` : "";
}

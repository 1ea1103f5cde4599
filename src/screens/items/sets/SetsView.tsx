import { useState } from "react";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { ARCANA_SETS } from "../../../database/arcana-sets";
import { SETS_CREDIT } from "../items/credit";
import { ItemDrawer } from "../items/ItemDrawer";
import { useDatabaseCredit } from "../kit/credit";
import { SectionMain } from "../kit/SectionMain";
import type { SectionProps } from "../section-props";
import { SetCard } from "./SetCard";

export function SetsView({ index }: SectionProps) {
  useDatabaseCredit(SETS_CREDIT);
  const [picked, setPicked] = useState<ItemRecord | null>(null);
  return (
    <SectionMain
      drawer={
        picked && <ItemDrawer key={picked.id} item={picked} onClose={() => setPicked(null)} />
      }
    >
      <div className="db-sets">
        {ARCANA_SETS.map(set => (
          <SetCard
            key={set.id}
            set={set}
            byId={index.byId}
            picked={picked}
            onPick={item => setPicked(item === picked ? null : item)}
          />
        ))}
      </div>
    </SectionMain>
  );
}

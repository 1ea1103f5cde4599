import { useRef } from "react";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { ARCANA_SETS } from "../../../database/arcana-sets";
import { SETS_CREDIT } from "../items/credit";
import { ItemDrawer } from "../items/ItemDrawer";
import { useDatabaseCredit } from "../kit/credit";
import { SectionMain } from "../kit/SectionMain";
import { usePicked } from "../kit/use-picked";
import type { SectionProps } from "../section-props";
import { keepRow } from "./keep-row";
import { SetCard } from "./SetCard";

export function SetsView({ index }: SectionProps) {
  useDatabaseCredit(SETS_CREDIT);
  const { pressed, picking, close } = usePicked<ItemRecord>();
  const page = useRef<HTMLDivElement>(null);
  const inPlace = (change: () => void) => () => keepRow(page.current, change);
  return (
    <SectionMain
      drawer={pressed && <ItemDrawer key={pressed.id} item={pressed} onClose={inPlace(close)} />}
    >
      <div ref={page} className="db-sets">
        {ARCANA_SETS.map(set => (
          <SetCard
            key={set.id}
            set={set}
            byId={index.byId}
            picking={item => {
              const { isPicked, onPick } = picking(item);
              return { isPicked, onPick: inPlace(onPick) };
            }}
          />
        ))}
      </div>
    </SectionMain>
  );
}

import { useMemo, useState } from "react";
import {
  DUNGEON_FILTER_DEFAULTS,
  type DungeonFilters,
  filterDungeons,
} from "../../../../shared/database/dungeons/dungeon-filters";
import type { DungeonRecord } from "../../../../shared/database/dungeons/dungeons";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText } from "../../../../shared/database/words/words";
import { useDbChunk } from "../chunks";
import { GateCalculator } from "../gates/GateCalculator";
import { useGateSource } from "../gates/gate-source";
import { useDatabaseCredit } from "../kit/credit";
import { NotReadMessage } from "../kit/NotReadMessage";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { useLinkedSearch } from "../kit/use-linked-search";
import { VirtualGrid } from "../kit/VirtualGrid";
import { DungeonDrawer } from "./DungeonDrawer";
import { DungeonFilterBar } from "./DungeonFilterBar";
import { DungeonTile } from "./DungeonTile";
import "./dungeons.css";

const DUNGEONS_CREDIT = sourceNote(
  "Dungeons and bosses: the community’s dungeon and NPC tables · gates: a community member’s table of instances · entrances: the Interactive Map · tasks: the Checklist",
);
const memory = filterMemory<DungeonFilters>(DUNGEON_FILTER_DEFAULTS, "sort");

export function DungeonsView() {
  useDatabaseCredit(DUNGEONS_CREDIT);
  const chunk = useDbChunk("dungeons");
  if (chunk === "failed") return <NotReadMessage what="dungeons" />;
  return chunk && <Dungeons rows={chunk.rows} />;
}

function Dungeons({ rows }: { readonly rows: readonly DungeonRecord[] }) {
  const { filters, isFiltered, change, clear, searchFor } = useSectionFilters(memory);
  useLinkedSearch(searchFor);
  const [pickedKey, setPickedKey] = useState<string | null>(null);
  const picked = rows.find(({ key }) => key === pickedKey);
  const source = useGateSource();
  const { itemLevel } = source;
  const shown = useMemo(() => filterDungeons(rows, filters, itemLevel), [rows, filters, itemLevel]);

  return (
    <>
      <DungeonFilterBar
        rows={rows}
        filters={filters}
        source={source}
        onChange={change}
        onClear={isFiltered && clear}
      />
      <SectionMain
        drawer={
          <>
            <div className="db-dungeon-gates">
              <GateCalculator
                dungeons={rows}
                onDungeon={query => change({ query, kinds: [], gated: false, open: false })}
              />
            </div>
            {picked && (
              <DungeonDrawer key={picked.key} dungeon={picked} onClose={() => setPickedKey(null)} />
            )}
          </>
        }
      >
        <CountLine count={countText(shown.length, rows.length, "dungeon", "dungeons")}>
          A card’s hover has every variant; a click keeps it open with its bosses
        </CountLine>
        <VirtualGrid
          rows={shown}
          rowKey={({ key }) => key}
          label="Dungeons"
          minWidth={268}
          height={146}
          card={dungeon => (
            <DungeonTile
              dungeon={dungeon}
              itemLevel={itemLevel}
              isPicked={dungeon === picked}
              onPick={() => setPickedKey(dungeon === picked ? null : dungeon.key)}
            />
          )}
          empty="No dungeon matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}

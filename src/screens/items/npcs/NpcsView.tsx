import { useMemo } from "react";
import type { DbChunks } from "../../../../shared/database/chunks";
import { dropsByMonster, npcDrops } from "../../../../shared/database/drops/monster-drops";
import { dungeonByVariant } from "../../../../shared/database/dungeons/dungeon-variants";
import {
  filterNpcs,
  NPC_FILTER_DEFAULTS,
  type NpcFilters,
} from "../../../../shared/database/npcs/npc-filters";
import { npcPlace } from "../../../../shared/database/npcs/npc-words";
import type { NpcRecord } from "../../../../shared/database/npcs/npcs";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText } from "../../../../shared/database/words/words";
import { useDropsIndex } from "../../../database/drops/use-drops";
import { DB_CHUNKS, useDbRows } from "../chunks";
import { loaded } from "../kit/loaded";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { pickMemory, usePicked } from "../kit/use-picked";
import { VirtualTable } from "../kit/VirtualTable";
import type { SectionProps } from "../section-props";
import { NpcDrawer } from "./NpcDrawer";
import { NpcFilterBar } from "./NpcFilterBar";
import type { KnownNpc } from "./NpcParts";
import { NpcHead, NpcRow } from "./NpcRow";
import "./npcs.css";

const NPCS_CREDIT = sourceNote(
  "NPCs: the community’s tables of the Global client · boss portraits by NC · monster pictures and drop rates as the community reports them",
);
const memory = filterMemory<NpcFilters>(NPC_FILTER_DEFAULTS, {
  silent: ["dummies"],
});
const PICK = pickMemory<NpcRecord>(({ id }) => id);

export const NpcsView = loaded(DB_CHUNKS.npcs, { what: "NPCs", credit: NPCS_CREDIT }, Npcs);

function Npcs({ rows, index }: SectionProps & DbChunks["npcs"]) {
  const section = useSectionFilters(memory);
  const { filters, clear } = section;
  const { picked, picking, close } = usePicked(PICK, rows);

  const dropsIndex = useDropsIndex();
  const drops = dropsIndex && dropsByMonster(dropsIndex.chunk);
  const dungeons = dungeonByVariant(useDbRows("dungeons"));
  const pets = useDbRows("pets");
  const petNames = useMemo(() => new Map(pets.map(({ id, name }) => [id, name])), [pets]);
  const known = (npc: NpcRecord): KnownNpc => ({
    npc,
    place: npcPlace(npc, variant => dungeons.get(variant)?.name),
    drops: npcDrops(drops, npc),
    petName: npc.pet === undefined ? undefined : petNames.get(npc.pet),
  });

  const shown = useMemo(() => filterNpcs(rows, filters, drops), [rows, filters, drops]);
  const total = useMemo(
    () => (filters.dummies ? rows.length : rows.filter(({ dummy }) => !dummy).length),
    [rows, filters.dummies],
  );

  return (
    <>
      <NpcFilterBar hasDrops={drops !== null} {...section} />
      <SectionMain
        drawer={
          picked && <NpcDrawer key={picked.id} {...known(picked)} index={index} onClose={close} />
        }
      >
        <CountLine count={countText(shown.length, total, "NPC", "NPCs")}>
          Click a row for every drop and its links
        </CountLine>
        <VirtualTable
          className="db-npcs"
          rows={shown}
          rowKey={({ id }) => id}
          label="NPCs and monsters"
          head={<NpcHead sort={filters.sort} />}
          row={npc => <NpcRow {...known(npc)} index={index} {...picking(npc)} />}
          empty="No NPC matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}

import { useMemo } from "react";
import type { DbChunks } from "../../../../shared/database/chunks";
import {
  filterPets,
  PET_FILTER_DEFAULTS,
  type PetFilters,
} from "../../../../shared/database/pets/pet-filters";
import type { PetRecord } from "../../../../shared/database/pets/pets";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText } from "../../../../shared/database/words/words";
import { DB_CHUNKS } from "../chunks";
import { loaded } from "../kit/loaded";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { pickMemory, usePicked } from "../kit/use-picked";
import { VirtualGrid } from "../kit/VirtualGrid";
import { PetDrawer } from "./PetDrawer";
import { PetFilterBar } from "./PetFilterBar";
import { PetTile } from "./PetTile";
import "./pets.css";

const PETS_CREDIT = sourceNote(
  "Pets: the community’s tables of the Global client · portraits by NC · monster pictures as the community shares them",
);
const memory = filterMemory<PetFilters>(PET_FILTER_DEFAULTS);
const PICK = pickMemory<PetRecord>(({ id }) => id);

export const PetsView = loaded(DB_CHUNKS.pets, { what: "pets", credit: PETS_CREDIT }, Pets);

function Pets({ rows, extra }: DbChunks["pets"]) {
  const section = useSectionFilters(memory);
  const { filters, clear } = section;
  const { picked, picking, close } = usePicked(PICK, rows);
  const shown = useMemo(() => filterPets(rows, filters), [rows, filters]);

  return (
    <>
      <PetFilterBar rows={rows} {...section} />
      <SectionMain
        drawer={picked && <PetDrawer key={picked.id} pet={picked} extra={extra} onClose={close} />}
      >
        <CountLine count={countText(shown.length, rows.length, "pet", "pets")}>
          Click a pet for its monsters and their places
        </CountLine>
        <VirtualGrid
          rows={shown}
          rowKey={pet => pet.id}
          label="Pets"
          minWidth={190}
          height={206}
          card={pet => <PetTile pet={pet} extra={extra} {...picking(pet)} />}
          empty="No pet matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}

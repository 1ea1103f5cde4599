import { petZonesText } from "../../../../shared/database/pets/pet-words";
import type { PetRecord, PetsExtra } from "../../../../shared/database/pets/pets";
import { DbTile } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import { UnconfirmedBadge } from "../Unconfirmed";
import { PetCard } from "./PetCard";
import { PetPicture } from "./PetPicture";
import { SoulItemPill } from "./SoulItemPill";

interface PetTileProps {
  readonly pet: PetRecord;
  readonly extra: PetsExtra | undefined;
  readonly isPicked: boolean;
  readonly onPick: () => void;
}

export function PetTile({ pet, extra, isPicked, onPick }: PetTileProps) {
  const { name, genus, souls, unconfirmed } = pet;
  const [soul] = souls;
  return (
    <DbTile className="db-pet" isDim={Boolean(unconfirmed)} isPicked={isPicked} onPick={onPick}>
      <RowName
        card={() => <PetCard pet={pet} extra={extra} />}
        picture={<PetPicture pet={pet} size={84} />}
        name={name}
        about={genus}
      >
        <span className="db-about db-two-lines">{petZonesText(pet)}</span>
      </RowName>
      <div className="db-pet-foot">
        {soul !== undefined && <SoulItemPill id={soul} />}
        {unconfirmed && <UnconfirmedBadge why={unconfirmed} short />}
      </div>
    </DbTile>
  );
}

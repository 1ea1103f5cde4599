import { genusStats, petMonsterLine } from "../../../../shared/database/pets/pet-words";
import type { PetRecord, PetsExtra } from "../../../../shared/database/pets/pets";
import { joined } from "../../../../shared/database/words/words";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, CardList } from "../../../database/CardParts";
import { UnconfirmedLine } from "../Unconfirmed";
import { PetPicture } from "./PetPicture";

interface PetCardProps {
  readonly pet: PetRecord;
  readonly extra: PetsExtra | undefined;
}

export function PetCard({ pet, extra }: PetCardProps) {
  const { id, name, genus, monsters, souls, unconfirmed } = pet;
  return (
    <>
      <CardHead pic={<PetPicture pet={pet} size={56} />} name={name} about={`${genus} genus`} />
      {unconfirmed && <UnconfirmedLine why={unconfirmed} />}
      <CardList title="Its monsters" lines={monsters.map(petMonsterLine)} max={6} />
      {monsters.length === 0 && (
        <p>No monster is known to give it: a soul item, a chest or a shop does.</p>
      )}
      <CardList title={`${genus} genus stats`} lines={genusStats(extra, pet)} max={8} />
      <p className="db-muted">{joined(soulsText(souls.length), `Id ${id}`)}</p>
      <CardHint>Click for every monster and its place on the map</CardHint>
    </>
  );
}

function soulsText(count: number): string | null {
  if (count === 0) return null;
  return count === 1 ? "A soul item gives it" : `${count} soul items give it`;
}

import type { PetRecord } from "../../../../shared/database/pets/pets";
import { dbPictureUrl } from "../../../../shared/pictures";
import { DbPicture } from "../../../database/DbPicture";

interface PetPictureProps {
  readonly pet: PetRecord;
  /** In pixels. */
  readonly size: number;
}

/** A pet is known by its looks: its portrait loads also while the grid moves. */
export function PetPicture({ pet: { pic, name }, size }: PetPictureProps) {
  return <DbPicture src={pic && dbPictureUrl(pic)} size={size} round letter={name} always />;
}

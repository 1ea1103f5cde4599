import type { TitleRecord } from "../../../../shared/database/titles/titles";
import { dbPictureUrl } from "../../../../shared/pictures";
import { DbPicture } from "../../../database/DbPicture";

interface TitlePictureProps {
  readonly title: TitleRecord;
  /** In pixels. */
  readonly size: number;
}

/** The picture of its slot; a title without one keeps the room free. */
export function TitlePicture({ title: { pic }, size }: TitlePictureProps) {
  return (
    <DbPicture src={pic && dbPictureUrl(pic)} size={size} className={pic ? "" : "db-no-slot"} />
  );
}

import type { ReactNode } from "react";
import type { SkinRecord, WingRecord } from "../../../../shared/database/looks/looks";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { DbPicture } from "../../../database/DbPicture";
import { DbTile } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import { LookCard } from "./LookCard";
import { LookFacts } from "./LookFacts";

interface LookTileProps {
  readonly look: WingRecord | SkinRecord;
  /** What the tile calls it. */
  readonly name: string;
  readonly about: string;
  /** What a click does, at the foot of its card. */
  readonly hint: string;
  /** Of its picture, in pixels. */
  readonly size: number;
  readonly isPicked: boolean;
  readonly onPick: () => void;
  readonly className?: string;
  readonly children?: ReactNode;
}

export function LookTile(props: LookTileProps) {
  const { look, name, about, hint, size, isPicked, onPick, className, children } = props;
  const { grade, icon, sources, copies } = look;
  return (
    <DbTile className={className} grade={grade} isPicked={isPicked} onPick={onPick}>
      <RowName
        card={() => (
          <LookCard look={look} about={about} hint={hint}>
            <LookFacts sources={sources} copies={copies} />
          </LookCard>
        )}
        picture={<DbPicture src={publisherPictureUrl(icon)} size={size} letter={name} />}
        name={name}
        grade={grade}
        about={about}
      >
        {children}
      </RowName>
    </DbTile>
  );
}

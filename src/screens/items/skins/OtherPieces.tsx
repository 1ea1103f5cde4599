/*
 * Shows the other pieces of a skin's look as small buttons inside that skin's drawer. Each has its
 * card on hover, and a click hands its record to `onPick`, by which the view puts that piece in
 * the drawer instead.
 */
import type { SkinRecord } from "../../../../shared/database/looks/looks";
import { sameLookPieces, skinLine, skinSlotText } from "../../../../shared/database/looks/skins";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { HoverCard } from "../../../controls/HoverCard";
import { CardPart } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { LookCard } from "../looks/LookCard";

interface OtherPiecesProps {
  /**
   * The full list, not the filtered one: a piece that the filters hide still belongs to the look.
   */
  readonly rows: readonly SkinRecord[];
  readonly skin: SkinRecord;
  readonly onPick: (piece: SkinRecord) => void;
}

/** The rest of a skin's look, each piece a click away. */
export function OtherPieces({ rows, skin, onPick }: OtherPiecesProps) {
  const pieces = sameLookPieces(rows, skin);
  // Otherwise a heading with a count of 0 would stand over an empty row.
  if (pieces.length === 0) return null;
  // The count in the title is of the buttons below it, so three of them end the title in "· 3".
  return (
    <CardPart title={`${skin.look}: the other pieces · ${pieces.length}`}>
      <div className="db-pills">
        {pieces.map(piece => (
          <HoverCard
            key={piece.id}
            card={() => (
              <LookCard look={piece} about={skinLine(piece)} hint="Click to open its card here" />
            )}
          >
            <button
              type="button"
              className="db-pill"
              data-grade={piece.grade.toLowerCase()}
              onClick={() => onPick(piece)}
            >
              <DbPicture src={publisherPictureUrl(piece.icon)} size={18} letter={piece.slot} />
              <span>{skinSlotText(piece.slot)}</span>
            </button>
          </HoverCard>
        ))}
      </div>
    </CardPart>
  );
}

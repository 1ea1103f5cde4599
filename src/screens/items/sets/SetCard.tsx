/*
 * Draws the card of one Arcana set: its bonuses, then a row for each piece with a chip for each
 * grade. `byId` and `picking` pass from SetCard through PieceRow, which looks up the item records
 * and hands them to the chips. A piece or grade without a record still shows by its own words, but
 * can't be picked.
 */
import type {
  ArcanaGrade,
  ArcanaPiece,
  ArcanaSet,
} from "../../../../shared/database/items/arcana-sets";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { countWord, joined, rangeText } from "../../../../shared/database/words/words";
import { DbChip } from "../../../controls/DbChip";
import { firstPress } from "../../../controls/first-press";
import { HoverCard } from "../../../controls/HoverCard";
import { CardPart } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { ListItemCard } from "../../../database/ListItemCard";
import { SetBonuses } from "../../../database/SetBonuses";
import { openingHint } from "../items/opening-hint";
import { DbRow } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import { useRowStop } from "../kit/row-place";
import { ShortList } from "../kit/ShortList";
import type { Picked } from "../kit/use-picked";
import "./sets.css";

/**
 * What the card hands on to its rows unchanged: the pick shared by the whole view, and the records
 * by id.
 */
interface Picking extends Pick<Picked<ItemRecord>, "picking"> {
  readonly byId: ReadonlyMap<number, ItemRecord>;
}

interface SetCardProps extends Picking {
  readonly set: ArcanaSet;
}

export function SetCard({ set, ...picking }: SetCardProps) {
  const { name, pieces, bonuses } = set;
  return (
    <section className="card db-set" aria-label={name}>
      <header>
        <h2 className="heading">{name}</h2>
        <p>Arcana set · {countWord(pieces.length, "piece", "pieces")}</p>
      </header>
      <CardPart title="Set bonus">
        <SetBonuses bonuses={bonuses} />
      </CardPart>
      <CardPart
        title={
          <>
            Pieces
            <span>Every grade it comes in: its card on hover, a click keeps it open</span>
          </>
        }
      >
        <ShortList
          className="db-set-pieces"
          rows={pieces}
          rowKey={({ id }) => id}
          label={`${name}: pieces`}
          row={piece => <PieceRow piece={piece} {...picking} />}
        />
      </CardPart>
    </section>
  );
}

interface PieceRowProps extends Picking {
  readonly piece: ArcanaPiece;
}

/**
 * The row counts as picked when one of its grades is, while a press on the row itself picks the
 * piece's own record. So a row can be lit by a lower grade that was picked by its chip.
 */
function PieceRow({ piece, byId, picking }: PieceRowProps) {
  // Undefined when the index lacks the piece: the row then gets no `onPick` and shows the plain
  // name without a hover card.
  const item = byId.get(piece.id);
  // The piece is itself the first grade, so one with two entries in `grades` gets three chips.
  const grades = [piece, ...piece.grades].map(grade => ({ grade, item: byId.get(grade.id) }));
  return (
    <DbRow
      grade={piece.grade}
      isPicked={grades.some(grade => grade.item && picking(grade.item).isPicked)}
      onPick={item && picking(item).onPick}
    >
      {item ? (
        <RowName
          card={() => <ListItemCard item={item} hint={openingHint(item)} />}
          picture={<DbPicture src={publisherPictureUrl(item.icon)} size={36} letter={item.name} />}
          name={item.name}
          grade={item.grade}
          about={statLine(item)}
        />
      ) : (
        <span className="db-thing">
          <DbPicture src={null} size={36} />
          <b>{piece.name}</b>
        </span>
      )}
      <div className="db-set-grades">
        {grades.map(each => (
          <GradeChip key={each.grade.id} {...each} picking={picking} />
        ))}
      </div>
    </DbRow>
  );
}

interface GradeChipProps extends Pick<Picking, "picking"> {
  readonly grade: ArcanaGrade;
  readonly item: ItemRecord | undefined;
}

/**
 * One grade of a piece. With a record it is a toggle with a hover card, without one plain text.
 * Its label joins name and grade, as in "Chalice of Vigor, Epic", since the grade alone would read
 * the same in each row.
 */
function GradeChip({ grade: { name, grade, gradeName }, item, picking }: GradeChipProps) {
  const tone = grade.toLowerCase();
  // Called before the early return, as React needs the same hooks in the same order at each
  // render.
  const tabIndex = useRowStop();
  if (!item) return <span data-grade={tone}>{gradeName}</span>;
  const { isPicked, onPick } = picking(item);
  return (
    <HoverCard card={() => <ListItemCard item={item} hint={openingHint(item)} />}>
      <DbChip
        on={isPicked}
        grade={tone}
        aria-label={`${name}, ${gradeName}`}
        tabIndex={tabIndex}
        onClick={event => {
          // The chip stands inside the row, whose own press picks the piece's record. Without this
          // one click would reach both.
          event.stopPropagation();
          // The second click of a double click must not count, or it would take back the pick that
          // the first one made.
          firstPress(onPick)(event);
        }}
      >
        {gradeName}
      </DbChip>
    </HoverCard>
  );
}

/** "Chalice · PvE Attack 40" */
function statLine({ slotWord, mainStats }: ItemRecord): string {
  // An item without main stats gives its slot word alone.
  return joined(
    slotWord,
    ...mainStats.map(({ name, min, value }) => `${name} ${rangeText(min, value)}`),
  );
}

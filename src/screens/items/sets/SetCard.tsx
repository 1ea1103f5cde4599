import type {
  ArcanaGrade,
  ArcanaPiece,
  ArcanaSet,
} from "../../../../shared/database/items/arcana-sets";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { countWord, joined, rangeText } from "../../../../shared/database/words/words";
import { DbChip } from "../../../controls/DbChip";
import { HoverCard } from "../../../controls/HoverCard";
import { CardPart } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { ListItemCard } from "../../../database/ListItemCard";
import { SetBonuses } from "../../../database/SetBonuses";
import { openingHint } from "../items/opening-hint";
import { DbRow } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import "./sets.css";

interface Picking {
  readonly byId: ReadonlyMap<number, ItemRecord>;
  /** The item whose drawer is open. */
  readonly picked: ItemRecord | null;
  readonly onPick: (item: ItemRecord) => void;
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
            Pieces<span>Every grade it comes in: its card on hover, a click keeps it open</span>
          </>
        }
      >
        {/* biome-ignore lint/a11y/useSemanticElements: its rows are the kit's. */}
        <div className="db-set-pieces" role="list">
          {pieces.map(piece => (
            <PieceRow key={piece.id} piece={piece} {...picking} />
          ))}
        </div>
      </CardPart>
    </section>
  );
}

interface PieceRowProps extends Picking {
  readonly piece: ArcanaPiece;
}

function PieceRow({ piece, byId, picked, onPick }: PieceRowProps) {
  const item = byId.get(piece.id);
  const grades = [piece, ...piece.grades];
  return (
    <DbRow
      grade={piece.grade}
      isPicked={grades.some(({ id }) => id === picked?.id)}
      onPick={item && (() => onPick(item))}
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
        {grades.map(grade => (
          <GradeChip
            key={grade.id}
            grade={grade}
            item={byId.get(grade.id)}
            isPicked={grade.id === picked?.id}
            onPick={onPick}
          />
        ))}
      </div>
    </DbRow>
  );
}

interface GradeChipProps extends Pick<Picking, "onPick"> {
  readonly grade: ArcanaGrade;
  readonly item: ItemRecord | undefined;
  readonly isPicked: boolean;
}

function GradeChip({ grade: { name, grade, gradeName }, item, isPicked, onPick }: GradeChipProps) {
  const tone = grade.toLowerCase();
  if (!item) return <span data-grade={tone}>{gradeName}</span>;
  return (
    <HoverCard card={() => <ListItemCard item={item} hint={openingHint(item)} />}>
      <DbChip
        on={isPicked}
        grade={tone}
        aria-label={`${name}, ${gradeName}`}
        onClick={event => {
          event.stopPropagation();
          onPick(item);
        }}
      >
        {gradeName}
      </DbChip>
    </HoverCard>
  );
}

/** "Chalice · PvE Attack 40" */
function statLine({ slotWord, mainStats }: ItemRecord): string {
  return joined(
    slotWord,
    ...mainStats.map(({ name, min, value }) => `${name} ${rangeText(min, value)}`),
  );
}

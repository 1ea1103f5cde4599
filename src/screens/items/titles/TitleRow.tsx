import type { MergedTitle, TitleField } from "../../../../shared/database/titles/title-copies";
import type { TitleSort } from "../../../../shared/database/titles/title-filters";
import {
  shortLines,
  TITLE_SLOTS,
  titleFieldLines,
  titleLine,
  titleSlot,
} from "../../../../shared/database/titles/title-words";
import { isWornTitle } from "../../../../shared/database/titles/worn-titles";
import { DbRow } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import { TextCell } from "../kit/TextCell";
import { TitleCard } from "./TitleCard";
import { TitlePicture } from "./TitlePicture";

export function TitleHead({ sort }: { readonly sort: TitleSort }) {
  return (
    <>
      <span className={sort === "slot" ? "" : "sorted"}>Title</span>
      <span className={sort === "slot" ? "sorted" : ""}>Slot</span>
      <span>How it is earned</span>
      <span>While worn</span>
      <span>Owning it</span>
    </>
  );
}

interface TitleRowProps {
  readonly title: MergedTitle;
  /** The ids of the titles that the main character wears. */
  readonly worn: ReadonlySet<number>;
  readonly wearer: string | null;
}

export function TitleRow({ title, worn, wearer }: TitleRowProps) {
  const { name, grade, visible } = title;
  return (
    <DbRow grade={grade} isDim={!visible}>
      <RowName
        card={() => <TitleCard title={title} worn={worn} wearer={wearer} />}
        picture={<TitlePicture title={title} size={32} />}
        name={name}
        grade={grade}
        marks={isWornTitle(title, worn) && <span className="tag db-worn">Worn</span>}
        about={titleLine(title)}
      />
      <TextCell text={TITLE_SLOTS[titleSlot(title)]} />
      <TitleCell title={title} field="how" />
      <TitleCell title={title} field="equip" />
      <TitleCell title={title} field="collection" />
    </DbRow>
  );
}

interface TitleCellProps {
  readonly title: MergedTitle;
  readonly field: TitleField;
}

/** The first copy speaks for both factions: a note says when that isn't all. */
function TitleCell({ title, field }: TitleCellProps) {
  const text = shortLines(titleFieldLines(title, field));
  const tooltip = fieldTooltip(title, field);
  if (!title.differs.includes(field)) {
    return <TextCell text={text} title={tooltip} />;
  }
  return (
    <span className="db-differs" title={tooltip}>
      <TextCell text={text} title={tooltip} />
      <span className="db-about">Elyos · differs by faction</span>
    </span>
  );
}

function fieldTooltip(title: MergedTitle, field: TitleField): string {
  if (!title.differs.includes(field)) return titleFieldLines(title, field).join("\n");
  return title.copies
    .map(copy => {
      const lines = titleFieldLines(copy, field);
      return [copy.faction, ...(lines.length > 0 ? lines : ["—"])].join("\n");
    })
    .join("\n\n");
}

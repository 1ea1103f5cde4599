/*
 * Draws the card of a title that was merged from its copies. `differs` decides where each field
 * goes: one that is named there is shown copy by copy in FactionSides, the others once from the
 * merged title. The worn ids are matched against the whole title for the line at the end, and
 * against each copy for its tag.
 */
import type { MergedTitle, TitleField } from "../../../../shared/database/titles/title-copies";
import { titleFieldLines } from "../../../../shared/database/titles/title-words";
import { isWornTitle } from "../../../../shared/database/titles/worn-titles";
import { factionText } from "../../../../shared/database/words/factions";
import { gradeAttr } from "../../../../shared/database/words/grades";
import { joined } from "../../../../shared/database/words/words";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, CardList, CardPart, FactRows } from "../../../database/CardParts";
import { TitlePicture } from "./TitlePicture";

/**
 * A field keeps its heading whether it is shown once or side by side. The type asks for an entry
 * for each TitleField.
 */
const HEADINGS: Readonly<Record<TitleField, string>> = {
  how: "How",
  equip: "While worn",
  collection: "Owning it",
};

interface TitleCardProps {
  readonly title: MergedTitle;
  /** The ids of the titles that the main character wears. */
  readonly worn: ReadonlySet<number>;
  /**
   * When null, the line "Worn by" is left out even if `worn` holds one of the title's ids.
   */
  readonly wearer: string | null;
}

export function TitleCard({ title, worn, wearer }: TitleCardProps) {
  const { name, grade, gradeName, category, faction, kind, visible, differs } = title;
  const isSame = (field: TitleField) => !differs.includes(field);
  // With `differs` as ["equip"], "equip" gives an empty list here and its lines stand in
  // FactionSides, while "collection" gives its lines as usual. Without this a differing field
  // would show twice.
  const sameLines = (field: TitleField) => (isSame(field) ? titleFieldLines(title, field) : []);
  return (
    <>
      <CardHead
        pic={title.pic && <TitlePicture title={title} size={40} />}
        name={name}
        grade={gradeAttr(grade)}
        about={joined(gradeName, category ? `${category} slot` : "No slot", factionText(faction))}
      />
      <FactRows
        rows={[
          ["Earned by", kind],
          ["How", isSame("how") && title.how],
          ["In the game’s window", visible ? "Shown" : "Hidden"],
        ]}
      />
      {differs.map(field => (
        <FactionSides key={field} title={title} field={field} worn={worn} />
      ))}
      <CardList title={HEADINGS.equip} lines={sameLines("equip")} />
      <CardList title={HEADINGS.collection} lines={sameLines("collection")} />
      {wearer && isWornTitle(title, worn) && <p>Worn by {wearer}</p>}
      <CardHint>{idsLine(title)}</CardHint>
    </>
  );
}

interface FactionSidesProps extends Pick<TitleCardProps, "title" | "worn"> {
  readonly field: TitleField;
}

/** What the factions' copies of a title say, side by side. */
function FactionSides({ title: { copies }, field, worn }: FactionSidesProps) {
  return (
    <CardPart title={HEADINGS[field]}>
      <div className="db-sides" data-field={field}>
        {copies.map((copy, place) => {
          const lines = titleFieldLines(copy, field);
          // The first copy is compared with the second, and each later one with the first. A third
          // copy is thus not compared with the second.
          const other = copies[place === 0 ? 1 : 0];
          // Without another copy nothing is known, so each line would be marked as standing only
          // here.
          const known = other ? titleFieldLines(other, field) : [];
          // Of the lines A, B and A, C the marks fall on B and C. A shared line gets undefined,
          // which leaves the attribute out; React would write false as the text "false", and the
          // attribute would be there.
          return (
            <div key={copy.id}>
              <b>
                {copy.faction}
                {worn.has(copy.id) && <span className="tag db-worn">Worn</span>}
              </b>
              <ul>
                {lines.length === 0 && <li>—</li>}
                {lines.map((line, index) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: a line may stand there twice.
                  <li key={index} data-only={!known.includes(line) || undefined}>
                    {line}
                  </li>
                ))}
              </ul>
            </div>
          );
        })}
      </div>
    </CardPart>
  );
}

/** "Ids 11020005 (Elyos) · 21020010 (Asmodian)" */
function idsLine({ copies }: MergedTitle): string {
  // It counts factions, not copies: two copies of one faction give "Ids" with two bare numbers, as
  // the faction's name wouldn't tell them apart.
  const isSplit = new Set(copies.map(({ faction }) => faction)).size > 1;
  const ids = copies.map(({ id, faction }) => (isSplit ? `${id} (${faction})` : `${id}`));
  // A single copy gives "Id". One `added` copy is enough for the note at the end.
  return joined(
    `${copies.length > 1 ? "Ids" : "Id"} ${joined(...ids)}`,
    copies.some(({ added }) => added) && "a title the first table lacks",
  );
}

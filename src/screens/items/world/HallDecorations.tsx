/*
 * Shows the Hall decorations as a table that can be searched and narrowed by slot. The query and
 * the chosen slots live in a module-level memory read through useFilters, and a change to either
 * gives a new filtered list for the table. A row opens a hover card that takes one of two forms,
 * depending on whether the decoration has an id. The heading counts the whole list, not the
 * filtered one.
 */
import { useMemo } from "react";
import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { gradeAttr } from "../../../../shared/database/words/grades";
import { cardSource } from "../../../../shared/database/words/source-note";
import { joined } from "../../../../shared/database/words/words";
import {
  decorationWords,
  filterDecorations,
} from "../../../../shared/database/world/hall-decorations";
import type {
  HallDecoration,
  HallSlot,
  LegionInfo,
} from "../../../../shared/database/world/legion";
import { numberText } from "../../../../shared/words/numbers";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, CardList, FactRows } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import type { ItemIndex } from "../../../database/item-index";
import { DbRow } from "../kit/DbRow";
import { ChipGroup, ChoiceChips, FilterSearch, Filters, FilterTools } from "../kit/Filters";
import { RowName } from "../kit/RowName";
import { filterMemory, useFilters } from "../kit/section-filters";
import { TextCell } from "../kit/TextCell";
import { VirtualTable } from "../kit/VirtualTable";
import { OfficialCardById } from "../OfficialCardById";

interface HallDecorationsProps {
  /**
   * When undefined, the heading counts 0, there are no slot chips and the table gets no rows.
   */
  readonly info: LegionInfo | undefined;
  readonly index: ItemIndex;
}

/**
 * One shared empty array, so a missing info yields the same reference at each render; a fresh []
 * would change the useMemo dependency every time. The element type never lets it stand in for both
 * the decorations and the slots.
 */
const NONE: readonly never[] = [];
const memory = filterMemory<{ readonly query: string; readonly slots: readonly HallSlot[] }>({
  query: "",
  slots: NONE,
});

/**
 * Row keys join name and faction, so decorations of the same name stay apart when their factions
 * differ; id would not do as a key, since it can be null. The cast on Object.keys is needed
 * because TypeScript types its result as plain strings.
 */
export function HallDecorations({ info, index }: HallDecorationsProps) {
  const { filters, field } = useFilters(memory);
  const { query, slots } = filters;
  const decorations = info?.decorations ?? NONE;
  const shown = useMemo(
    () => filterDecorations(decorations, query, slots),
    [decorations, query, slots],
  );
  return (
    <>
      <h3>Hall decorations · {numberText(decorations.length)}</h3>
      <Filters>
        <FilterTools>
          <FilterSearch
            {...field("query")}
            placeholder="Search a decoration, a stat or a source"
            label="Search Hall decorations"
            width={280}
          />
          <ChipGroup label="Slot">
            <ChoiceChips
              choices={(Object.keys(info?.slots ?? {}) as HallSlot[]).map(slot => ({
                value: slot,
                label: slot,
              }))}
              {...field("slots")}
            />
          </ChipGroup>
        </FilterTools>
      </Filters>
      <VirtualTable
        within
        className="db-decorations"
        rows={shown}
        rowKey={({ name, faction }) => `${name} ${faction}`}
        label="Hall decorations"
        head={
          <>
            <span>Decoration</span>
            <span>Slot</span>
            <span>Gives</span>
            <span>From</span>
          </>
        }
        row={decoration => <DecorationRow decoration={decoration} index={index} />}
        empty="No decoration matches."
      />
    </>
  );
}

interface DecorationProps {
  readonly decoration: HallDecoration;
  readonly index: ItemIndex;
}

function DecorationRow({ decoration, index }: DecorationProps) {
  const { name, slot, grade, stats, from, icon } = decoration;
  return (
    <DbRow grade={grade}>
      <RowName
        card={() => <DecorationCard decoration={decoration} index={index} />}
        picture={<DbPicture src={publisherPictureUrl(icon)} size={32} letter={name} />}
        name={name}
        grade={grade}
        about={decorationWords(decoration)}
      />
      <TextCell text={slot} />
      <TextCell text={joined(...stats)} />
      <TextCell text={from.join(", ")} />
    </DbRow>
  );
}

/**
 * Both forms of the card share the stats list and the source text. With an id, OfficialCardById
 * draws the card and takes these parts as children; without one, the card is put together here
 * from the decoration's own record, with a hint on where the data comes from.
 */
function DecorationCard({ decoration, index }: DecorationProps) {
  const { id, name, grade, icon, item, stats, from } = decoration;
  const about = decorationWords(decoration);
  const gives = <CardList title="Deity stats" lines={stats} />;
  const sources = from.join(", ");
  // The test is against null itself, so any other value, even a falsy one, counts as an id.
  if (id !== null) {
    return (
      <OfficialCardById id={id} name={name} grade={grade} icon={icon} about={about}>
        {gives}
        <FactRows rows={[["From", sources]]} />
      </OfficialCardById>
    );
  }
  // The item is optional, and the index may not hold it. In both cases known is undefined, and the
  // "In the item list" row gets an undefined value instead of a name.
  const known = item === undefined ? undefined : index.byId.get(item);
  return (
    <>
      <CardHead
        pic={<DbPicture src={publisherPictureUrl(icon)} size={44} letter={name} />}
        name={name}
        grade={gradeAttr(grade)}
        about={about}
      />
      {gives}
      <FactRows
        rows={[
          ["From", sources],
          ["In the item list", known?.name],
        ]}
      />
      <CardHint>{cardSource("As the community reads the Global client")}</CardHint>
    </>
  );
}

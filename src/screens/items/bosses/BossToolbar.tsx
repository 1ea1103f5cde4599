import type { BossFilters } from "../../../../shared/database/dungeons/boss-filters";
import { FilterSearch, Filters, FilterTools, SwitchChip } from "../kit/Filters";
import type { SectionFilters } from "../kit/section-filters";

interface BossToolbarProps extends Pick<SectionFilters<BossFilters>, "field"> {
  readonly placeholder: string;
  /** Read out as the search's name. */
  readonly label: string;
  /** What "Confirmed on Global only" leaves out. */
  readonly flagged: string;
}

/** The filters of Nightmare and Awakening. */
export function BossToolbar({ field, placeholder, label, flagged }: BossToolbarProps) {
  return (
    <Filters>
      <FilterTools>
        <FilterSearch placeholder={placeholder} label={label} width={280} {...field("query")} />
        <SwitchChip title={flagged} {...field("confirmedOnly")}>
          Confirmed on Global only
        </SwitchChip>
      </FilterTools>
    </Filters>
  );
}

import type { BossFilters } from "../../../../shared/database/dungeons/boss-filters";
import { DbChip } from "../../../controls/DbChip";
import { SearchBox } from "../../../controls/SearchBox";
import { Filters, FilterTools } from "../kit/Filters";

interface BossToolbarProps {
  readonly filters: BossFilters;
  readonly onChange: (part: Partial<BossFilters>) => void;
  readonly placeholder: string;
  /** Read out as the search's name. */
  readonly label: string;
  /** What "Confirmed on Global only" leaves out. */
  readonly flagged: string;
}

/** The filters of Nightmare and Awakening. */
export function BossToolbar(props: BossToolbarProps) {
  const { filters, onChange, placeholder, label, flagged } = props;
  const { query, confirmedOnly } = filters;
  return (
    <Filters>
      <FilterTools>
        <SearchBox
          value={query}
          onSearch={text => onChange({ query: text })}
          placeholder={placeholder}
          label={label}
          width={280}
        />
        <DbChip
          on={confirmedOnly}
          title={flagged}
          onClick={() => onChange({ confirmedOnly: !confirmedOnly })}
        >
          Confirmed on Global only
        </DbChip>
      </FilterTools>
    </Filters>
  );
}

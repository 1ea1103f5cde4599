import { useMemo, useState } from "react";

/** What a section's filters are set to: whoever comes back within the page's life finds them so. */
export interface FilterMemory<Filters> {
  readonly defaults: Filters;
  /** Choices that "Clear filters" and a linked search leave alone. */
  readonly lasting: readonly (keyof Filters)[];
  now: Filters;
}

/**
 * Stands once beside a section's view, outside of it:
 *
 *     const memory = filterMemory<PetFilters>(PET_FILTER_DEFAULTS, "sort");
 */
export function filterMemory<Filters>(
  defaults: Filters,
  ...lasting: readonly (keyof Filters)[]
): FilterMemory<Filters> {
  return { defaults, lasting, now: defaults };
}

export interface SectionFilters<Filters> {
  readonly filters: Filters;
  /** Whether there is anything to clear. */
  readonly isFiltered: boolean;
  readonly change: (part: Partial<Filters>) => void;
  readonly clear: () => void;
  /** Clears them and searches for a text, as a link asks. */
  readonly searchFor: (query: string) => void;
}

export function useSectionFilters<Filters extends { readonly query: string }>(
  memory: FilterMemory<Filters>,
): SectionFilters<Filters> {
  const [filters, show] = useState(memory.now);
  const actions = useMemo(() => {
    const change = (part: Partial<Filters>) => {
      memory.now = { ...memory.now, ...part };
      show(memory.now);
    };
    const searchFor = (query: string) => {
      const { defaults, lasting, now } = memory;
      change({ ...defaults, ...Object.fromEntries(lasting.map(key => [key, now[key]])), query });
    };
    return { change, searchFor, clear: () => searchFor("") };
  }, [memory]);
  return { filters, isFiltered: isFiltered(filters, memory), ...actions };
}

function isFiltered<Filters extends object>(
  filters: Filters,
  { defaults, lasting }: FilterMemory<Filters>,
): boolean {
  return (Object.keys(defaults) as (keyof Filters)[]).some(key => {
    const value = filters[key];
    const isDefault = Array.isArray(value) ? value.length === 0 : value === defaults[key];
    return !isDefault && !lasting.includes(key);
  });
}

import { useDeferredValue, useMemo } from "react";
import { queryWords } from "../../../../shared/database/list/search";
import { useLinkWord } from "../../../address/use-link-word";
import { type KeptChoice, keptChoice, useKeptChoice } from "../../../choices/use-kept-choice";

const LONGEST_LINKED_QUERY = 80;

interface FilterRules<Filters> {
  /** Choices that "Clear filters" and a linked search leave alone. */
  readonly lasting?: readonly (keyof Filters)[];
  /** Choices that it does clear, but that don't call for it by themselves. */
  readonly silent?: readonly (keyof Filters)[];
  /** A text that is too short to search for doesn't call for it either. */
  readonly ignoresShortQuery?: boolean;
}

/** What a section's filters are set to, and what clears them. */
export interface FilterMemory<Filters> extends FilterRules<Filters> {
  readonly defaults: Filters;
  readonly kept: KeptChoice<Filters>;
}

/**
 * Stands once beside a section's view, outside of it:
 *
 *     const memory = filterMemory<PetFilters>(PET_FILTER_DEFAULTS, { lasting: ["sort"] });
 */
export function filterMemory<Filters>(
  defaults: Filters,
  rules: FilterRules<Filters> = {},
): FilterMemory<Filters> {
  return { defaults, kept: keptChoice(defaults), ...rules };
}

/** What a control shows, and where it tells its changes. */
export interface Field<Value> {
  readonly value: Value;
  readonly onChange: (value: Value) => void;
}

export interface SectionFilters<Filters> {
  /** What the rows are chosen by: a moment later than the controls show it. */
  readonly filters: Filters;
  /** A control of one of them takes it whole: `<ListBox {...field("slot")} />`. */
  readonly field: <Key extends keyof Filters>(key: Key) => Field<Filters[Key]>;
  /** For a choice that brings others along. */
  readonly change: (part: Partial<Filters>) => void;
  /** Whether there is anything to clear. */
  readonly isFiltered: boolean;
  readonly clear: () => void;
  /** Clears them and searches for a text, as a link asks. */
  readonly searchFor: (query: string) => void;
}

/** A link from elsewhere types a search into the section that it opens: `dbLink("pets", "Fen Lizard")`. */
export function useSectionFilters<Filters extends { readonly query: string }>(
  memory: FilterMemory<Filters>,
): SectionFilters<Filters> {
  const [now, show] = useKeptChoice(memory.kept);
  // To find and draw the rows takes longer than a frame: the letter that was typed shows first.
  const filters = useDeferredValue(now);
  const actions = useMemo(() => {
    const change = (part: Partial<Filters>) => show({ ...memory.kept.now(), ...part });
    const searchFor = (query: string) => {
      const { defaults, lasting = [], kept } = memory;
      const now = kept.now();
      change({ ...defaults, ...Object.fromEntries(lasting.map(key => [key, now[key]])), query });
    };
    return { change, searchFor, clear: () => searchFor("") };
  }, [memory, show]);
  useLinkWord("q", text => actions.searchFor(text.slice(0, LONGEST_LINKED_QUERY)));
  return {
    filters,
    field: key => ({
      value: now[key],
      onChange: value => actions.change({ ...memory.kept.now(), [key]: value }),
    }),
    isFiltered: isFiltered(now, memory),
    ...actions,
  };
}

function isFiltered<Filters extends { readonly query: string }>(
  filters: Filters,
  { defaults, lasting = [], silent = [], ignoresShortQuery }: FilterMemory<Filters>,
): boolean {
  const counts = (key: keyof Filters) => !lasting.includes(key) && !silent.includes(key);
  return (Object.keys(defaults) as (keyof Filters)[]).filter(counts).some(key => {
    const value = filters[key];
    if (key === "query" && ignoresShortQuery) return queryWords(filters.query) !== null;
    return Array.isArray(value) ? value.length > 0 : value !== defaults[key];
  });
}

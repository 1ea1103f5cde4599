import { useDeferredValue } from "react";
import { queryWords } from "../../../../shared/database/list/search";
import { useLinkWord } from "../../../address/use-link-word";
import { type KeptChoice, keptChoice, useKeptChoice } from "../../../choices/use-kept-choice";

const LONGEST_LINKED_QUERY = 80;

interface FilterRules<Filters> {
  /** Choices that "Clear filters" and a linked search leave alone, as they do the order. */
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
 *     const memory = filterMemory<PetFilters>(PET_FILTER_DEFAULTS);
 */
export function filterMemory<Filters extends object>(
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
  /** Clears all others, as a link asks. */
  readonly showOnly: (part: Partial<Filters>) => void;
}

/** For a section that no link searches. */
export function useFilters<Filters extends { readonly query: string }>(
  memory: FilterMemory<Filters>,
): SectionFilters<Filters> {
  const { defaults, kept } = memory;
  const [now] = useKeptChoice(kept);
  const showOnly = (part: Partial<Filters>) => {
    const lasting = Object.entries(kept.now()).filter(([key]) => isLasting(memory, key));
    kept.choose({ ...defaults, ...Object.fromEntries(lasting), ...part });
  };
  return {
    // To find and draw the rows takes longer than a frame: the letter that was typed shows first.
    filters: useDeferredValue(now),
    field: key => ({
      value: now[key],
      onChange: value => kept.choose({ ...kept.now(), [key]: value }),
    }),
    change: part => kept.choose({ ...kept.now(), ...part }),
    isFiltered: isFiltered(now, memory),
    clear: () => showOnly({}),
    showOnly,
  };
}

/** A link from elsewhere types a search into the section that it opens: `dbLink("pets", "Fen Lizard")`. */
export function useSectionFilters<Filters extends { readonly query: string }>(
  memory: FilterMemory<Filters>,
): SectionFilters<Filters> {
  const section = useFilters(memory);
  useLinkWord("q", text =>
    section.showOnly({ query: text.slice(0, LONGEST_LINKED_QUERY) } as Partial<Filters>),
  );
  return section;
}

function isLasting<Filters>({ lasting = [] }: FilterRules<Filters>, key: PropertyKey): boolean {
  return key === "sort" || lasting.includes(key as keyof Filters);
}

function isFiltered<Filters extends { readonly query: string }>(
  filters: Filters,
  memory: FilterMemory<Filters>,
): boolean {
  const { defaults, silent = [], ignoresShortQuery } = memory;
  return (Object.keys(defaults) as (keyof Filters)[])
    .filter(key => !isLasting(memory, key) && !silent.includes(key))
    .some(key => {
      const value = filters[key];
      if (key === "query" && ignoresShortQuery) return queryWords(filters.query) !== null;
      return Array.isArray(value) ? value.length > 0 : value !== defaults[key];
    });
}

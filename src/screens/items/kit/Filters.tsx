import { type ReactNode, useRef } from "react";
import { toggleIn } from "../../../../shared/database/list/choices";
import { type GradeName, gradeTone } from "../../../../shared/database/words/grades";
import { numberText } from "../../../../shared/words/numbers";
import { DbChip } from "../../../controls/DbChip";
import { ListBox } from "../../../controls/ListBox";
import { oneStop } from "../../../controls/one-stop";
import { SearchBox } from "../../../controls/SearchBox";
import type { Field } from "./section-filters";
import "./filters.css";

/**
 * What the filters of a section are made of. `useSectionFilters` fills each control:
 * `<GradeChips grades={…} {...field("grades")} />`.
 */

/** What is typed or picked from a list first, then rows of chips. */
export function Filters({ children }: { readonly children: ReactNode }) {
  return <div className="db-filters">{children}</div>;
}

interface FilterToolsProps {
  /** Left out where nothing can be cleared. */
  readonly onClear?: () => void;
  /** Whether there is anything to clear. */
  readonly isFiltered?: boolean;
  readonly children: ReactNode;
}

/** Search, list boxes, and "Clear filters" at their end. */
export function FilterTools({ onClear, isFiltered = false, children }: FilterToolsProps) {
  const tools = useRef<HTMLDivElement>(null);
  return (
    <div ref={tools} className="db-tools">
      {children}
      {onClear && (
        // Out of sight it keeps its place: the fields beside it must not move while somebody types.
        <button
          type="button"
          className="btn db-clear"
          aria-hidden={!isFiltered}
          disabled={!isFiltered}
          onClick={() => {
            onClear();
            // The button goes with its press; what comes next is mostly another search.
            tools.current?.querySelector("input")?.focus();
          }}
        >
          Clear filters
        </button>
      )}
    </div>
  );
}

interface FilterSearchProps extends Field<string> {
  readonly placeholder: string;
  /** Read out as the field's name. */
  readonly label: string;
  readonly width: number;
}

export function FilterSearch({ onChange, ...box }: FilterSearchProps) {
  return <SearchBox onSearch={onChange} {...box} />;
}

interface SortBoxProps<Sort extends string> extends Field<Sort> {
  /** In the order of the list: what each is called, as "Item level". */
  readonly sorts: Readonly<Record<Sort, string>>;
  readonly width: number;
}

export function SortBox<Sort extends string>({ sorts, ...box }: SortBoxProps<Sort>) {
  const choices = (Object.keys(sorts) as Sort[]).map(value => ({
    value,
    label: `Sort by ${sorts[value].toLowerCase()}`,
  }));
  return <ListBox label="Sort" groups={[{ choices }]} {...box} />;
}

/** Groups of chips that share a line as long as there is room. */
export function ChipRow({ children }: { readonly children: ReactNode }) {
  return <div className="db-chips">{children}</div>;
}

interface ChipGroupProps {
  /** Read out as the group's name. */
  readonly label: string;
  /** Written before the chips. */
  readonly caption?: string;
  readonly children: ReactNode;
}

export function ChipGroup({ label, caption, children }: ChipGroupProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a field set is for forms.
    <div ref={oneStop} className="db-chip-group" role="group" aria-label={label}>
      {caption && <span>{caption}</span>}
      {children}
    </div>
  );
}

export interface ChipChoice<Value> {
  readonly value: Value;
  /** The value itself unless there are other words for it. */
  readonly label?: string;
  /** How many rows have it. */
  readonly count?: number;
  readonly title?: string;
  /** Colours the chip: a stored grade in lower case. */
  readonly grade?: string;
  readonly disabled?: boolean;
}

interface ChoiceChipsProps<Value> extends Field<readonly Value[]> {
  readonly choices: readonly ChipChoice<Value>[];
}

/** A chip for each value, any number of which can be on. */
export function ChoiceChips<Value extends string>({
  choices,
  value: chosen,
  onChange,
}: ChoiceChipsProps<Value>) {
  return choices.map(({ value, label = value, count, ...chip }) => (
    <DbChip
      key={value}
      on={chosen.includes(value)}
      onClick={() => onChange(toggleIn(chosen, value))}
      {...chip}
    >
      {label}
      {count !== undefined && <small>{numberText(count)}</small>}
    </DbChip>
  ));
}

interface SwitchChipProps extends Field<boolean> {
  readonly title: string;
  readonly children: ReactNode;
}

/** A choice of its own, on or off. */
export function SwitchChip({ value, onChange, ...chip }: SwitchChipProps) {
  return <DbChip on={value} onClick={() => onChange(!value)} {...chip} />;
}

interface GradeChipsProps extends Field<readonly GradeName[]> {
  /** Those that some row has: `presentGrades` tells them. */
  readonly grades: readonly GradeName[];
}

export function GradeChips({ grades, ...chips }: GradeChipsProps) {
  const choices = grades.map(grade => ({ value: grade, grade: gradeTone(grade) }));
  return (
    <ChipGroup label="Grade" caption="Grade">
      <ChoiceChips choices={choices} {...chips} />
    </ChipGroup>
  );
}

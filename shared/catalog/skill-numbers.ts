import numbers from "#data/skill-numbers.json";
import { firstOfEachId, isId, isRecord, isWhole, listOf, recordOf } from "../untrusted";
import { numberText } from "../words/numbers";

/** What a skill costs and deals. Null stands for a number that nobody gives. */
export interface SkillNumbers {
  readonly id: number;
  readonly cooldownS: number | null;
  readonly mp: number | null;
  readonly rangeM: number | null;
  /** 0 is instant. */
  readonly castS: number | null;
  readonly levels: SkillLevels | null;
  readonly specs: readonly SkillSpecialisation[];
}

export interface SkillLevels {
  /** What the values count, as "Damage". */
  readonly what: string;
  /** One for each skill level, from 1. */
  readonly values: readonly number[];
  /** Per cent of Attack added to each value. */
  readonly plusPct: number | null;
}

export interface SkillSpecialisation {
  readonly slot: number;
  /** The skill level that opens the slot. */
  readonly atLevel: number | null;
  readonly options: readonly string[];
}

/** By class skill id. */
const SKILL_NUMBERS: ReadonlyMap<number, SkillNumbers> = readSkillNumbers(numbers);

export function skillNumbersFor(id: number): SkillNumbers | null {
  return SKILL_NUMBERS.get(id) ?? null;
}

/** The numbers of a table's rows. The first row of an id wins. */
export function readSkillNumbers(table: unknown): Map<number, SkillNumbers> {
  return firstOfEachId(table, numbersOf);
}

export interface SkillNumberRow {
  readonly label: string;
  readonly value: string;
}

/** The lines of a skill card; the damage shows only when a skill level is given. */
export function skillNumberRows(
  numbers: SkillNumbers | null,
  passive: boolean,
  level: number | null = null,
): SkillNumberRow[] {
  if (!numbers || passive) return [];
  const { cooldownS, mp, rangeM, castS, levels } = numbers;
  const rows: SkillNumberRow[] = [];
  if (cooldownS !== null) rows.push({ label: "Cooldown", value: secondsWords(cooldownS) });
  if (mp !== null) rows.push({ label: "MP", value: mp === 0 ? "None" : numberText(mp) });
  if (rangeM !== null) rows.push({ label: "Range", value: `${rangeM} m` });
  if (castS !== null) rows.push({ label: "Cast", value: castS === 0 ? "Instant" : `${castS} s` });
  if (level !== null && levels) rows.push(levelRow(levels, level));
  return rows;
}

/** The skill levels that open specialisations, as one sentence. */
export function specialisationLine(numbers: SkillNumbers | null): string | null {
  if (!numbers || numbers.specs.length === 0) return null;
  const slots = numbers.specs.map(({ atLevel, options }) => {
    const found = options.map(option => Number(/\d+/.exec(option)?.[0] ?? 0)).filter(Boolean);
    const range = found.length > 1 ? `${found[0]} to ${found.at(-1)}` : found[0];
    const words = range ? ` (${range})` : "";
    return atLevel === null ? `one more${words} with no level given` : `${atLevel}${words}`;
  });
  return `Specialisations open at skill level ${slots.join(", ")}`;
}

function secondsWords(seconds: number): string {
  if (seconds <= 0) return "None";
  if (seconds < 60) return `${Math.round(seconds * 10) / 10} s`;
  // Rounded first, or 119.6 would read "1 min 60 s".
  const whole = Math.round(seconds);
  const rest = whole % 60;
  return `${Math.floor(whole / 60)} min${rest ? ` ${rest} s` : ""}`;
}

function levelRow({ what, values, plusPct }: SkillLevels, level: number): SkillNumberRow {
  const shown = Math.min(values.length, Math.max(1, Math.round(level)));
  const share = plusPct === null ? "" : ` + ${plusPct} % of Attack`;
  return { label: `${what} at level ${shown}`, value: numberText(values[shown - 1] ?? 0) + share };
}

function numbersOf(row: unknown): SkillNumbers | null {
  const { id, cooldownS, mp, rangeM, castS, levels, specs } = recordOf(row);
  if (!isId(id)) return null;
  return {
    id,
    cooldownS: numberOrNull(cooldownS),
    mp: numberOrNull(mp),
    rangeM: numberOrNull(rangeM),
    castS: numberOrNull(castS),
    levels: levelsOf(levels),
    specs: listOf(specs).flatMap(specialisationOf),
  };
}

function levelsOf(value: unknown): SkillLevels | null {
  if (!isRecord(value)) return null;
  const values = listOf(value.values).filter(isNumber);
  if (values.length === 0) return null;
  return {
    what: typeof value.what === "string" ? value.what : "Damage",
    values,
    plusPct: numberOrNull(value.plusPct),
  };
}

function specialisationOf(value: unknown): SkillSpecialisation[] {
  if (!isRecord(value) || !isWhole(value.slot, 1, Infinity)) return [];
  const options = listOf(value.options).filter(option => typeof option === "string");
  return [{ slot: value.slot, atLevel: numberOrNull(value.atLevel), options }];
}

function numberOrNull(value: unknown): number | null {
  return isNumber(value) ? value : null;
}

function isNumber(value: unknown): value is number {
  return typeof value === "number" && Number.isFinite(value);
}

/** How the database writes counts and ranges. */

import { numberText } from "../../words/numbers";

/** "1 spot", "1500 spots": a small number beside its word has no digit groups. */
export function countWord(count: number, singular: string, plural: string): string {
  return `${count} ${count === 1 ? singular : plural}`;
}

/** "1,434 titles", or "12 of 1,434 titles". */
export function countText(shown: number, total: number, singular: string, plural: string): string {
  const all = `${numberText(total)} ${total === 1 ? singular : plural}`;
  return shown === total ? all : `${numberText(shown)} of ${all}`;
}

/** "446 – 604", or the value alone. */
export function rangeText(min: string | null | undefined, value: string): string {
  return min && min !== value ? `${grouped(min)} – ${grouped(value)}` : grouped(value);
}

/** "1,814" for the site's "1814"; what is more than a number reads as it comes. */
export function grouped(text: string): string {
  return /^\d{4,}$/.test(text) ? numberText(Number(text)) : text;
}

/** The parts that there are, with dots between them: where the line is too short, it breaks after a dot. */
export function joined(...parts: readonly (string | false | null | undefined)[]): string {
  return parts.filter(Boolean).join("\u00a0· ");
}

/** "Bosses" for "bosses". */
export function capitalised(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}

/** What stands in for a missing picture: the first letter or digit of any script. */
export function initialOf(name: string): string {
  return /[\p{L}\p{N}]/u.exec(name)?.[0].toUpperCase() ?? "?";
}

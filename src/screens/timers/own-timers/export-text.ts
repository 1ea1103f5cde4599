import { jsonOf } from "../../../../shared/json-text";
import { LONGEST_PASTE } from "../../../../shared/share-code";
import { customRuleFrom } from "../../../../shared/timers/custom-timers";
import type { CustomTimer } from "../../../../shared/timers/types";
import { isRecord, recordOf } from "../../../../shared/untrusted";
import type { TimerRecord } from "../use-timers";

/** The own timers as text, to keep or to share. */
export function customTimersJson(timers: readonly CustomTimer[]): string {
  const records = timers.map(({ name, rule, minutes }) => ({ name, rule, minutes }));
  return JSON.stringify(records, null, 2);
}

export type ParsedExport =
  | {
      readonly drafts: readonly TimerRecord[];
      /** How many the player has already, or the text holds twice. */
      readonly skipped: number;
    }
  | { readonly error: string };

/** The timers of an exported text that the player lacks. */
export function parseExport(text: string, own: readonly CustomTimer[]): ParsedExport {
  const list = timerList(text);
  if (!list) return { error: "That is not the text Export gives." };
  const drafts: TimerRecord[] = [];
  const known = new Set(own.map(timerKey));
  const records = list.filter(isRecord);
  for (const { name, rule, minutes } of records) {
    const draft = { name, rule: customRuleFrom(rule) ?? rule, minutes };
    const key = timerKey(draft);
    if (!known.has(key)) drafts.push(draft);
    known.add(key);
  }
  return { drafts, skipped: records.length - drafts.length };
}

/** The same for equal timers: rules are made with their fields in one order. */
export function timerKey({ name, rule, minutes }: TimerRecord): string {
  return JSON.stringify([name, minutes, rule]);
}

/** The list alone, or under the name that other texts with timers give it. */
function timerList(text: string): readonly unknown[] | null {
  if (text.length > LONGEST_PASTE) return null;
  const value = jsonOf(text);
  const { timers, custom } = recordOf(value);
  return [value, timers, custom].find(Array.isArray) ?? null;
}

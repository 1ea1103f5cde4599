import { clamped, isOneOf, isRecord, listOf, oneLine } from "../untrusted";
import { type HotbarKey, type HotbarSlot, isHotbarKey } from "./hotbar";
import { LIMITS } from "./limits";

/** The game's skill presets that a macro may belong to. */
export const MACRO_PRESETS = [1, 2, 3] as const;
export type MacroPreset = (typeof MACRO_PRESETS)[number];

export interface Macro {
  /** May be empty. */
  readonly name: string;
  readonly delayMs: number;
  readonly steps: readonly MacroStep[];
  readonly note: string | null;
  readonly preset: MacroPreset | null;
  /** "derived" when the hotbar made the macro. */
  readonly origin: "derived" | null;
}

export interface MacroStep {
  readonly key: HotbarKey;
  readonly delayMs: number;
}

/** Steps on the hotbar's empty keys go, and with the last step the macro. */
export function macrosFrom(sent: unknown, hotbar: readonly HotbarSlot[]): Macro[] {
  const filled = hotbar.filter(slot => slot.stack.length > 0).map(slot => slot.key);
  return unfinishedMacrosFrom(sent)
    .map(macro => ({
      ...macro,
      steps: macro.steps.filter(({ key }) => filled.includes(key)).slice(0, LIMITS.steps),
    }))
    .filter(({ steps }) => steps.length > 0)
    .slice(0, LIMITS.macros);
}

/** Whatever keys they press, and however many there are. */
export function unfinishedMacrosFrom(sent: unknown): Macro[] {
  return listOf(sent)
    .filter(entry => isRecord<Macro>(entry))
    .map(entry => {
      const delayMs = delayOf(entry.delayMs);
      return {
        name: oneLine(entry.name, LIMITS.macroName),
        delayMs,
        steps: listOf(entry.steps).flatMap(step =>
          isRecord<MacroStep>(step) && isHotbarKey(step.key)
            ? [{ key: step.key, delayMs: delayOf(step.delayMs, delayMs) }]
            : [],
        ),
        note: longText(entry.note, LIMITS.macroNote) || null,
        preset: presetOf(entry.preset),
        origin: entry.origin === "derived" ? "derived" : null,
      };
    });
}

function delayOf(value: unknown, fallback: number = LIMITS.delayMin): number {
  return clamped(value, LIMITS.delayMin, LIMITS.delayMax) ?? fallback;
}

function presetOf(value: unknown): MacroPreset | null {
  return isOneOf(MACRO_PRESETS, value) ? value : null;
}

/** A text that keeps its line breaks, without other spare white space; "" for anything else. */
export function longText(value: unknown, limit: number): string {
  if (typeof value !== "string") return "";
  return value
    .replace(/\r\n?/g, "\n")
    .replace(/[^\S\n]+/g, " ")
    .trim()
    .slice(0, limit);
}

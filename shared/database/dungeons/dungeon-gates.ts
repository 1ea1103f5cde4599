import { remembered } from "../../remembered";
import { numberText } from "../../words/numbers";
import { rankIn } from "../list/choices";
import { compareText } from "../list/compare-text";
import { capitalised } from "../words/words";
import {
  type DungeonCategory,
  type DungeonRecord,
  GATE_MODES,
  type GateMode,
  type VariantGate,
} from "./dungeons";

/** A gate among those of all dungeons. */
export interface DungeonGate extends VariantGate {
  /** The dungeon's key, the mode and its tier: "krao-cave:conquest:1". */
  readonly key: string;
  /** The dungeon's name. */
  readonly dungeon: string;
  readonly category: DungeonCategory | undefined;
}

/** What its variants ask for, then its further modes. */
export function dungeonGates({ variants, modes = [] }: DungeonRecord): readonly VariantGate[] {
  return [...variants.flatMap(({ gate }) => gate ?? []), ...modes];
}

/** Every gate of all dungeons, the lowest item level first. */
export const gateRows = remembered((dungeons: readonly DungeonRecord[]): readonly DungeonGate[] => {
  const rows = new Map<string, DungeonGate>();
  for (const dungeon of dungeons) {
    const { name, category } = dungeon;
    for (const gate of dungeonGates(dungeon)) {
      const key = `${dungeon.key}:${gate.mode}:${gate.stars ?? 0}`;
      // Several variants of a mode ask for the same.
      if (!rows.has(key)) rows.set(key, { ...gate, key, dungeon: name, category });
    }
  }
  return [...rows.values()].sort(
    (a, b) =>
      a.itemLevel - b.itemLevel ||
      compareText(a.dungeon, b.dungeon) ||
      modeRank(a.mode) - modeRank(b.mode),
  );
});

const modeRank = (mode: GateMode) => rankIn(GATE_MODES, mode);

/** Whether somebody may pass a gate, and what is missing. */
export type GateState =
  | { readonly state: "unknown" | "open" }
  | { readonly state: "locked"; readonly itemShort: number; readonly levelShort: number };

type Needed = Pick<VariantGate, "itemLevel" | "minLevel">;

/** Null for what isn't known: without a character level, the item level alone counts. */
export function gateState(
  needed: Needed,
  itemLevel: number | null,
  level: number | null = null,
): GateState {
  if (itemLevel === null) return { state: "unknown" };
  const itemShort = Math.max(0, needed.itemLevel - itemLevel);
  const levelShort = levelsShort(needed, level);
  return itemShort + levelShort === 0
    ? { state: "open" }
    : { state: "locked", itemShort, levelShort };
}

const levelsShort = ({ minLevel }: Needed, level: number | null) =>
  level === null ? 0 : Math.max(0, minLevel - level);

/** "120 item levels short, needs level 45"; `short` is for a column: "120 short, level 45". */
export function gateText(state: GateState, minLevel: number, short = false): string {
  if (state.state !== "locked") {
    if (state.state === "open") return "Open";
    return short ? "No item level" : "Type an item level";
  }
  const { itemShort, levelShort } = state;
  const levels = short ? "" : ` item ${itemShort === 1 ? "level" : "levels"}`;
  const parts = [
    itemShort > 0 && `${numberText(itemShort)}${levels} short`,
    levelShort > 0 && `${short ? "" : "needs "}level ${minLevel}`,
  ];
  return capitalised(parts.filter(Boolean).join(", "));
}

/**
 * The gate that somebody of a level comes to first: of those that his level lets him through the one
 * that asks for the lowest item level. It is open when any of them is.
 */
export function nearestGate<Gate extends Needed>(
  gates: readonly Gate[],
  level: number | null,
): Gate | null {
  const levels = (gate: Gate) => levelsShort(gate, level);
  const [nearest = null] = gates.toSorted(
    (a, b) => levels(a) - levels(b) || a.itemLevel - b.itemLevel,
  );
  return nearest;
}

export interface GateSummary<Gate> {
  readonly open: number;
  /** Of the locked ones the one that asks for the lowest item level. */
  readonly next: Gate | null;
}

export function gateSummary<Gate extends Needed>(
  gates: readonly Gate[],
  itemLevel: number | null,
  level: number | null = null,
): GateSummary<Gate> {
  if (itemLevel === null) return { open: 0, next: null };
  const locked = gates.filter(gate => gateState(gate, itemLevel, level).state === "locked");
  const [next = null] = locked.toSorted((a, b) => a.itemLevel - b.itemLevel);
  return { open: gates.length - locked.length, next };
}

export const MAX_ITEM_LEVEL = 9999;

/** Reads "2,800" and the like; null for nothing typed. */
export function parseItemLevel(typed: string): number | "bad" | null {
  const digits = typed.replace(/[\s,]/g, "");
  if (digits === "") return null;
  return /^\d{1,4}$/.test(digits) ? Number(digits) : "bad";
}

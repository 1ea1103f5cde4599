import { numberText } from "../../words/numbers";
import { rankIn } from "../list/choices";
import { capitalised, countWord, joined } from "../words/words";
import {
  DUNGEON_KINDS,
  type DungeonBoss,
  type DungeonCategory,
  type DungeonKind,
  type DungeonRecord,
  type DungeonVariant,
  type VariantGate,
} from "./dungeons";

const KINDS: Readonly<Record<DungeonKind, string>> = {
  party: "Party",
  raid: "Raid",
  daily: "Daily",
  bosschallenge: "Boss challenge",
  awaken: "Awakening",
  ascension: "Ascension",
  growth: "Growth",
  guild: "Legion",
  seal: "Sealed dungeon",
  quest: "Quest instance",
  matching: "Arena",
};

/** Where a chip has less to say. */
const SHORT_KINDS: Partial<Record<DungeonKind, string>> = { seal: "Sealed", quest: "Quest" };

const CATEGORIES: Readonly<Record<DungeonCategory, string>> = {
  expedition: "Expedition",
  transcendence: "Transcendence",
  sanctuary: "Sanctuary",
  nightmare: "Nightmare",
  ascension: "Ascension",
  hideout: "Hideout",
};

/** A kind that is new to the program reads as the game has it. */
export const dungeonKindText = (kind: DungeonKind): string => KINDS[kind] ?? kind;

export const dungeonKindChipText = (kind: DungeonKind) =>
  SHORT_KINDS[kind] ?? dungeonKindText(kind);

/** Its place in every list by kind. */
export const dungeonKindRank = (kind: DungeonKind) => rankIn(DUNGEON_KINDS, kind);

export function dungeonCategoryText(category: DungeonCategory | undefined): string | null {
  return category ? (CATEGORIES[category] ?? category) : null;
}

/** "Party · Expedition · 4 variants" */
export function dungeonLine({ kind, category, variants, modes = [] }: DungeonRecord): string {
  const count = variants.length + modes.length;
  return joined(
    ...new Set([dungeonKindText(kind), dungeonCategoryText(category)]),
    count > 1 && `${count} variants`,
  );
}

/** "Conquest · Tier 2" */
export function modeText(
  { mode, stars }: Pick<VariantGate, "mode" | "stars">,
  category: DungeonCategory | undefined,
): string {
  switch (mode) {
    case "explore":
      return "Exploration";
    case "easy":
      return "Easy";
    case "normal":
      return "Normal";
    case "hard":
      return joined(category !== "sanctuary" && "Conquest", "Hard");
    // A mode that is new to the program reads as a conquest too.
    default:
      return joined("Conquest", stars !== undefined && `Tier ${stars}`);
  }
}

/** "Item level 2,800 · level 45 · 10 players · 4 tries a week" */
function gateLineText(gate: VariantGate): string {
  const { itemLevel, minLevel, players, weeklyTries, from } = gate;
  return joined(
    `Item level ${numberText(itemLevel)}`,
    `level ${minLevel}`,
    `${players} players`,
    weeklyTries !== null && `${weeklyTries} tries a week`,
    from && `item level from ${from}`,
  );
}

/** What its variants and modes are called, each name once. */
export function dungeonModeLabels({
  variants,
  modes = [],
  category,
}: DungeonRecord): readonly string[] {
  const labels = [
    ...variants.map(variant => variantLabel(variant, category)),
    ...modes.map(mode => modeText(mode, category)),
  ];
  return [...new Set(labels.filter(label => label !== null))];
}

export interface VariantLine {
  readonly label: string;
  readonly text: string;
}

/** What is known of each variant and mode. Several that read alike are one line. */
export function variantLines({
  variants,
  modes = [],
  category,
  bosses,
}: DungeonRecord): readonly VariantLine[] {
  const isTold = (variant: DungeonVariant) =>
    variantLabel(variant, category) || variant.bosses.length > 0;
  const lines = [
    ...variants.filter(isTold).map(variant => ({
      label: variantLabel(variant, category) ?? `Variant ${variant.id}`,
      text: variantText(variant, bosses),
    })),
    ...modes.map(mode => ({ label: modeText(mode, category), text: gateLineText(mode) })),
  ];
  return [...new Map(lines.map(line => [`${line.label}:${line.text}`, line])).values()];
}

function variantLabel(
  { gate, label, difficulty }: DungeonVariant,
  category: DungeonCategory | undefined,
): string | null {
  if (gate) return modeText(gate, category);
  return label ?? (difficulty ? capitalised(difficulty) : null);
}

function variantText(
  { gate, bosses, unconfirmed }: DungeonVariant,
  all: readonly DungeonBoss[],
): string {
  if (gate) return gateLineText(gate);
  // A boss may have an id for each of its levels.
  const count = all.filter(({ ids }) => ids.some(id => bosses.includes(id))).length;
  return joined(
    count > 0 ? countWord(count, "boss", "bosses") : "No boss in the data",
    unconfirmed && "not confirmed",
  );
}

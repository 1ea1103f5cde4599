import type { CatalogClass } from "../catalog/builds";
import { isOneOf, isRecord, listOf, recordOf } from "../untrusted";
import { type HotbarKey, type HotbarSlot, hotbarFrom, isHotbarKey } from "./hotbar";
import { type Macro, macrosFrom } from "./macros";

const DERIVED_SECTIONS = ["hotbar", "priority", "macros"] as const;
export type DerivedSection = (typeof DERIVED_SECTIONS)[number];

const LINE_SECTIONS = ["priority", "press first", "hotbar", "macro"] as const;
export type LineSection = (typeof LINE_SECTIONS)[number];

/** Why the build rules placed what they placed. */
export interface DerivedNotes {
  /** The sections that the rules filled, each with the line under it. */
  readonly sections: Readonly<
    Partial<Record<DerivedSection, { readonly origin: "derived"; readonly foot: string }>>
  >;
  readonly lines: readonly NotesLine[];
  /** What recorded party fights say of single skills. */
  readonly fights: readonly FightLine[];
  /** What no source tells. */
  readonly notInTheData: readonly string[];
  /** Guides disagree on the class's loop, so the rules made no macro. */
  readonly pickLoop: boolean;
  readonly alternative: Alternative | null;
}

export interface NotesLine {
  readonly section: LineSection;
  /** The line's head. */
  readonly what: string;
  readonly value: readonly string[];
  /** How it was reached. */
  readonly words: string;
  /** How sure it is. */
  readonly status: string;
}

export interface FightLine {
  /** The skill's name. */
  readonly line: string;
  /** Of the player who recorded the fights. */
  readonly you: readonly string[];
  readonly others: readonly string[];
  readonly reading: string;
}

/** The bar with the skills for staggered targets on the main stack instead of by hand. */
export interface Alternative {
  readonly moved: readonly number[];
  /** Where they go. */
  readonly key: HotbarKey;
  readonly hotbar: readonly HotbarSlot[];
  readonly macros: readonly Macro[];
  /** Its own lines of the sections "hotbar" and "macro". */
  readonly lines: readonly NotesLine[];
}

/** Given a class, the alternative keeps only what that class can put on the bar. */
export function derivedNotesFrom(sent: unknown, known: CatalogClass | null): DerivedNotes | null {
  if (!isRecord(sent)) return null;
  const kept = recordOf(sent.sections);
  const sections = DERIVED_SECTIONS.flatMap(section => {
    const { origin, foot } = recordOf(kept[section]);
    return origin === "derived" && typeof foot === "string" ? [[section, { origin, foot }]] : [];
  });
  return {
    sections: Object.fromEntries(sections),
    lines: notesLinesFrom(sent.lines),
    fights: listOf(sent.fights)
      .filter(isRecord)
      .map(({ line, you, others, reading }) => ({
        line: textOf(line),
        you: textsOf(you),
        others: textsOf(others),
        reading: textOf(reading),
      })),
    notInTheData: textsOf(sent.notInTheData),
    pickLoop: sent.pickLoop === true,
    alternative: alternativeFrom(sent.alternative, known),
  };
}

function notesLinesFrom(sent: unknown): NotesLine[] {
  return listOf(sent).flatMap(line => {
    const { section, what, value, words, status } = recordOf(line);
    if (!isOneOf(LINE_SECTIONS, section)) return [];
    return [
      {
        section,
        what: textOf(what),
        value: textsOf(value),
        words: textOf(words),
        status: textOf(status),
      },
    ];
  });
}

/** Null when none of the moved skills stands on its bar. */
function alternativeFrom(sent: unknown, known: CatalogClass | null): Alternative | null {
  if (!isRecord(sent)) return null;
  const hotbar = hotbarFrom(sent.hotbar, known);
  const onBar = hotbar.flatMap(({ stack }) => stack.map(({ skillId }) => skillId));
  const moved = listOf(sent.moved).filter(id => isOneOf(onBar, id));
  if (moved.length === 0) return null;
  return {
    moved,
    key: isHotbarKey(sent.key) ? sent.key : "8",
    hotbar,
    macros: macrosFrom(sent.macros, hotbar),
    lines: notesLinesFrom(sent.lines),
  };
}

export function textOf(value: unknown): string {
  return typeof value === "string" ? value : "";
}

function textsOf(value: unknown): string[] {
  return listOf(value).filter(text => typeof text === "string");
}

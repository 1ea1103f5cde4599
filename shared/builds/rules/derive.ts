import type { ClassSkillRecord } from "../../catalog/class-records";
import type { SkillPriority } from "../build";
import type { Alternative, DerivedNotes, FightLine, NotesLine } from "../derived-notes";
import type { HotbarSlot } from "../hotbar";
import type { Macro } from "../macros";
import { type BarLayout, layOutBar, STACK_KEYS } from "./bar";
import type { ClassTableRow } from "./class-table";
import { derivedMacroNote } from "./macro-note";
import { barLines, perCastLines, priorityLines, type TopNumbers } from "./notes";
import type { RuleFacts } from "./stacks";
import { type Standing, skillOrder } from "./standing";

export interface DeriveInput {
  readonly className: string;
  readonly skills: readonly Pick<ClassSkillRecord, "id" | "name" | "category">[];
  /** The skills to take; of equal ones the first stands higher. */
  readonly standing: readonly Standing[];
  readonly loop: ClassTableRow;
  /** What is known of each skill. */
  readonly words: ReadonlyMap<number, RuleFacts>;
  /** By skill id, the damage of a cast in casts of the same player's filler. */
  readonly perCast?: ReadonlyMap<number, number>;
  /** Null for a build that isn't made from top players. */
  readonly top: TopNumbers | null;
  /** Puts the skills for staggered targets on the main stack instead of a key of their own. */
  readonly stagger?: "stack";
  readonly fights?: readonly FightLine[];
  /** Where the damage per cast comes from. */
  readonly fightsWords?: string;
}

/** What the build rules make of a class's skills. */
export interface DeriveResult {
  readonly priority: SkillPriority;
  readonly hotbar: readonly HotbarSlot[];
  /** One, or none. */
  readonly macros: readonly Macro[];
  readonly notes: DerivedNotes;
}

const MACRO_STEP_MS = 10;

const NOT_IN_THE_DATA = [
  "Specialisations: no source the app reads says which ones top players pick.",
  "What top players put on their bars and in their macros: no permitted source publishes it; this hotbar and macro are the rules' work.",
  "Buff uptime: no buff appears as a cast in any recording.",
];

/**
 * The order of a class's skills, a hotbar for them and a macro that presses its stacks. Reads no
 * table itself, so that the maker of the game data can run it too.
 */
export function deriveBuild(input: DeriveInput): DeriveResult {
  const { loop, words, top, perCast = new Map(), stagger } = input;
  const skills = new Map(input.skills.map(skill => [skill.id, skill]));
  const nameOf = (id: number) => skills.get(id)?.name ?? `Skill ${id}`;
  const order = skillOrder(input.standing, skills);
  const priority = {
    active: order.active.map(({ id }) => id),
    stigma: order.slotted.map(({ id }) => id),
    passive: order.passive.map(({ id }) => id),
  };
  const staggerOnStack = stagger === "stack";
  const bar = layOutBar({ ...priority, loop, words, perCast, staggerOnStack });
  const macro = loop.macro && bar.stacks.length > 0 ? macroFor(bar, nameOf) : null;
  const notesInput = {
    className: input.className,
    loop,
    top,
    perCast,
    fightsWords: input.fightsWords ?? "From recorded party fights",
    staggerOnStack,
    nameOf,
  };
  const derived = (foot: string) => ({ origin: "derived", foot }) as const;
  return {
    priority,
    hotbar: bar.hotbar,
    macros: macro ? [macro] : [],
    notes: {
      sections: {
        priority: derived(
          top ? "From where top players' skills stand" : "From the levels this build sets",
        ),
        hotbar: derived("By the hotbar rules"),
        ...(macro && { macros: derived("The automatic stacks, 10 ms a step") }),
      },
      lines: [
        ...priorityLines(order, notesInput),
        ...perCastLines(notesInput),
        ...barLines(bar, macro, notesInput),
      ],
      fights: input.fights ?? [],
      notInTheData: NOT_IN_THE_DATA,
      pickLoop: !loop.macro,
      alternative: staggerOnStack ? null : alternativeTo(bar, input),
    },
  };
}

function macroFor(bar: BarLayout, nameOf: (skillId: number) => string): Macro {
  const basic = bar.basic === null ? "your basic attack" : nameOf(bar.basic);
  return {
    name: `Hold with ${basic}`,
    delayMs: MACRO_STEP_MS,
    steps: bar.stacks.map(({ key }) => ({ key, delayMs: MACRO_STEP_MS })),
    note: derivedMacroNote(basic, bar.byHand, bar.buffs.length > 0, nameOf),
    preset: 1,
    origin: "derived",
  };
}

function alternativeTo(bar: BarLayout, input: DeriveInput): Alternative | null {
  if (bar.staggerOnly.length === 0) return null;
  const { hotbar, macros, notes } = deriveBuild({ ...input, stagger: "stack" });
  const isOfBar = ({ section }: NotesLine) => section === "hotbar" || section === "macro";
  return {
    moved: bar.staggerOnly,
    key: STACK_KEYS[0],
    hotbar,
    macros,
    lines: notes.lines.filter(isOfBar),
  };
}

import { numberText } from "../../words/numbers";
import type { NotesLine } from "../derived-notes";
import type { StackEntry } from "../hotbar";
import type { Macro } from "../macros";
import { type BarLayout, BUFF_KEY, type HandReason, SPARE_KEYS, STACK_KEYS } from "./bar";
import type { ClassTableRow } from "./class-table";
import type { SkillOrder, Standing } from "./standing";
import { oneDecimal } from "./words";

/** What the numbers of top players rest on. */
export interface TopNumbers {
  readonly players: number;
  /** The day of the game's version that they played. */
  readonly madeOn: string;
  readonly lowSample: boolean;
}

interface NotesInput {
  readonly className: string;
  readonly loop: ClassTableRow;
  readonly top: TopNumbers | null;
  readonly perCast: ReadonlyMap<number, number>;
  readonly fightsWords: string;
  /** Whether the skills for staggered targets were to go on the main stack. */
  readonly staggerOnStack: boolean;
  readonly nameOf: (skillId: number) => string;
}

const REASON_WORDS: Readonly<Record<HandReason, string>> = {
  charge: "one of the Global client's four charge skills: hold it",
  movement: "moves you or the target",
  placed: "placed",
  summon: "called once",
  heal: "a heal for others",
  toggle: "kept up by hand",
  utility: "when you need it",
  stagger: "staggered target",
};

/** From this drop of the level on, the next skill stands in a tier of its own. */
const TIER_GAP = 0.5;
const STACK_WORDS: Readonly<Record<string, string>> = { 8: "main", 7: "second", 6: "third" };

/** Why the skills stand in this order. */
export function priorityLines(order: SkillOrder, input: NotesInput): NotesLine[] {
  const { className, top, nameOf } = input;
  const players = top && numberText(top.players);
  const words = top
    ? `Where top ${className}s' skills stand: the average TOTAL level (skill points, Daevanion nodes and gear together) of ${players} top characters, numbers of ${top.madeOn}${top.lowSample ? " (Low sample)" : ""}`
    : "The levels this build sets, highest first";
  const tiers = (kind: string, standing: readonly Standing[]): NotesLine => ({
    section: "priority",
    what: `${kind}, where top players stand, in tiers`,
    value: tiersOf(standing).map(
      ({ id, level, tier }) => `${tier}. ${nameOf(id)} (${oneDecimal(level)})`,
    ),
    words,
    status: "Not a raising order: NC gives each skill's total level only",
  });
  const { length } = order.slotted;
  const stigma: NotesLine = {
    section: "priority",
    what: `Stigma, by share; ${length === 4 ? "four" : length} slotted`,
    value: order.stigma.map(standing => {
      const share = standing.rate === null ? "" : ` ${oneDecimal(standing.rate)} %`;
      const slot = order.slotted.indexOf(standing) + 1;
      return nameOf(standing.id) + share + (slot > 0 ? ` (slot ${slot})` : "");
    }),
    words: top
      ? `The share of ${players} top ${className}s whose character page marks the stigma equipped`
      : "The stigmas this build takes, by level",
    status: "The share reads NC's equip flag, not a slot; four slots on Global's level table",
  };
  return [tiers("Active", order.active), stigma, tiers("Passive", order.passive)];
}

/** Nothing when no fight was recorded. */
export function perCastLines({ loop, perCast, fightsWords, nameOf }: NotesInput): NotesLine[] {
  if (perCast.size === 0) return [];
  const hardestFirst = [...perCast].sort(([a, hitA], [b, hitB]) => hitB - hitA || a - b);
  return [
    {
      section: "press first",
      what: `Damage per cast against ${loop.filler === null ? "filler" : nameOf(loop.filler)}`,
      value: hardestFirst.map(
        ([id, hit]) => `${nameOf(id)} ${numberText(Math.round(hit * 100) / 100)} ×`,
      ),
      words: fightsWords,
      status:
        "Computed on the recordings through the meter; the same player's filler cancels the gear out",
    },
  ];
}

/** Why each key has its skills, and what the macro does with them. */
export function barLines(bar: BarLayout, macro: Macro | null, input: NotesInput): NotesLine[] {
  const { className, loop, nameOf } = input;
  const stackWords = (stack: readonly StackEntry[]) =>
    stack
      .map(({ skillId, condition }) => nameOf(skillId) + (condition ? ` (${condition})` : ""))
      .join(" > ");
  const lines: NotesLine[] = [];
  const tell = (what: string, value: readonly string[], words: string, status: string) =>
    lines.push({ section: "hotbar", what, value, words, status });

  if (bar.basic !== null) {
    tell(
      "LMB",
      [`${nameOf(bar.basic)}, held`],
      "Your basic attack: hold it; its follow-ups fire from the same key",
      "The guides agree on the basic attack of all eight classes",
    );
  }
  for (const { key, stack } of bar.stacks) {
    tell(
      `Key ${key} (${STACK_WORDS[key]} stack)`,
      [stackWords(stack)],
      "By the stacking rules: conditions at the bottom, a skill under the one that makes it usable, the harder hits next, the filler on top",
      "The rules' work (H3 to H6); a press tries the bottom row first (the community's reading)",
    );
  }
  if (input.staggerOnStack && bar.staggerOnly.length > 0) {
    tell(
      "The stagger-only skill, on the stack",
      bar.staggerOnly.map(
        id => `${nameOf(id)} (staggered target): the bottom of key ${STACK_KEYS[0]}`,
      ),
      "The alternative: at the bottom of the filler's stack, so each press of the key tries it first and it fires only on a staggered target; the rest of the bar as the rules place it, room allowing",
      "Unsettled (decision 4): by hand is the default until a recording with staggers settles it",
    );
  }
  if (bar.buffs.length > 0) {
    tell(
      `Key ${BUFF_KEY} (buffs)`,
      [stackWords(bar.buffs)],
      `The buffs, in the order most top ${className}s slot them; press them at a burst's start`,
      "Buff uptime is not in the data",
    );
  }
  if (bar.byHand.length > 0) {
    const spare = bar.byHand.some(({ key }) => (SPARE_KEYS as readonly string[]).includes(key));
    tell(
      "By hand",
      bar.byHand.map(({ key, id, why }) => `${key} ${nameOf(id)} (${REASON_WORDS[why]})`),
      "Charged, moving, placed and stagger-only skills, toggles and heals stay on your own keys",
      `H7; ${
        input.staggerOnStack
          ? "the stagger-only skill on the stack: decision 4's alternative"
          : "stagger-only by hand by default (decision 4)"
      }${spare ? "; past Q, E and 1 to 4, the empty keys of 5 to 7" : ""}`,
    );
  }
  tell(
    "RMB",
    [macro ? "the macro key (held)" : "free"],
    "The right mouse button is the game's skill quick slot 2; a mouse button as the macro key does nothing in VAEL 1 control mode",
    "The VAEL 1 fact verified for Korea and Taiwan, inferred for Global",
  );
  tell(
    "Defiance",
    [`${nameOf(loop.space)}: Space`],
    "Used with Space, not from the bar",
    "NC Taiwan's key settings",
  );
  if (bar.leftOff.length > 0) {
    tell(
      "Left off the bar",
      bar.leftOff.map(nameOf),
      "No room left on the keys the rules use",
      "H6, H7",
    );
  }
  if (macro) {
    lines.push({
      section: "macro",
      what: "Steps",
      value: [
        ...bar.stacks.map(
          ({ key, stack }, place) => `${place + 1} · key ${key} · Fires: ${stackWords(stack)}`,
        ),
        `delay ${macro.delayMs} ms each`,
      ],
      words: `Hold it with ${bar.basic === null ? "your basic attack" : nameOf(bar.basic)}`,
      status: "A step is a quick slot since Korea's 2026-05-27 change, very likely live on Global",
    });
  }
  return lines;
}

function tiersOf(standing: readonly Standing[]) {
  let tier = 1;
  return standing.map((skill, place) => {
    const before = standing[place - 1];
    if (before && before.level - skill.level >= TIER_GAP) tier++;
    return { ...skill, tier };
  });
}

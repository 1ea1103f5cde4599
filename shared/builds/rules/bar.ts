import {
  HOTBAR_KEYS,
  type HotbarKey,
  type HotbarSlot,
  STACK_MAX,
  type StackEntry,
} from "../hotbar";
import type { ByHandReason } from "./class-table";
import { type SkillRules, stackUp } from "./stacks";

/** The main stack, the second and the third. */
export const STACK_KEYS = ["8", "7", "6"] as const;
export const BUFF_KEY = "5";
const HAND_KEYS = ["Q", "E", "1", "2", "3", "4"] as const;
/** For what is pressed by hand when those are full and nothing else needs them. */
export const SPARE_KEYS = ["5", "6", "7"] as const;

export const REASON_ORDER = [
  "charge",
  "movement",
  "placed",
  "summon",
  "heal",
  "toggle",
  "utility",
  "stagger",
] as const satisfies readonly (ByHandReason | string)[];
export type HandReason = (typeof REASON_ORDER)[number];

/** A skill that is pressed by hand, with its key. */
export interface HandPlace {
  readonly id: number;
  readonly why: HandReason;
  readonly key: HotbarKey;
}

interface BarInput extends SkillRules {
  /** The skills to place, the most important first: active ones, then stigmas. */
  readonly active: readonly number[];
  readonly stigma: readonly number[];
  /** Whether the skills for staggered targets go on the main stack. */
  readonly staggerOnStack: boolean;
}

export interface BarLayout {
  readonly hotbar: readonly HotbarSlot[];
  /** The basic attack, when it is on the bar. */
  readonly basic: number | null;
  /** The stacks that the macro can press, the main one first. */
  readonly stacks: readonly HotbarSlot[];
  readonly buffs: readonly StackEntry[];
  readonly byHand: readonly HandPlace[];
  /** What only staggered targets let in: at the bottom of the main stack, or by hand. */
  readonly staggerOnly: readonly number[];
  readonly leftOff: readonly number[];
}

/** Puts each skill on the key that suits how it is used. */
export function layOutBar(input: BarInput): BarLayout {
  const { loop, words } = input;
  const ids = [...input.active, ...input.stigma].filter(id => id !== loop.space);
  const basic = ids.find(id => id === loop.basic) ?? null;
  const filler = ids.find(id => id === loop.filler && id !== basic) ?? null;
  const others = ids.filter(id => id !== basic && id !== filler);

  const hand = others
    .flatMap(id => handReason(id, input) ?? [])
    .sort((a, b) => REASON_ORDER.indexOf(a.why) - REASON_ORDER.indexOf(b.why));
  const staggerOnly = hand.filter(({ why }) => why === "stagger").map(({ id }) => id);
  const onStack = input.staggerOnStack ? staggerOnly : [];
  const byHand = hand.filter(({ id }) => !onStack.includes(id));

  const free = others.filter(id => !hand.some(placed => placed.id === id));
  const isBuff = (id: number) => loop.buffs.includes(id) || words.get(id)?.kind === "buff";
  const isStigma = (id: number) => input.stigma.includes(id);
  const buffs = free.filter(isBuff).sort((a, b) => Number(isStigma(b)) - Number(isStigma(a)));
  const { main, second, third, leftOff } = stackUp(
    free.filter(id => !isBuff(id)),
    onStack,
    filler,
    input,
  );

  const slots = new Map<HotbarKey, readonly StackEntry[]>();
  const put = (key: HotbarKey, skills: readonly number[], hasConditions: boolean) => {
    if (skills.length === 0) return;
    const conditionOf = (id: number) => (hasConditions && words.get(id)?.conditions[0]) || null;
    slots.set(
      key,
      skills.map(id => ({ skillId: id, condition: conditionOf(id) })),
    );
  };
  put("LMB", basic === null ? [] : [basic], false);
  put(STACK_KEYS[0], main, true);
  put(STACK_KEYS[1], second, true);
  put(STACK_KEYS[2], third, true);
  const stackKeys = STACK_KEYS.filter(key => slots.has(key));
  put(BUFF_KEY, buffs.slice(0, STACK_MAX), false);
  const handKeys = [...HAND_KEYS, ...SPARE_KEYS.filter(key => !slots.has(key))];
  const handPlaces = handKeys.flatMap((key, place) => {
    const placed = byHand[place];
    return placed ? [{ ...placed, key }] : [];
  });
  for (const { key, id } of handPlaces) put(key, [id], true);

  const slotOf = (key: HotbarKey): HotbarSlot => ({ key, stack: slots.get(key) ?? [] });
  return {
    hotbar: HOTBAR_KEYS.map(slotOf),
    basic,
    stacks: stackKeys.map(slotOf),
    buffs: buffs.length > 0 ? slotOf(BUFF_KEY).stack : [],
    byHand: handPlaces,
    staggerOnly,
    leftOff: [
      ...leftOff,
      ...buffs.slice(STACK_MAX),
      ...byHand.slice(handKeys.length).map(({ id }) => id),
    ],
  };
}

/** Why a skill is pressed by hand; null for one that a stack or the buffs' key takes. */
function handReason(
  id: number,
  { loop, words }: BarInput,
): { readonly id: number; readonly why: HandReason } | null {
  const facts = words.get(id);
  const kept = loop.byHand.find(entry => entry.id === id);
  if (facts?.charge) return { id, why: "charge" };
  if (kept) return { id, why: kept.why };
  if (loop.toggles.includes(id)) return { id, why: "toggle" };
  if (facts?.kind === "heal" || facts?.kind === "utility") return { id, why: facts.kind };
  return facts?.conditions.includes("staggered target") ? { id, why: "stagger" } : null;
}

import { joinWords } from "../../words/join-words";
import type { HotbarKey } from "../hotbar";
import { LIMITS } from "../limits";
import { BUFF_KEY, type HandPlace, type HandReason, REASON_ORDER } from "./bar";

const REASON_NOUNS: Readonly<Record<HandReason, string>> = {
  charge: "charge skills",
  movement: "movement skills",
  placed: "traps",
  summon: "summons",
  heal: "heals",
  toggle: "toggles",
  utility: "utility skills",
  stagger: "stagger-only skills",
};
const COUNT_WORDS = "no one two three four five six seven eight nine".split(" ");
const KEY_ORDER: readonly HotbarKey[] = [
  ..."QE".split(""),
  ..."12345678".split(""),
  "LMB",
  "RMB",
] as HotbarKey[];

/** What stays by hand beside the macro; `isMany` decides between "stay" and "stays". */
interface Item {
  readonly words: string;
  readonly isMany: boolean;
}

/**
 * How to use the derived macro, in the most telling wording that fits into a macro's note.
 *
 * @param basic What to hold it with.
 */
export function derivedMacroNote(
  basic: string,
  byHand: readonly HandPlace[],
  hasBuffs: boolean,
  nameOf: (skillId: number) => string,
): string {
  const base = `Bind it to the right mouse button (skill quick slot 2) and hold it with ${basic}. A mouse key does nothing in VAEL 1 control mode.`;
  const traps = byHand.filter(({ why }) => why === "placed").length;
  const tail: Item[] = [];
  if (hasBuffs) tail.push({ words: "the buffs", isMany: true });
  if (traps > 0) tail.push({ words: traps === 1 ? "the trap" : "the traps", isMany: traps > 1 });

  const named = byHand.filter(({ why }) => why !== "stagger" && why !== "placed");
  const byName = (placed: readonly HandPlace[]): Item[] =>
    placed.map(({ id }) => ({ words: nameOf(id), isMany: false }));
  const byReason = REASON_ORDER.flatMap(why => {
    const same = named.filter(placed => placed.why === why);
    if (same.length < 2) return byName(same);
    const count = COUNT_WORDS[same.length] ?? same.length;
    return [{ words: `the ${count} ${REASON_NOUNS[why]}`, isMany: true }];
  });

  const wordings = [
    base + staysByHand([...byName(named), ...tail]),
    base + staysByHand([...byReason, ...tail]),
    base + keysByHand(byHand, hasBuffs),
    base,
  ];
  const fitting = wordings.find(words => words.length <= LIMITS.macroNote);
  return fitting ?? base.slice(0, LIMITS.macroNote);
}

function staysByHand(items: readonly Item[]): string {
  if (items.length === 0) return "";
  const words = joinWords(items.map(item => item.words));
  const verb = items.length > 1 || items[0]?.isMany ? "stay" : "stays";
  return ` ${words.charAt(0).toUpperCase()}${words.slice(1)} ${verb} by hand.`;
}

function keysByHand(byHand: readonly HandPlace[], hasBuffs: boolean): string {
  const keys = keyRunWords(byHand.map(({ key }) => key));
  if (keys.length === 0) return "";
  const words = joinWords(hasBuffs ? [...keys, `the buffs on ${BUFF_KEY}`] : keys);
  return ` The skills on ${words} stay by hand.`;
}

/** Keys in the order of the hand, as "Q", "E" and "1 to 3". */
export function keyRunWords(keys: readonly HotbarKey[]): string[] {
  const runs: HotbarKey[][] = [];
  for (const key of KEY_ORDER.filter(key => keys.includes(key))) {
    const run = runs.at(-1);
    if (run && Number(key) === Number(run.at(-1)) + 1) run.push(key);
    else runs.push([key]);
  }
  return runs.flatMap(run => (run.length < 3 ? run : [`${run[0]} to ${run.at(-1)}`]));
}

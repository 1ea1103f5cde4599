import { numberText } from "../../words/numbers";
import { joined } from "../words/words";
import type { DropSource } from "./drops";

const SMALL_RATE = new Intl.NumberFormat("en-US", {
  minimumSignificantDigits: 2,
  maximumSignificantDigits: 2,
});

/** "12.3 %", "1.25 %", "0.012 %" */
export function rateText(percent: number): string {
  if (percent < 1) return `${SMALL_RATE.format(percent)} %`;
  if (percent < 10) return `${percent.toFixed(2)} %`;
  // Nearly always is not always.
  const rounded = percent < 100 ? Math.min(percent, 99.9) : percent;
  return `${rounded.toFixed(1)} %`;
}

/** "Exploration and Conquest" is two of them. What holds for every difficulty names none. */
export function difficultiesOf({ difficulty }: Pick<DropSource, "difficulty">): readonly string[] {
  return difficulty?.split(" and ") ?? [];
}

/** What stands beside a monster's or an item's name where there is little room; null without a known chance. */
export function dropTagText({ reward, rate }: Pick<DropSource, "reward" | "rate">): string | null {
  if (reward !== null) return reward.replace(/,.*/s, "").trim();
  if (rate === null) return null;
  return rate >= 100 ? "every kill" : rateText(rate);
}

/** The same in full, on the card. */
export function dropCardLine({ reward, difficulty, rate }: DropSource): string {
  if (reward !== null) return joined(reward, difficulty);
  if (rate === null) return "No published rate";
  if (rate >= 100) return "Every kill";
  return joined(`${rateText(rate)} per kill`, rate > 0 && oddsText(rate));
}

/** Two kills of three are neither one in two nor nearly every one: there the percentage says enough. */
function oddsText(percent: number): string | false {
  if (percent >= 95) return "nearly every kill";
  const kills = Math.round(100 / percent);
  return kills > 1 && `about 1 in ${numberText(kills)} kills`;
}

/*
 * Derives a character's stats from its combat power, with 400,000 as the measure for a power of 1.
 * The main stats also depend on the class and on a draw of their own; the others follow from power
 * alone, save HP, which repeats the person's own figure so that the two agree.
 */
import type { ClassKey } from "../../../../shared/catalog/classes";
import { chanceOf } from "../chance";
import type { Person } from "./people";

interface Stat {
  readonly type: string;
  readonly name: string;
  readonly value: number;
  /** What the points give. */
  readonly gives: readonly string[];
}

/** The stats that a class grows by, strongest first. */
const LEADING: Readonly<Record<ClassKey, readonly string[]>> = {
  gladiator: ["STR", "CON", "DEX"],
  templar: ["CON", "STR", "DEX"],
  assassin: ["AGI", "DEX", "STR"],
  ranger: ["DEX", "AGI", "STR"],
  sorcerer: ["INT", "WIS", "AGI"],
  elementalist: ["INT", "WIS", "CON"],
  cleric: ["WIS", "INT", "CON"],
  chanter: ["WIS", "CON", "STR"],
};

const MAIN_STATS = [
  ["STR", "Strength", "Attack Bonus", 0.4],
  ["DEX", "Dexterity", "Accuracy", 0.9],
  ["AGI", "Agility", "Evasion", 0.8],
  ["WIS", "Wisdom", "MP", 6],
  ["INT", "Intelligence", "Critical Hit", 0.5],
  ["CON", "Constitution", "HP", 24],
] as const;

export function statsOf(person: Person): Stat[] {
  const power = person.combatPower / 400_000;
  const chance = chanceOf(`stats ${person.id}`);
  const main = MAIN_STATS.map(([type, name, given, worth]) => {
    // Minus one for a stat that the class doesn't lead with; those get the flat 420 below.
    const place = LEADING[person.playable.key].indexOf(type);
    // At a power of 1 a gladiator's STR has 1,500 × 0.9 to 1.1, so a value of 1,360 to 1,660 and
    // an Attack Bonus of +544 to +664. Its third stat starts from 900.
    const strength = (place < 0 ? 420 : 1_500 - place * 300) * (0.9 + 0.2 * chance());
    const value = Math.round(10 + power * strength);
    // At no power the value is still 10, but the stat gives nothing.
    const gives = power > 0 ? [`${given} +${Math.round(value * worth)}`] : [];
    return { type, name, value, gives };
  });
  const more = [
    stat("Attack", 14_000 * power),
    stat("Critical Hit", 1_900 * power, value => `Critical chance +${(value / 50).toFixed(1)}%`),
    stat("Accuracy", 2_450 * power),
    stat(
      "Defense",
      9_800 * power,
      value => `Damage taken −${Math.min(60, value / 320).toFixed(1)}%`,
    ),
    stat("HP", person.maxHp),
    stat("MP", 38_000 * power),
    stat("Damage Boost", 210 * power, value => `All damage +${(value / 10).toFixed(1)}%`),
    stat("Combat Speed", 118 * power, value => `Cast times −${(value / 10).toFixed(1)}%`),
    stat("Status Effect Chance", 640 * power),
  ];
  return [...main, ...more];
}

/**
 * The type is the name without its spaces, such as "CriticalHit". A value that rounds to 0 gives
 * nothing.
 */
function stat(name: string, worth: number, given?: (value: number) => string): Stat {
  const value = Math.round(worth);
  return {
    type: name.replaceAll(" ", ""),
    name,
    value,
    gives: given && value > 0 ? [given(value)] : [],
  };
}

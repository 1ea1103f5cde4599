import type { Meter, MeterOptions } from "../../shared/meter/engine/meter";
import type { MeterEvent } from "../../shared/meter/events";
import { npcName } from "../../shared/meter/npcs";
import { Reading } from "../../shared/meter/reading";
import type { FightView } from "../../shared/meter/types";

/** What a story comes to, counted while it is told and never by the meter. */
export interface StorySums {
  /** The latest fights, as many as the meter remembers, in the order they were fought. */
  fights: FightSums[];
  /** Everybody's sums over all fights, by name. */
  session: Record<string, PlayerSums>;
}

export interface FightSums {
  /** The NPC template of the enemy that took the most. */
  template: number;
  boss: boolean;
  seconds: number;
  /** By name. */
  players: Record<string, PlayerSums>;
}

export interface PlayerSums {
  damage: number;
  hits: number;
  crits: number;
  taken: number;
  healing: number;
  deaths: number;
  /** Damage by skill id, his summons' skills among them. */
  skills: Record<number, number>;
}

export function emptySums(): PlayerSums {
  return { damage: 0, hits: 0, crits: 0, taken: 0, healing: 0, deaths: 0, skills: {} };
}

export function storySums(fights: readonly FightSums[]): StorySums {
  const session: Record<string, PlayerSums> = {};
  for (const [name, sums] of fights.flatMap(fight => Object.entries(fight.players))) {
    session[name] ??= emptySums();
    add(session[name], sums);
  }
  return { fights: fights.slice(-HISTORY), session };
}

/** A reading with the program's own rules. */
export function storyReading(
  onEvent?: (event: MeterEvent) => void,
  options: Partial<MeterOptions> = {},
): Reading {
  return new Reading({ now: () => 0, bossHp: 10_000_000, names: npcName, ...options }, onEvent);
}

/** What the meter shows, in the form of the story's sums. */
export function shownSums({ meter }: { meter: Pick<Meter, "snapshot"> }): StorySums {
  const { history, session } = meter.snapshot();
  return { fights: history.map(fightSums).reverse(), session: fightSums(session).players };
}

const HISTORY = 50;

function add(into: PlayerSums, sums: PlayerSums): void {
  for (const key of ["damage", "hits", "crits", "taken", "healing", "deaths"] as const) {
    into[key] += sums[key];
  }
  for (const [skill, damage] of Object.entries(sums.skills)) {
    into.skills[Number(skill)] = (into.skills[Number(skill)] ?? 0) + damage;
  }
}

function fightSums(view: FightView): FightSums {
  const players = view.players.map(row => {
    const { damage, hits, crit: crits, taken, healing, deaths } = row;
    const sums = { ...emptySums(), damage, hits, crits, taken, healing, deaths };
    // A player's row and his summon's row may share a skill.
    for (const { skill, damage } of row.skills) {
      sums.skills[skill] = (sums.skills[skill] ?? 0) + damage;
    }
    return [row.name, sums];
  });
  return {
    template: view.target?.template ?? 0,
    boss: view.boss,
    seconds: view.seconds,
    players: Object.fromEntries(players),
  };
}

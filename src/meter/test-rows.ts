import { emptySkillRow } from "../../shared/meter/skill-rows";
import {
  EMPTY_FIGHT,
  type FightView,
  type PlayerRow,
  type SkillRow,
} from "../../shared/meter/types";

/** Records for tests: whatever a test doesn't name is none or nothing. */
export function playerRow(known: Partial<PlayerRow> = {}): PlayerRow {
  return {
    entity: 1,
    name: null,
    classId: null,
    level: null,
    itemLevel: null,
    combatPower: null,
    server: null,
    party: false,
    you: false,
    damage: 0,
    onTarget: 0,
    hits: 0,
    crit: 0,
    share: 0,
    fightDps: 0,
    fightHps: 0,
    nowDps: 0,
    taken: 0,
    healing: 0,
    deaths: 0,
    dead: false,
    lastSeen: 0,
    outOfRange: false,
    skills: [],
    summons: 0,
    casts: [],
    rotation: null,
    ...known,
  };
}

export function skillRow(skill: number, known: Partial<SkillRow> = {}): SkillRow {
  return { ...emptySkillRow(skill), ...known };
}

export function pastFight(id: number, known: Partial<FightView> = {}): FightView {
  return { ...EMPTY_FIGHT, id, end: 60, endedAt: 1, ...known };
}

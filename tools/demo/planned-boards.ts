import { boardsOfClass } from "../../shared/catalog/all-boards";
import { CLASS_LIST } from "../../shared/catalog/class-records";
import { className } from "../../shared/catalog/classes";
import { planFill } from "../../shared/daevanion/fill/plan";
import type { FillRequest } from "../../shared/daevanion/fill/request";
import type { FillGoal } from "../../shared/daevanion/goal";
import type { DaevanionSettings } from "../../shared/daevanion/settings";
import { YSOLDE } from "../recording/players";

const FRESH = {
  id: 0,
  // biome-ignore lint/suspicious/noThenProperty: a word, never called
  then: "dps",
  skills: [],
  shares: null,
  open: {},
  mode: "scratch",
} as const;

/** Two sets for the main character's class, with points left for a plan. */
export function plannedBoards(now: number): Partial<DaevanionSettings> {
  const [owner] = CLASS_LIST.filter(({ name }) => name === className(YSOLDE.classId));
  if (!owner) return {};
  const madeAt = new Date(now).toISOString();
  const setOf = (id: string, name: string, goal: FillGoal, budgets: FillRequest["budgets"]) => {
    const boards = boardsOfClass(owner);
    const plan = planFill({ ...FRESH, goal, boards, budgets });
    const planned = plan.ok ? plan.pools.flatMap(pool => pool.boards) : [];
    const open = Object.fromEntries(planned.map(({ boardId, open }) => [boardId, open]));
    return { id, name, boards: open, createdAt: madeAt, updatedAt: madeAt };
  };
  const picks = (...names: string[]): FillGoal => ({
    kind: "pick",
    stats: names.map(name => ({ name, unit: "", weight: 2 })),
    skills: [],
  });
  const raid = picks("Critical Hit", "Attack Bonus", "PvE Attack");
  const siege = picks("HP", "Defense Bonus", "PvP Attack", "PvP Defense");
  return {
    classKey: owner.key,
    classes: {
      [owner.key]: {
        sets: [
          setOf("set-raidnights", "Raid nights", raid, { points: 193, ariel: 70, azphel: 0 }),
          setOf("set-siegedays", "Siege", siege, { points: 240, ariel: 0, azphel: 96 }),
        ],
        active: "set-raidnights",
      },
    },
    bars: { points: 240, ariel: 98, azphel: 21 },
    goal: { kind: "dps" },
  };
}

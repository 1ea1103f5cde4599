import { expect, test } from "vitest";
import { dropsByMonster } from "../drops/monster-drops";
import { filterNpcs, NPC_FILTER_DEFAULTS, type NpcFilters } from "./npc-filters";
import { npcKindLine, npcPlace } from "./npc-words";
import type { NpcRecord } from "./npcs";

const VERTERON = { zone: "verteron", row: "fieldBoss:2100003" } as const;
const ALTGARD = { zone: "altgard", row: "pets:altgard:2100003" } as const;

const NPCS: readonly NpcRecord[] = [
  { id: 2100001, name: "Brax", pet: 1001 },
  {
    ...{ id: 2100003, name: "Hrudgan", boss: true, level: 29, dungeon: 600001, map: [ALTGARD] },
    field: { zone: "verteron", title: "Verteron Unique" },
  },
  { id: 2300210, name: "Agent 210", boss: true, category: "Dungeon", tier: "Hard", level: 45 },
  { id: 2900000, name: "Punching Bag", dummy: true, level: 45 },
];
const DROPS = dropsByMonster({
  ...{ v: 1, build: "", pulled: "" },
  monsters: [[null, "BRAX", null, null, 0]],
  items: { 1: [0, 5] },
});

test.each<[Partial<NpcFilters>, ids: readonly number[]]>([
  [{}, [2300210, 2100001, 2100003]],
  [{ sort: "level" }, [2300210, 2100003, 2100001]],
  [{ sort: "id", dummies: true }, [2100001, 2100003, 2300210, 2900000]],
  [{ query: "210" }, [2100001, 2100003]],
  [{ query: "210 dungeon" }, [2300210]],
  [{ query: "unique" }, [2100003]],
  [{ category: "Field" }, [2100003]],
  [{ category: "Dungeon", marks: ["boss"] }, [2300210]],
  [{ marks: ["boss", "map"] }, [2100003]],
  [{ marks: ["drops"] }, [2100001]],
])("%j finds its NPCs in order", (part, ids) => {
  const found = filterNpcs(NPCS, { ...NPC_FILTER_DEFAULTS, ...part }, DROPS);
  expect(found.map(({ id }) => id)).toEqual(ids);
});

test.each<[Partial<NpcRecord>, kind: string, place: string | null]>([
  [{}, "Monster", null],
  [NPCS[1] as NpcRecord, "Field boss\u00a0· Verteron Unique", "Verteron"],
  [{ dungeon: 600001, map: [ALTGARD] }, "Monster", "Draupnir Cave"],
  [{ dungeon: 1, dummy: true, boss: true }, "Stand-in\u00a0· Boss", "Dungeon 1"],
  [{ map: [ALTGARD, VERTERON, ALTGARD] }, "Monster", "Altgard\u00a0· Verteron"],
])("%j says what it is and where", (part, kind, place) => {
  const npc = { id: 1, name: "Somebody", ...part };
  const dungeonName = (variant: number) => (variant === 600001 ? "Draupnir Cave" : null);
  expect([npcKindLine(npc), npcPlace(npc, dungeonName)]).toEqual([kind, place]);
});

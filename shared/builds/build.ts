import type { BuildsCatalog, CatalogClass, CatalogSkill } from "../catalog/builds";
import { openSetOf } from "../daevanion/open-set";
import { timedId } from "../timed-id";
import {
  clamped,
  firstOfEachId,
  isId,
  isoOr,
  isRecord,
  listOf,
  oneLine,
  recordOf,
} from "../untrusted";
import { type HotbarSlot, hotbarFrom } from "./hotbar";
import { LIMITS } from "./limits";
import { longText, type Macro, macrosFrom, unfinishedMacrosFrom } from "./macros";

/** What any build says: one of the user's own, a shipped one, or one in a share code. */
export interface BuildFields {
  readonly classKey: string;
  readonly name: string;
  readonly note: string;
  readonly skills: readonly BuildSkill[];
  /** One slot for each hotbar key, in their order. */
  readonly hotbar: readonly HotbarSlot[];
  readonly priority: SkillPriority;
  readonly macros: readonly Macro[];
  readonly boards: readonly BuildBoard[];
  readonly items: readonly BuildItem[];
}

export interface OwnBuild extends BuildFields {
  readonly id: string;
  readonly createdAt: string;
  readonly updatedAt: string;
  readonly from: "code" | "made";
}

/** A build that is being written. A new one has the id that it will get, and an empty `updatedAt`. */
export type UnfinishedBuild = BuildFields & Pick<OwnBuild, "id" | "updatedAt">;

export interface BuildSkill {
  readonly id: number;
  readonly level: number;
  /** How many specialisations are picked. */
  readonly specs: number;
}

/** Skill ids, the most important first. */
export interface SkillPriority {
  readonly active: readonly number[];
  readonly stigma: readonly number[];
  readonly passive: readonly number[];
}

export interface BuildBoard {
  readonly boardId: number;
  /** The open nodes, by rising id, without the start. */
  readonly nodeIds: readonly number[];
}

export interface BuildItem {
  readonly itemId: number;
  readonly enchant: number;
}

const OWN_ID = /^own-[a-z0-9]{6,24}$/;
const MAX_ITEM_ID = 9_999_999_999;

export function ownBuildFrom(
  sent: unknown,
  catalog: BuildsCatalog,
  now = new Date().toISOString(),
): OwnBuild | null {
  const fields = buildFieldsFrom(sent, catalog);
  if (!fields || !isRecord<OwnBuild>(sent)) return null;
  if (typeof sent.id !== "string" || !OWN_ID.test(sent.id)) return null;
  const createdAt = isoOr(sent.createdAt, now);
  return {
    id: sent.id,
    ...fields,
    createdAt,
    updatedAt: isoOr(sent.updatedAt, createdAt),
    from: sent.from === "code" ? "code" : "made",
  };
}

/** Null when the class is unknown or the build has no name. */
export function buildFieldsFrom(sent: unknown, catalog: BuildsCatalog): BuildFields | null {
  if (!isRecord<BuildFields>(sent)) return null;
  const known = catalog.classes.get(sent.classKey as string);
  const name = oneLine(sent.name, LIMITS.name);
  if (!known || !name) return null;
  const hotbar = hotbarFrom(sent.hotbar, known);
  return {
    classKey: known.key,
    name,
    note: longText(sent.note, LIMITS.note),
    skills: skillsFrom(sent.skills, known),
    hotbar,
    priority: priorityFrom(sent.priority, known),
    macros: macrosFrom(sent.macros, hotbar),
    boards: boardsFrom(sent.boards, known),
    items: itemsFrom(sent.items, catalog),
  };
}

/** What is still being written: it may lack its name, and its macros their steps or the keys to them. */
export function unfinishedBuildFrom(sent: unknown, catalog: BuildsCatalog): UnfinishedBuild | null {
  const { id, updatedAt, name, note, macros } = recordOf<UnfinishedBuild>(sent);
  const fields = buildFieldsFrom({ ...recordOf(sent), name: "Unnamed" }, catalog);
  return (
    fields && {
      id: typeof id === "string" ? id : newOwnBuildId(),
      updatedAt: isoOr(updatedAt, ""),
      ...fields,
      name: typeof name === "string" ? name.slice(0, LIMITS.name) : "",
      note: typeof note === "string" ? note.slice(0, LIMITS.note) : "",
      macros: unfinishedMacrosFrom(macros).slice(0, LIMITS.macros),
    }
  );
}

function skillsFrom(sent: unknown, known: CatalogClass): BuildSkill[] {
  const skills = firstOfEachId(sent, entry => {
    const { id, level, specs } = recordOf<BuildSkill>(entry);
    if (!isId(id) || !known.skills.has(id)) return null;
    return {
      id,
      level: clamped(level, 1, LIMITS.level) ?? 1,
      specs: clamped(specs, 0, LIMITS.specs) ?? 0,
    };
  });
  return [...skills.values()];
}

export function priorityFrom(sent: unknown, known: CatalogClass): SkillPriority {
  const rows = recordOf<SkillPriority>(sent);
  const row = (ids: unknown, category: CatalogSkill["category"]) => [
    ...new Set(
      listOf(ids)
        .filter(isId)
        .filter(id => known.skills.get(id)?.category === category),
    ),
  ];
  return {
    active: row(rows.active, "Active"),
    stigma: row(rows.stigma, "Dp"),
    passive: row(rows.passive, "Passive"),
  };
}

function boardsFrom(sent: unknown, known: CatalogClass): BuildBoard[] {
  const openByBoard = new Map<number, number[]>();
  for (const entry of listOf(sent)) {
    const { boardId, nodeIds } = recordOf<BuildBoard>(entry);
    const board = known.boards.get(boardId as number);
    if (!board || openByBoard.has(board.id)) continue;
    openByBoard.set(board.id, openSetOf(board, nodeIds));
  }
  return [...known.boards.keys()]
    .map(boardId => ({ boardId, nodeIds: openByBoard.get(boardId) ?? [] }))
    .filter(board => board.nodeIds.length > 0);
}

/** The same item may stand in a build more than once. */
function itemsFrom(sent: unknown, catalog: BuildsCatalog): BuildItem[] {
  const items: BuildItem[] = [];
  for (const entry of listOf(sent)) {
    if (items.length === LIMITS.items) break;
    if (!isRecord<BuildItem>(entry) || !isId(entry.itemId) || entry.itemId > MAX_ITEM_ID) continue;
    if (catalog.item && !catalog.item(entry.itemId)) continue;
    items.push({ itemId: entry.itemId, enchant: clamped(entry.enchant, 0, LIMITS.enchant) ?? 0 });
  }
  return items;
}

/** A fresh id for one of the user's own builds. */
export function newOwnBuildId(now?: number, random?: number): string {
  return `own-${timedId(now, random)}`;
}

import type { BuildBoard, BuildItem, BuildSkill, OwnBuild } from "../../../shared/builds/build";
import {
  BUILD_ORIGINS,
  type BuildOrigin,
  type BuildView,
  RANK_WORDS,
  type TopStats,
} from "../../../shared/builds/build-view";
import { derivedNotesFrom, textOf } from "../../../shared/builds/derived-notes";
import { HOTBAR_KEYS, type HotbarSlot, hotbarFrom } from "../../../shared/builds/hotbar";
import { LIMITS } from "../../../shared/builds/limits";
import { type Macro, macrosFrom } from "../../../shared/builds/macros";
import { BUILD_ID } from "../../../shared/builds/settings";
import { shareMapOf } from "../../../shared/builds/shares";
import type { CatalogClass } from "../../../shared/catalog/builds";
import {
  clamped,
  firstOfEachId,
  isId,
  isOneOf,
  isRecord,
  listOf,
  recordOf,
} from "../../../shared/untrusted";
import { placeOf } from "./hotbar/places";

const MANY = 1_000_000_000;
const DAY_FIRST = /^\d{4}-\d{2}-\d{2}/;

/** The builds of a list of records; the first of each id. */
export function buildListFrom(sent: unknown, origin: BuildOrigin | null): BuildView[] {
  return [...firstOfEachId(sent, record => buildViewFrom(record, origin)).values()];
}

/**
 * A build as shipped data describes it. Only id, class and name have to be there; what any other
 * field gets wrong is left out. Ids are not looked up: the pages pass over those that they don't know.
 */
export function buildViewFrom(sent: unknown, origin: BuildOrigin | null): BuildView | null {
  if (!isRecord(sent)) return null;
  const id = textOf(sent.id);
  const classKey = textOf(sent.classKey);
  const name = textOf(sent.name).trim();
  if (!BUILD_ID.test(id) || !classKey || !name) return null;
  const hotbar = hotbarFromRecord(sent.hotbar, sent.hotbarRows, null);
  const priority = recordOf(sent.priority);
  return {
    id,
    classKey,
    name,
    author: textOf(sent.author).trim(),
    likes: "likes" in sent ? clamped(sent.likes, 0, Number.MAX_SAFE_INTEGER) : 0,
    updatedAt: textOf(sent.updatedAt),
    patch: DAY_FIRST.exec(textOf(sent.patch))?.[0] ?? null,
    note: textOf(sent.note).trim(),
    skills: listOf(sent.skills).flatMap(skill => buildSkillFrom(skill) ?? []),
    hotbar,
    priority: {
      active: idsOf(priority.active),
      stigma: idsOf(priority.stigma),
      passive: idsOf(priority.passive),
    },
    macros: macrosFromRecord(sent.macros, hotbar),
    boards: listOf(sent.boards).flatMap(board => buildBoardFrom(board) ?? []),
    items: listOf(sent.items).flatMap(item => buildItemFrom(item) ?? []),
    source: isSecureAddress(sent.source) ? sent.source : null,
    rank: isRecord(sent.rank)
      ? {
          score: clamped(sent.rank.score, -MANY, MANY) ?? 0,
          word: isOneOf(RANK_WORDS, sent.rank.word) ? sent.rank.word : null,
        }
      : null,
    origin: origin ?? (isOneOf(BUILD_ORIGINS, sent.origin) ? sent.origin : "shipped"),
    top: topStatsFrom(sent.top),
    derived: derivedNotesFrom(sent.derived, null),
  };
}

export function ownBuildView(build: OwnBuild): BuildView {
  const { createdAt: _, from, ...fields } = build;
  return {
    ...fields,
    author: from === "code" ? "from a code" : "",
    likes: null,
    patch: build.updatedAt.slice(0, 10),
    source: null,
    rank: null,
    origin: "own",
    top: null,
    derived: null,
  };
}

/** The keys' stacks, or rows of skills: the first row lies at the bottom of every stack. */
function hotbarFromRecord(
  hotbar: unknown,
  rowsAbove: unknown,
  known: CatalogClass | null,
): HotbarSlot[] {
  const bottom = listOf(hotbar);
  const isRow = bottom.length > 0 && bottom.every(id => id === null || typeof id === "number");
  if (!isRow) return hotbarFrom(hotbar, known);
  const rows = [bottom, ...listOf(rowsAbove).slice(0, 3).map(listOf)];
  const slots = HOTBAR_KEYS.map((key, place) => ({
    key,
    stack: rows.map(row => ({ skillId: row[place] })),
  }));
  return hotbarFrom(slots, known);
}

/** A macro may name the skills that it fires instead of the keys that it presses. */
function macrosFromRecord(macros: unknown, hotbar: readonly HotbarSlot[]): Macro[] {
  const withSteps = listOf(macros).map(macro => {
    if (!isRecord(macro) || !Array.isArray(macro.skillIds) || Array.isArray(macro.steps)) {
      return macro;
    }
    const steps = macro.skillIds.flatMap(id => {
      const place = placeOf(hotbar, id);
      return place ? [{ key: place.key }] : [];
    });
    return { name: macro.name, delayMs: LIMITS.delayMin, steps };
  });
  return macrosFrom(withSteps, hotbar);
}

function topStatsFrom(sent: unknown): TopStats | null {
  const { players, boardPlayers, lowSample, rates, nodeRates, bridges } = recordOf(sent);
  const count = clamped(players, 1, MANY);
  if (count === null) return null;
  return {
    players: count,
    boardPlayers: clamped(boardPlayers, 1, MANY),
    lowSample: lowSample === true,
    rates: shareMapOf(rates),
    nodeRates: shareMapOf(nodeRates),
    bridges: idsOf(bridges),
  };
}

function buildSkillFrom(sent: unknown): BuildSkill | null {
  // Older records call the specialisations a tier.
  const { id, level, specs, tier } = recordOf(sent);
  if (!isId(id)) return null;
  return {
    id,
    level: clamped(level, 1, LIMITS.level) ?? 1,
    specs: clamped(specs ?? tier, 0, LIMITS.specs) ?? 0,
  };
}

function buildBoardFrom(sent: unknown): BuildBoard | null {
  const { boardId, nodeIds } = recordOf(sent);
  if (!isId(boardId)) return null;
  return { boardId, nodeIds: [...new Set(idsOf(nodeIds))].sort((a, b) => a - b) };
}

function buildItemFrom(sent: unknown): BuildItem | null {
  const { itemId, enchant } = recordOf(sent);
  return isId(itemId) ? { itemId, enchant: clamped(enchant, 0, LIMITS.enchant) ?? 0 } : null;
}

function idsOf(sent: unknown): number[] {
  return listOf(sent).filter(isId);
}

function isSecureAddress(value: unknown): value is string {
  return typeof value === "string" && URL.canParse(value) && new URL(value).protocol === "https:";
}

/*
 * Turns a build into one line of share text and back. Writing shortens what repeats: skill ids
 * lose their zeros, small numbers share the digits of one number, and macros lose their empty
 * ends. Reading undoes this into loosely typed objects and hands them to `buildFieldsFrom`, which
 * checks ids, ranges and limits, so the unpackers here let odd values through. Packer and unpacker
 * of a part share positions and digit places and have to change together; the unpackers also take
 * longer forms that the packers don't write.
 */
import type { BuildsCatalog } from "../catalog/builds";
import { readShareCode, type ShareCodeKind, writeShareCode } from "../share-code";
import { isWhole, listOf } from "../untrusted";
import { nodeBitmap, nodesFromBitmap } from "./board-codes";
import { type BuildFields, type BuildSkill, buildFieldsFrom } from "./build";
import { madeForWords } from "./code-words";
import type { Macro } from "./macros";

export const BUILD_CODE: ShareCodeKind = {
  prefix: "VAEL2BUILD:",
  version: 1,
  none: "That is not a build code.",
  unusable: "The code holds no usable build.",
};

/** A whole build as a line of text, packed so that it mostly fits into one chat message. */
export function buildCode(build: BuildFields): string {
  const { active, stigma, passive } = build.priority;
  return writeShareCode(BUILD_CODE.prefix, {
    v: BUILD_CODE.version,
    class: build.classKey,
    name: build.name,
    note: build.note,
    skills: build.skills.map(packedSkill),
    hotbar: build.hotbar
      .filter(slot => slot.stack.length > 0)
      .map(({ key, stack }) => [
        key,
        ...stack.flatMap(({ skillId, condition }) =>
          condition ? [shortSkillId(skillId), condition] : [shortSkillId(skillId)],
        ),
      ]),
    priority: [active, stigma, passive].map(ids => ids.map(shortSkillId)),
    macros: build.macros.map(packedMacro),
    boards: build.boards.map(({ boardId, nodeIds }) => [boardId, nodeBitmap(boardId, nodeIds)]),
    items: build.items.map(({ itemId, enchant }) => itemId * 100 + enchant),
  });
}

/**
 * What the class or the limits don't allow goes silently, as in the editor.
 *
 * @param classKey The class that the build has to be of; null takes any.
 */
export function buildFromCode(
  text: string,
  classKey: string | null,
  catalog: BuildsCatalog,
): { readonly build: BuildFields } | { readonly error: string } {
  const read = readShareCode(text, BUILD_CODE);
  if ("error" in read) return read;
  const { record } = read;
  // The class comes first because ids are judged against it, and a wrong class gets its own
  // message before anything is unpacked.
  const known = catalog.classes.get(record.class as string);
  if (!known) return { error: BUILD_CODE.unusable };
  if (classKey && known.key !== classKey) return { error: madeForWords(known.name) };

  // The three rows have no names in the code, so their order has to be the one that `buildCode`
  // writes.
  const [active, stigma, passive] = listOf(record.priority).map(ids =>
    listOf(ids).map(longSkillId),
  );
  const build = buildFieldsFrom(
    {
      classKey: known.key,
      name: record.name,
      note: record.note,
      skills: listOf(record.skills).map(unpackedSkill),
      hotbar: listOf(record.hotbar).map(unpackedSlot),
      priority: { active, stigma, passive },
      macros: listOf(record.macros).map(unpackedMacro),
      boards: listOf(record.boards).map(pair => {
        const [boardId, bitmap] = listOf(pair);
        // An id that isn't a board of the class is dropped later by `boardsFrom`, as are nodes
        // that don't join the start; `boardFromCode` refuses the whole code for either.
        return { boardId, nodeIds: nodesFromBitmap(boardId as number, bitmap) };
      }),
      items: listOf(record.items).map(unpackedItem),
    },
    catalog,
  );
  // The class is known by now, so null means that no name was left.
  return build ? { build } : { error: BUILD_CODE.unusable };
}

/** Class skills count in steps of this. */
const SKILL_STEP = 10_000;
const SHORT_MAX = 99_999;

/**
 * 11010000 becomes 1101. An id above the bound stays whole, since `longSkillId` would not multiply
 * it back: 1000000000 would give 100000.
 */
function shortSkillId(id: number): number {
  return id % SKILL_STEP === 0 && id / SKILL_STEP <= SHORT_MAX ? id / SKILL_STEP : id;
}

function longSkillId(id: unknown): unknown {
  return isWhole(id, 1, SHORT_MAX) ? id * SKILL_STEP : id;
}

/** Id, level and specialisations as the digits of one number, where they fit. */
function packedSkill({ id, level, specs }: BuildSkill): number | number[] {
  // 11010000 at level 14 with no specialisations gives 1101 * 1000 + 14 * 10 + 0 = 1101140. The
  // level has to stay below 100 and the specialisations below 10, or their digits run into their
  // neighbours.
  const short = shortSkillId(id);
  return short === id ? [id, level, specs] : short * 1000 + level * 10 + specs;
}

function unpackedSkill(entry: unknown): object {
  // The smallest packed skill is short id 1 at level 0, which is 1000. Other entries are read as a
  // list of id, level and specialisations.
  if (isWhole(entry, 1000, Number.MAX_SAFE_INTEGER)) {
    return {
      id: longSkillId(Math.floor(entry / 1000)),
      level: Math.floor(entry / 10) % 100,
      specs: entry % 10,
    };
  }
  const [id, level, specs] = listOf(entry);
  return { id: longSkillId(id), level, specs };
}

function unpackedItem(entry: unknown): object {
  // 503 is item 5 with enchant 3; an enchant of 100 or more would change the item's id.
  if (isWhole(entry, 100, Number.MAX_SAFE_INTEGER)) {
    return { itemId: Math.floor(entry / 100), enchant: entry % 100 };
  }
  const [itemId, enchant] = listOf(entry);
  return { itemId, enchant };
}

/** A key, then its skills, each with its condition behind it; or both in pairs. */
function unpackedSlot(row: unknown): object {
  const [key, ...rest] = listOf(row);
  if (Array.isArray(rest[0])) {
    const stack = rest[0].map(pair => {
      const [id, condition] = listOf(pair);
      return { skillId: longSkillId(id), condition };
    });
    return { key, stack };
  }
  const stack: { skillId: unknown; condition?: string }[] = [];
  for (const value of rest) {
    if (typeof value !== "string") stack.push({ skillId: longSkillId(value) });
    else {
      // Text before the first skill has nothing to belong to and is passed over; of several texts
      // behind one skill, the first stays.
      const last = stack.at(-1);
      if (last) last.condition ??= value;
    }
  }
  return { key, stack };
}

const MOUSE_KEYS: Readonly<Record<string, string>> = { L: "LMB", R: "RMB" };

/** As much of a macro as it needs: whatever stands at the end may be missing. */
function packedMacro({ name, delayMs, steps, note, preset, origin }: Macro): unknown[] {
  // Keys are joined without a separator, so 8 and LMB become "8L". Any other key has to be one
  // character, and neither L nor R.
  const keys = steps.map(({ key }) => (key === "LMB" || key === "RMB" ? key.charAt(0) : key));
  const short = [name, delayMs, keys.join("")];
  const hasOwnDelays = steps.some(step => step.delayMs !== delayMs);
  if (preset === null && origin === null && !hasOwnDelays) return note ? [...short, note] : short;
  // The 0 holds the place, so that preset and origin keep their positions; the reader then falls
  // back to the macro's own delay for each step.
  const delays = hasOwnDelays ? steps.map(step => step.delayMs) : 0;
  return [...short, note, delays, preset ?? 0, origin === "derived" ? 1 : 0];
}

function unpackedMacro(entry: unknown): object {
  const [name, delayMs, keys, note, delays, preset, origin] = listOf(entry);
  return {
    name,
    delayMs,
    steps: keysOf(keys).map((key, index) => ({ key, delayMs: listOf(delays)[index] ?? delayMs })),
    note,
    preset,
    origin: origin === 1 ? "derived" : null,
  };
}

function keysOf(text: unknown): string[] {
  if (typeof text !== "string") return [];
  // Names parted by commas are the longer form. A lone "LMB" has no comma and needs the second
  // half of the pattern, or it would be read as the three keys LMB, M and B.
  if (/,|^[LR]MB$/.test(text)) return text.split(",");
  return [...text].map(key => MOUSE_KEYS[key] ?? key);
}

/*
 * Reads an item answer into a plain record, at two depths. toItemDetail takes the basic fields,
 * and toItemCard builds on its result: it reads the same answer again for what a card adds and may
 * replace the icon. Rows of stats, stones, skills and set pieces go through small functions that
 * give null for a row they can't use, which present then leaves out. An answer without an id or a
 * name gives no item at all.
 */
import { gradeShown } from "../../shared/database/words/grades";
import { PICTURE_HOST } from "../../shared/hosts";
import type { FullItem, ItemDetail, ItemSet, ItemStat } from "../../shared/lookup/types";
import { recordOf } from "../../shared/untrusted";
import {
  boolean,
  count,
  image,
  number,
  present,
  type Row,
  rows,
  text,
  texts,
  valueText,
} from "./values";

/** A worn item's details; null when the answer holds no item. */
export function toItemDetail(answer: unknown): ItemDetail | null {
  const item = recordOf(answer);
  const [id, name] = [number(item.id), text(item.name)];
  // An id of 0 passes here; toItemCard refuses it itself.
  if (id === null || !name) return null;
  return {
    id,
    name,
    grade: text(item.grade),
    category: text(item.categoryName),
    icon: image(item.icon),
    itemLevel: number(item.level),
    itemLevelBonus: number(item.levelValue) ?? 0,
    equipLevel: number(item.equipLevel),
    enchant: number(item.enchantLevel) ?? 0,
    maxEnchant: number(item.maxEnchantLevel),
    classes: texts(item.classNames),
    mainStats: present(rows(item.mainStats).map(toItemStat)),
    imprint: present(rows(item.subStats).map(toItemStat)),
    imprintRate: valueText(item.soulBindRate),
    stones: present(rows(item.magicStoneStat).map(toStone)),
    stoneSlots: number(item.magicStoneSlotCount) ?? 0,
    godStones: present(rows(item.godStoneStat).map(toGodStone)),
    skills: present(rows(item.subSkills).map(toItemSkill)),
    sources: texts(item.sources),
    tradable: boolean(item.tradable),
  };
}

/** An item's card; null for the empty shell that the site answers for an id it doesn't have. */
export function toItemCard(answer: unknown): FullItem | null {
  const detail = toItemDetail(answer);
  if (!detail || detail.id === 0) return null;
  const item = recordOf(answer);
  return {
    ...detail,
    icon: assetPicture(item.icon) ?? detail.icon,
    gradeName: text(item.gradeName) ?? gradeShown(detail.grade),
    type: text(item.type),
    race: text(item.raceName),
    maxExceed: count(item.maxExceedEnchantLevel),
    godStoneSlots: count(item.godStoneSlotCount),
    imprintCount: count(item.subStatCount),
    imprintRandom: item.subStatRandom === true,
    tradablePersonal: boolean(item.tradablePersonal),
    desc: plainDesc(item.desc),
    coolTime: number(item.coolTime),
    duration: toDuration(number(item.durationMin), number(item.durationMax)),
    set: toItemSet(recordOf(item.set)),
  };
}

function toItemStat(row: Row): ItemStat | null {
  const [name, value] = [text(row.name), valueText(row.value)];
  // Values are text by now, so a stat of "0" isn't empty and stays.
  if (!name || !value) return null;
  const [min, extra] = [valueText(row.minValue), valueText(row.extra)];
  // A minimum that equals the value says nothing new: 120 with 120 gives null, while 100 with 120
  // keeps 100. An extra of "0" becomes null too.
  return { name, value, min: min === value ? null : min, extra: extra === "0" ? null : extra };
}

function toStone(row: Row): ItemDetail["stones"][number] | null {
  const [name, value] = [text(row.name), valueText(row.value)];
  return name && value ? { name, value, grade: text(row.grade) } : null;
}

function toGodStone(row: Row): ItemDetail["godStones"][number] | null {
  const name = text(row.name);
  return name ? { name, desc: text(row.desc) ?? "", grade: text(row.grade) } : null;
}

function toItemSkill(row: Row): ItemDetail["skills"][number] | null {
  const name = text(row.name);
  return name ? { name, level: number(row.level), icon: image(row.icon) } : null;
}

/** Cards name some pictures by their path on the asset host. */
function assetPicture(icon: unknown): string | null {
  // Any other icon gives null, and toItemCard then falls back to the one that toItemDetail found.
  const path = text(icon);
  return path?.startsWith("/static-vael2") ? image(`https://${PICTURE_HOST}${path}`) : null;
}

/** A description without the game's formatting tags. */
function plainDesc(desc: unknown): string | null {
  // Strips tags whose names are only letters and underscores; one with digits, spaces or an equals
  // sign stays in the text.
  return typeof desc === "string" ? text(desc.replace(/<\/?[a-z_]*>/gi, "")) : null;
}

function toDuration(low: number | null, high: number | null): FullItem["duration"] {
  // One known bound stands for both: 5 and null give 5 to 5. Only when both are unknown is there
  // no duration.
  const [min, max] = [low ?? high, high ?? low];
  return min === null || max === null ? null : { min, max };
}

/**
 * A set needs an id, which also stands in for a missing name. Bonuses for 0 pieces are dropped,
 * and the rest run from the fewest pieces up, whatever order they were sent in.
 */
function toItemSet(set: Row): ItemSet | null {
  const id = text(set.id);
  if (!id) return null;
  return {
    id,
    name: text(set.name) ?? id,
    pieces: present(rows(set.items).map(toPiece)),
    bonuses: rows(set.bonuses)
      .map(row => ({ pieces: count(row.degree), effects: texts(row.descriptions) }))
      .filter(({ pieces }) => pieces > 0)
      .sort((a, b) => a.pieces - b.pieces),
  };
}

function toPiece(row: Row): ItemSet["pieces"][number] | null {
  const [id, name] = [number(row.id), text(row.name)];
  // Refuses an id of 0 here, as no later step checks the pieces.
  return id !== null && id > 0 && name ? { id, name, grade: text(row.grade) } : null;
}

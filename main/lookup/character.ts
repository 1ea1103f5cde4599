/*
 * Builds one character record from two answers of the site, both taken as unknown. toCharacter
 * splits them into sections and hands most of these to small functions, which skip rows that lack
 * a needed field and fill in 0 or null for lesser gaps. A missing name costs the whole character,
 * while other missing parts only leave gaps in the record. Nothing is fetched or remembered here.
 */
import { OFFICIAL_SITE } from "../../shared/hosts";
import { slotRank, slotWord } from "../../shared/lookup/slots";
import type {
  BoardProgress,
  Character,
  CharacterRef,
  CharacterStat,
  Gear,
  Skill,
  TitleGroup,
} from "../../shared/lookup/types";
import { isOneOf, recordOf } from "../../shared/untrusted";
import { effects, image, number, present, type Row, race, rows, text } from "./values";

/**
 * The order here is the order in which main stats are listed. Any other type except ItemLevel goes
 * to moreStats.
 */
const MAIN_STATS = ["STR", "DEX", "AGI", "WIS", "INT", "CON"] as const;

/** The character of an info answer, with what an equipment answer adds; null when the site has none. */
export function toCharacter(
  info: unknown,
  equipment: unknown,
  ref: CharacterRef,
): Character | null {
  const { profile: sentProfile, stat, daevanion, title } = recordOf(info);
  const profile = recordOf(sentProfile);
  const name = text(profile.characterName);
  if (!name) return null;

  // This answer gives gear, skins, pet, wing and skills; the info answer and the ref give the
  // rest.
  const { equipment: worn, petwing, skill } = recordOf(equipment);
  const { equipmentList, skinList } = recordOf(worn);
  const titleName = text(profile.titleName);
  return {
    ref,
    name,
    level: number(profile.characterLevel),
    className: text(profile.className),
    race: race(profile.raceId),
    gender: text(profile.genderName),
    serverName: text(profile.serverName) ?? String(ref.serverId),
    // Not a region, whatever the site calls it.
    legion: text(profile.regionName),
    title: titleName ? { name: titleName, grade: text(profile.titleGrade) } : null,
    combatPower: number(profile.combatPower),
    portrait: image(profile.profileImage),
    ...toStats(recordOf(stat).statList),
    gear: toGear(equipmentList),
    skins: toGear(skinList),
    pet: toPet(recordOf(recordOf(petwing).pet)),
    wing: toWing(recordOf(recordOf(petwing).wing)),
    skills: toSkills(recordOf(skill).skillList),
    daevanion: present(rows(recordOf(daevanion).boardList).map(toProgress)),
    titles: toTitles(recordOf(title)),
    officialUrl: officialUrl(ref),
  };
}

/** Whether the site left out what the character's points give, as it does at times. */
export function isPartial(character: Character | null): boolean {
  // No character isn't a partial one: null gives false.
  return character?.partial === true;
}

function officialUrl({ region, serverId, characterId }: CharacterRef): string {
  // Escaped because it stands in the path: a slash in the id would otherwise split it into two
  // parts.
  const id = encodeURIComponent(characterId);
  return `${OFFICIAL_SITE}/en-us/characters/${serverId}/${id}?region=${region}`;
}

function toStats(
  statList: unknown,
): Pick<Character, "itemLevel" | "mainStats" | "moreStats" | "partial"> {
  const mainStats: CharacterStat[] = [];
  const moreStats: CharacterStat[] = [];
  let itemLevel: number | null = null;
  let isWhole = false;
  for (const row of rows(statList)) {
    const [type, value] = [text(row.type), number(row.value)];
    // A value of 0 is kept; only a missing one drops the row.
    if (!type || value === null) continue;
    // Comes before the isWhole step, so an ItemLevel row neither joins the lists nor counts as a
    // sign of a whole answer.
    if (type === "ItemLevel") {
      itemLevel = value;
      continue;
    }
    // One stat with a list, even an empty one, is enough to call the answer whole.
    isWhole ||= Array.isArray(row.statSecondList);
    const stat = {
      type,
      name: text(row.name) ?? type,
      value,
      effects: effects(row.statSecondList),
    };
    (isOneOf(MAIN_STATS, type) ? mainStats : moreStats).push(stat);
  }
  const place = ({ type }: CharacterStat) => (MAIN_STATS as readonly string[]).indexOf(type);
  // WIS, STR, DEX have places 3, 0, 1 and come out as STR, DEX, WIS. moreStats keeps the order of
  // the answer.
  mainStats.sort((a, b) => place(a) - place(b));
  const isEmpty = mainStats.length + moreStats.length === 0;
  // Five stats with no list among them make the character partial. No stats at all don't, since
  // there is nothing to judge by.
  return { itemLevel, mainStats, moreStats, partial: !isEmpty && !isWhole };
}

function toGear(list: unknown): Gear[] {
  // Pieces of equal rank keep the order of the answer, as the sort is stable.
  return present(rows(list).map(toWorn)).sort((a, b) => slotRank(a.slot) - slotRank(b.slot));
}

function toWorn(row: Row): Gear | null {
  const [name, slot] = [text(row.name), text(row.slotPosName)];
  if (!name || !slot) return null;
  return {
    id: number(row.id),
    slotPos: number(row.slotPos),
    slot,
    slotLabel: slotWord(slot),
    name,
    grade: text(row.grade),
    enchant: number(row.enchantLevel) ?? 0,
    exceed: number(row.exceedLevel) ?? 0,
    icon: image(row.icon),
  };
}

function toPet(row: Row): Character["pet"] {
  const name = text(row.name);
  return name ? { name, level: number(row.level), icon: image(row.icon) } : null;
}

function toWing(row: Row): Character["wing"] {
  const name = text(row.name);
  if (!name) return null;
  const enchant = number(row.enchantLevel) ?? 0;
  return { name, grade: text(row.grade), enchant, icon: image(row.icon) };
}

function toSkills(list: unknown): Character["skills"] {
  const skills = { active: [] as Skill[], passive: [] as Skill[], stigma: [] as Skill[] };
  // The map holds the same arrays as the result, so pushing through it fills skills. A row of
  // another category finds no array and is dropped.
  const groups = new Map([
    ["Active", skills.active],
    ["Passive", skills.passive],
    ["Dp", skills.stigma],
  ]);
  for (const row of rows(list)) {
    const skill = toSkill(row);
    if (skill) groups.get(text(row.category) ?? "")?.push(skill);
  }
  return skills;
}

function toSkill(row: Row): Skill | null {
  const [id, name] = [number(row.id), text(row.name)];
  if (id === null || !name) return null;
  return {
    id,
    name,
    level: number(row.skillLevel) ?? 0,
    needLevel: number(row.needLevel),
    icon: image(row.icon),
    acquired: row.acquired === 1,
    equipped: row.equip === 1,
  };
}

function toProgress(row: Row): BoardProgress | null {
  const [name, total] = [text(row.name), number(row.totalNodeCount)];
  // A total of 0 is refused here because the percentage divides by it.
  if (!name || total === null || total <= 0) return null;
  const open = number(row.openNodeCount) ?? 0;
  // 7 open of 38 is 18.4 percent and becomes 18.
  return { name, open, total, percent: Math.round((open / total) * 100) };
}

function toTitles({ ownedCount, totalCount, titleList }: Row): Character["titles"] {
  return {
    owned: number(ownedCount) ?? 0,
    total: number(totalCount) ?? 0,
    groups: present(rows(titleList).map(toTitleGroup)),
  };
}

function toTitleGroup(row: Row): TitleGroup | null {
  // The name is that of the equipped title, so a group without one is kept, with equipped null.
  const [category, name] = [text(row.equipCategory), text(row.name)];
  if (!category) return null;
  return {
    category,
    owned: number(row.ownedCount) ?? 0,
    total: number(row.totalCount) ?? 0,
    equipped: name ? { name, grade: text(row.grade), effects: effects(row.equipStatList) } : null,
  };
}

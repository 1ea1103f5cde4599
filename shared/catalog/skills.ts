/**
 * Names, pictures and classes for every skill id of the game stream. The tables
 * are large: only pages that show skills import this.
 */
import classSkills from "#data/skills.json";
import otherSkills from "#data/skills-extra.json";
import { PICTURE_HOST } from "../hosts";
import { toPictureScheme } from "../pictures";
import type { SkillCategory } from "./class-records";

export interface SkillInfo {
  readonly name: string;
  /** Address of the picture on the publisher's asset host; may be empty. */
  readonly icon: string;
  /** A class's display name, or "Other". */
  readonly class: string;
  readonly category: SkillCategory;
}

/** A skill that the official pages don't list: common actions, spirits, monsters. */
export interface ExtraSkillRow {
  readonly name: string;
  readonly icon: string | null;
  readonly class: string;
  /** "chain", "passive", "stigma" or any other word. */
  readonly kind: string;
  readonly source: string;
  readonly confidence: string;
  readonly seen_in: readonly string[];
}

export const SKILLS_TABLE = classSkills as Readonly<Record<string, SkillInfo>>;
export const EXTRA_SKILL_NAMES = otherSkills as Readonly<Record<string, ExtraSkillRow>>;

/** What the tables know of a skill or, failing that, of the listed skill it is a variant of. */
export function skillEntry(id: number): SkillInfo | null {
  // Each key goes through both tables before the next: an exact row beats the family's.
  for (const step of [1, 100, 10_000]) {
    const key = String(id - (id % step));
    if (Object.hasOwn(SKILLS_TABLE, key)) return SKILLS_TABLE[key] as SkillInfo;
    if (Object.hasOwn(EXTRA_SKILL_NAMES, key)) {
      const { name, icon, class: owner, kind } = EXTRA_SKILL_NAMES[key] as ExtraSkillRow;
      return { name, icon: icon ?? "", class: owner, category: categoryOf(kind) };
    }
  }
  return null;
}

/** The address of the picture to show; null when there is none. */
export function skillIcon(id: number, name: string | null = null): string | null {
  const address = skillEntry(id)?.icon || spiritmasterPicture(id) || spiritPicture(id, name);
  return address ? toPictureScheme(address) : null;
}

export function skillNameOf(id: number, fallback: string | null = null): string {
  return skillEntry(id)?.name ?? fallback ?? `Skill ${id}`;
}

/** The class line of a skill card, as "Assassin · Stigma". */
export function skillClassWords(id: number): string | null {
  const entry = skillEntry(id) ?? skillEntry(baseSkillId(id));
  if (!entry) return null;
  return `${entry.class} · ${CATEGORY_WORDS[entry.category] ?? entry.category}`;
}

/** The id that a player's skill rows are merged under. */
export function baseSkillId(id: number): number {
  if (id < 1_000_000) return id - (id % 10);
  return id % 10_000 < 100 ? id - (id % 10_000) : id;
}

/** The class skill whose facts describe a variant. */
export function skillFamilyId(id: number): number {
  const hasEightDigits = id >= 10_000_000 && id < 100_000_000;
  return hasEightDigits ? id - (id % 10_000) : id;
}

/** The name of a cast. For skills that no table lists, the player's rows may know one. */
export function castName(
  skill: number,
  rows: readonly { readonly skill: number; readonly name: string | null }[],
): string {
  const family = (id: number) => id - (id % 100);
  const named = rows.filter(row => row.name !== null);
  const row =
    named.find(row => row.skill === skill) ??
    named.find(row => family(row.skill) === family(skill));
  return skillNameOf(skill, row?.name);
}

export function skillRowName(row: { readonly skill: number; readonly name: string | null }) {
  return skillNameOf(row.skill, row.name);
}

const CATEGORY_WORDS: Readonly<Record<string, string>> = {
  Active: "Active skill",
  Passive: "Passive",
  Dp: "Stigma",
};

function categoryOf(kind: string): SkillCategory {
  if (kind === "passive") return "Passive";
  return kind === "stigma" ? "Dp" : "Active";
}

export const SKILL_ICON_BASE = `https://${PICTURE_HOST}/static-vael2-gamedata/resources/`;

const SPIRITMASTER_PREFIX = 16;

/**
 * The letters that most of a class's pictures are named with, by the first two
 * digits of its skill ids. Pictures that all classes share don't count.
 */
export const SKILL_ICON_CODES: ReadonlyMap<number, string> = mostUsedCodes();

function mostUsedCodes(): Map<number, string> {
  const uses = new Map<number, Map<string, number>>();
  for (const [id, { icon }] of Object.entries(SKILLS_TABLE)) {
    const code = /\/ICON_([A-Z]+)_SKILL_\d+\.png$/.exec(icon)?.[1];
    if (!code || code === "CO") continue;
    const prefix = Number(id.slice(0, 2));
    const counts = uses.get(prefix) ?? new Map<string, number>();
    uses.set(prefix, counts.set(code, (counts.get(code) ?? 0) + 1));
  }
  const most = (counts: Map<string, number>) =>
    [...counts].reduce((best, next) => (next[1] > best[1] ? next : best))[0];
  return new Map([...uses].map(([prefix, counts]) => [prefix, most(counts)]));
}

/** The stream reports Spiritmaster skills that no table lists; their pictures exist all the same. */
function spiritmasterPicture(id: number): string | null {
  if (Math.floor(id / 1_000_000) !== SPIRITMASTER_PREFIX) return null;
  const number = Math.floor(id / 10_000) % 100;
  const code = SKILL_ICON_CODES.get(SPIRITMASTER_PREFIX);
  if (!code || number < 1 || number > 40) return null;
  return `${SKILL_ICON_BASE}ICON_${code}_SKILL_${String(number).padStart(3, "0")}.png`;
}

const ELEMENTS = ["Fire", "Water", "Wind", "Earth"] as const;
type Element = (typeof ELEMENTS)[number];

const SPIRIT_SUMMON_SKILLS: Readonly<Record<Element, number>> = {
  Fire: 16_100_000,
  Water: 16_110_000,
  Wind: 16_120_000,
  Earth: 16_130_000,
};

const SPIRIT_SKILL_ELEMENTS: ReadonlyMap<number, Element> = new Map([
  [16_001_101, "Fire"],
  [16_001_106, "Water"],
  [16_001_109, "Wind"],
  [16_001_114, "Earth"],
]);

/** A spirit's own skills show the skill that summons it. */
function spiritPicture(id: number, name: string | null): string | null {
  const element =
    (id >= 100_010 && id < 100_050 ? ELEMENTS[Math.floor((id - 100_010) / 10)] : null) ??
    SPIRIT_SKILL_ELEMENTS.get(id) ??
    ELEMENTS.find(element => name?.startsWith(`${element} Spirit:`));
  return element ? (skillEntry(SPIRIT_SUMMON_SKILLS[element])?.icon ?? null) : null;
}

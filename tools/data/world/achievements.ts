import type { ForFaction } from "../../../shared/database/words/factions";
import { type Amount, type Row, readRows } from "../tables";
import { KIBELISKS } from "./areas";
import type { Monster } from "./monster";
import { bossNamed } from "./monsters";
import { slug } from "./slugs";
import { type Title, titlesNamed } from "./titles";
import { factionOf } from "./zones";

const FILE = new URL("./achievements.md", import.meta.url);

/** The level of the field bosses that the journal's pay is meant for. */
const PAID_LEVEL = 30;

/** A title that the game doesn't have yet. */
const PROMISED = /^\((.+)\)$/;

const NAMES = new Intl.ListFormat("en-GB");

/** A group of the journal, in its order. */
export interface AchievementGroup {
  readonly section: string;
  readonly name: string;
  readonly key: string;
  /** What each tier brings. */
  readonly pays: readonly Amount[];
  readonly unconfirmed: string | null;
}

export const GROUPS: readonly AchievementGroup[] = readRows(FILE, "Journal", row => ({
  section: row.text("Section"),
  name: row.text("Group"),
  key: row.text("Key"),
  pays: row.amounts("Pays"),
  unconfirmed: row.optional("Unconfirmed"),
}));

export interface Achievement {
  readonly group: AchievementGroup;
  readonly key: string;
  readonly name: string;
  readonly how: string;
  /** Rising; empty for what is done once. */
  readonly tiers: readonly number[];
  readonly faction: ForFaction;
  /** The names of its titles, and what each faction has of them. */
  readonly titleNames: readonly string[];
  readonly titles: readonly Title[];
  readonly bosses: readonly Monster[];
  /** How many times a tier brings what the group pays. */
  readonly worth: number;
  /** Paid once, besides what the group pays for every tier. */
  readonly also: readonly Amount[];
}

/** In the journal's order. */
export const ACHIEVEMENTS: readonly Achievement[] = GROUPS.flatMap(group => [
  ...readRows(FILE, group.name, row => achievementIn(group, row)),
  ...(group.name === "Kibelisk" ? kibelisks(group) : []),
]);

/** A long list says first what is done to them: narrow columns cut its end. */
function defeatOf(bosses: readonly Monster[]): string {
  const names = NAMES.format(bosses.map(boss => boss.name));
  return bosses.length > 2 ? `Defeated: ${names}` : `${names} defeated`;
}

function worthOf({ key }: AchievementGroup, bosses: readonly Monster[]): number {
  if (key !== "bosses") return 1;
  return Math.max(...bosses.map(({ level }) => level ?? PAID_LEVEL)) / PAID_LEVEL;
}

/** One for each stone of the two great zones. */
function kibelisks(group: AchievementGroup): Achievement[] {
  return KIBELISKS.filter(({ area }) => ["verteron", "altgard"].includes(area.zone)).map(
    ({ name, area }) => ({
      group,
      key: `${group.key}/${slug(name ?? "")}`,
      name: name ?? "",
      // The stones have no names on the map: the area says where to look.
      how: `Kibelisk activated: ${name}, ${area.name}`,
      tiers: [],
      faction: factionOf(area.zone) ?? "Both",
      titleNames: [],
      titles: [],
      bosses: [],
      worth: 1,
      also: [],
    }),
  );
}

function achievementIn(group: AchievementGroup, row: Row): Achievement {
  const name = row.text("Achievement");
  const list = (column: string, divider?: string) =>
    row.has(column) ? row.list(column, divider) : [];
  const bosses = list("Bosses", "; ").map(bossNamed);
  const titles = list("Titles");
  const faction = list("For").length > 0 ? row.oneOf("For", ["Elyos", "Asmodian"]) : "Both";
  return {
    group,
    key: `${group.key}/${slug(name)}`,
    name,
    how: (row.has("How") && row.optional("How")) || defeatOf(bosses),
    tiers: list("Tiers").map(Number),
    faction,
    titleNames: titles.map(title => title.replace(PROMISED, "$1")),
    titles: titles
      .filter(title => !PROMISED.test(title))
      .flatMap(titlesNamed)
      .filter(title => faction === "Both" || title.faction === faction),
    bosses,
    worth: (row.has("Worth") && row.optionalNumber("Worth")) || worthOf(group, bosses),
    also: row.has("Also") ? row.amounts("Also") : [],
  };
}

import type { ForFaction } from "../../../shared/database/words/factions";
import { type Amount, type Row, readRows } from "../tables";
import { KIBELISKS } from "./areas";
import { bossNamed, type Monster } from "./monsters";
import { slug } from "./slugs";
import { type Title, titlesNamed } from "./titles";
import { factionOf } from "./zones";

const FILE = new URL("./achievements.md", import.meta.url);

/** A title that the game doesn't have yet. */
const PROMISED = /^\((.+)\)$/;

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
  /** Paid once, besides what the group pays for every tier. */
  readonly also: readonly Amount[];
}

/** In the journal's order. */
export const ACHIEVEMENTS: readonly Achievement[] = GROUPS.flatMap(group => [
  ...readRows(FILE, group.name, row => achievementIn(group, row)),
  ...(group.name === "Kibelisk" ? kibelisks(group) : []),
]);

/** One for each stone of the two great zones. */
function kibelisks(group: AchievementGroup): Achievement[] {
  return KIBELISKS.filter(({ area }) => ["verteron", "altgard"].includes(area.zone)).map(
    ({ name, area }) => ({
      group,
      key: `${group.key}/${slug(name ?? "")}`,
      name: name ?? "",
      how: `Kibelisk activated: ${name}`,
      tiers: [],
      faction: factionOf(area.zone) ?? "Both",
      titleNames: [],
      titles: [],
      bosses: [],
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
  return {
    group,
    key: `${group.key}/${slug(name)}`,
    name,
    how:
      (row.has("How") && row.optional("How")) ||
      `Defeated: ${bosses.map(boss => boss.name).join(", ")}`,
    tiers: list("Tiers").map(Number),
    faction: list("For").length > 0 ? row.oneOf("For", ["Elyos", "Asmodian"]) : "Both",
    titleNames: titles.map(title => title.replace(PROMISED, "$1")),
    titles: titles.filter(title => !PROMISED.test(title)).flatMap(titlesNamed),
    bosses,
    also: row.has("Also") ? row.amounts("Also") : [],
  };
}

import { AWAKENING_DIFFICULTIES } from "../../../shared/database/dungeons/bosses";
import { readRows } from "../tables";
import { type Family, familyNamed } from "./families";
import { lookUp } from "./look-up";

const FILE = new URL("./dungeons.md", import.meta.url);

/** A boss of an Awakening tower, as it stands in one of the tower's tiers. */
export interface TowerBoss {
  readonly name: string;
  readonly family: Family;
  readonly tower: string;
  /** From 0. */
  readonly tier: number;
}

const portrayed = lookUp(
  "boss of a tower",
  readRows(FILE, "Awakening bosses", row => ({
    name: row.text("Boss"),
    family: familyNamed(row.text("Family")),
  })),
  ({ name }) => name,
);

const INSANE = AWAKENING_DIFFICULTIES.indexOf("Insane");

/** One for each part of the place that the towers share, in the order of the parts. */
export const TOWER_BOSSES: readonly TowerBoss[] = readRows(FILE, "Awakening towers", row =>
  Array.from({ length: row.number("Tiers") }, (_, tier) =>
    row
      .list(tier < INSANE ? "Boss" : "Boss from Insane on")
      .map(name => ({ ...portrayed(name), tower: row.text("Name"), tier })),
  ).flat(),
).flat();

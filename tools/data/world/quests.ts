import type { QuestType } from "../../../shared/database/world/quests";
import { type Row, readRows } from "../tables";
import { type Area, areaNamed } from "./areas";
import { markerId } from "./ids";
import { INSTANCES, type Instance } from "./instances";
import { lookUp } from "./look-up";
import { ZONES } from "./zones";

const FILE = new URL("./quests.md", import.meta.url);

export interface Quest {
  /** Frozen. */
  readonly key: string;
  readonly name: string;
  readonly type: QuestType;
  readonly level: number;
  /** Null for regional quests. */
  readonly chapter: number | null;
  readonly area: Area;
  readonly leadsInto: Instance | null;
  /** The id of its marker. */
  readonly marker: string;
}

const questInstanceNamed = lookUp(
  "quest instance",
  INSTANCES.filter(({ kind }) => kind === "quest"),
  ({ name }) => name,
);

/** In story order. */
export const QUESTS: readonly Quest[] = ZONES.filter(({ group }) => group !== "Abyss")
  .flatMap(({ name }) => readRows(FILE, name, questIn))
  .sort((a, b) => storyOrder(a) - storyOrder(b));

/** Their markers stand on the map, but no list has them. */
export const UNLISTED_QUESTS: readonly Quest[] = readRows(FILE, "Only on the map", questIn);

function questIn(row: Row): Quest {
  const key = row.text("Key");
  const area = areaNamed(row.text("Area"));
  return {
    key,
    name: row.text("Name"),
    type: key.startsWith("HQ") ? "hero" : "district",
    level: row.number("Level"),
    chapter: row.optionalNumber("Chapter"),
    area,
    leadsInto: row.ifAny("Leads into", questInstanceNamed),
    marker: markerId("quest", area.zone, key),
  };
}

export function storyOrder({ key }: Quest): number {
  return Number(key.slice(2));
}

/** Six names stand twice, once for each faction: then the first will do. */
export function questNamed(name: string): Quest {
  const quest = QUESTS.find(quest => quest.name === name);
  if (!quest) throw new Error(`No quest "${name}"`);
  return quest;
}

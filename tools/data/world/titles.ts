import type { TitleSlot } from "../../../shared/database/titles/titles";
import type { Faction, ForFaction } from "../../../shared/database/words/factions";
import { type Grade, SHOWN_GRADES } from "../../../shared/database/words/grades";
import { type Row, readRows } from "../tables";
import { gradeShown } from "./grades";
import { distinct } from "./ids";
import { lookUp } from "./look-up";

const FILE = new URL("./titles.md", import.meta.url);

const chapterNamed = lookUp(
  "chapter",
  readRows(new URL("./quests.md", import.meta.url), "Chapters", row => ({
    zone: row.text("Zone"),
    chapter: row.number("Chapter"),
    title: row.text("Title"),
  })),
  ({ title }) => title,
);

const SLOTS: readonly TitleSlot[] = ["Attack", "Defense", "Etc"];

/** A title as one faction has it. */
export interface Title {
  readonly id: number;
  readonly name: string;
  readonly faction: ForFaction;
  readonly grade: Grade;
  /** Null for what is only for show. */
  readonly slot: TitleSlot | null;
  /** The stat that it gives while worn. */
  readonly worn: string | null;
  /** Null where the journal's achievement says it, and how it is earned. */
  readonly kind: string | null;
  readonly how: string | null;
  readonly visible: boolean;
}

/** What titles can give while they are worn. */
export const STATS = readRows(FILE, "Stats", row => ({
  name: row.text("Stat"),
  slot: row.oneOf("Slot", SLOTS),
  worth: (grade: Grade) => row.text(SHOWN_GRADES[grade]),
  owned: row.optionalNumber("Owned"),
}));

type Told = Partial<Pick<Title, "kind" | "how" | "visible">>;

const FACTIONS: readonly Faction[] = ["Elyos", "Asmodian"];
/** Whose land a title's deed may name. */
const LANDS: Readonly<Record<Faction, string>> = { Elyos: "Verteron", Asmodian: "Altgard" };

/** The tables whose rows are a title for each faction, with what one has to do for them. */
const PAIRED: Readonly<Record<string, (row: Row, faction: Faction) => Told>> = {
  "Titles of the journal": () => ({}),
  "Titles of sealed dungeons": (row, faction) => ({
    kind: "Adventure",
    how: `Sealed dungeon cleared: ${row.text(`In ${LANDS[faction]}`)}`,
  }),
  "Titles of strongholds": (row, faction) => ({
    kind: "Challenge",
    how: `Stronghold taken: ${row.text(`In ${LANDS[faction]}`)}`,
  }),
  Nightmares: row => ({
    kind: "Challenge",
    how: `Nightmare ended at level 10: ${row.text("Boss")}`,
  }),
  "Dungeons, towers and trials": row => ({ kind: "Dungeon", how: row.text("How") }),
  Monoliths: (row, faction) => ({
    kind: "Adventure",
    how: `${LANDS[faction]} Monolith at level ${row.text("Level")}`,
  }),
  Ranks: row => ({ kind: "Challenge", how: row.text("How") }),
  "Chapters and villages": (row, faction) => ({
    kind: "Quest",
    how: withNumber(forFaction(row, "How", faction)),
  }),
  "Collections and crafts": row => ({ kind: "Item", how: row.text("How") }),
  "Seasons and festivals": (row, faction) => ({
    kind: "Growth",
    how: forFaction(row, "How", faction),
  }),
  "Hidden titles": row => ({ kind: row.text("Kind"), how: row.optional("How"), visible: false }),
};

/** By rising id. */
export const TITLES: readonly Title[] = distinct(
  [
    ...Object.entries(PAIRED).flatMap(([heading, tell]) =>
      readRows(FILE, heading, row =>
        FACTIONS.map(faction => ({ ...titleIn(row, faction), ...tell(row, faction) })),
      ).flat(),
    ),
    ...readRows(FILE, "Titles of neither side", row => ({
      ...titleIn(row, "Elyos"),
      id: row.number("Id"),
      faction: "Both" as const,
      kind: row.text("Kind"),
      how: row.optional("How"),
    })),
    ...readRows(FILE, "Honorary members", honoraryMembers).flat(),
  ].sort((a, b) => a.id - b.id),
);

/** Every title of that name, mostly one for each faction. */
export function titlesNamed(name: string): readonly Title[] {
  const titles = TITLES.filter(title => title.name === name);
  if (titles.length === 0) throw new Error(`No title "${name}"`);
  return titles;
}

function titleIn(row: Row, faction: Faction): Title {
  // A pair's stat is the same for both, unless two stand there.
  const worn = row.has("Worn") ? row.list("Worn", " / ") : [];
  return {
    id: Number(`${FACTIONS.indexOf(faction) + 1}${row.has("No.") ? row.text("No.") : ""}`),
    name: forFaction(row, row.has("Title") ? "Title" : `${faction} title`, faction),
    faction,
    grade: gradeShown(row.text("Grade")),
    slot: row.has("Slot") ? row.ifAny("Slot", () => row.oneOf("Slot", SLOTS)) : null,
    worn: (faction === "Asmodian" && worn[1]) || (worn[0] ?? null),
    kind: null,
    how: null,
    visible: true,
  };
}

/** What a people calls those who have dealings with it. */
function honoraryMembers(row: Row): Title[] {
  const people = row.number("No.");
  return row.list("Titles", "; ").flatMap((name, i) => {
    // Two are worn in each slot, and the last four in none.
    const slot = SLOTS[Math.floor(i / 2)] ?? null;
    const stats = STATS.filter(stat => stat.slot === slot);
    return FACTIONS.map(
      (faction, side): Title => ({
        id: Number(`${side + 1}${people}${String(i + 1).padStart(3, "0")}`),
        name,
        faction,
        grade: slot ? "Rare" : "Common",
        slot,
        worn: stats[(people * 2 + (i % 2)) % stats.length]?.name ?? null,
        kind: "Adventure",
        how: i === 0 ? row.text("First deed") : null,
        visible: false,
      }),
    );
  });
}

/** Players know a chapter by its number: "Chapter 8 of Verteron finished: Hay and Silk". */
function withNumber(how: string): string {
  const [, title] = /^Chapter finished: (.+)$/.exec(how) ?? [];
  if (!title) return how;
  const { zone, chapter } = chapterNamed(title);
  return `Chapter ${chapter} of ${zone} finished: ${title}`;
}

/** What stands in a column, or in the Asmodians' own beside it. */
function forFaction(row: Row, column: string, faction: Faction): string {
  const own = `Asmodian ${column.toLowerCase()}`;
  const differs = faction === "Asmodian" && row.has(own) && row.optional(own);
  return differs || row.text(column);
}

import type { TitleRecord, TitlesExtra } from "../../../shared/database/titles/titles";
import type { Faction } from "../../../shared/database/words/factions";
import { type Grade, SHOWN_GRADES } from "../../../shared/database/words/grades";
import { numberText } from "../../../shared/words/numbers";
import { ACHIEVEMENTS, type Achievement } from "../world/achievements";
import { lookUp } from "../world/look-up";
import { STATS, TITLES, type Title } from "../world/titles";
import { writeChunk } from "./write-chunk";

const statNamed = lookUp("stat of titles", STATS, ({ name }) => name);

/** How many times over a title gives what all of its slot give for good. */
const OWNED_TIMES: Readonly<Partial<Record<Grade, number>>> = { Epic: 1, Legend: 2, Unique: 3 };

export function make(folder: string): void {
  const rows = TITLES.map(recordOf);
  const counted = (test: (row: TitleRecord) => boolean) => rows.filter(test).length;
  writeChunk(folder, "titles", {
    counts: {
      visibleRows: counted(({ visible }) => visible),
      hiddenRows: counted(({ visible }) => !visible),
      withHow: counted(({ how }) => how !== null),
      withStats: counted(({ equip }) => equip.length > 0),
      pictures: new Set(rows.flatMap(({ pic }) => pic ?? [])).size,
    },
    extra: { visible: { Elyos: slotsOf(rows, "Elyos"), Asmodian: slotsOf(rows, "Asmodian") } },
    rows,
  });
}

function recordOf(title: Title): TitleRecord {
  const { id, name, grade, faction, slot, visible, worn } = title;
  const { kind, how } = title.kind === null ? deedOf(title) : title;
  return {
    id,
    name,
    grade,
    gradeName: SHOWN_GRADES[grade],
    faction,
    category: slot,
    kind: kind ?? "",
    visible,
    how,
    equip: worn ? [`${worn} +${statNamed(worn).worth(grade)}`] : [],
    collection: STATS.flatMap(({ name, slot: of, owned }) => {
      const times = OWNED_TIMES[grade] ?? 0;
      return owned && times && of === slot ? [`${name} +${owned * times}`] : [];
    }),
    pic: slot && `titles/title_icon_${slot.toLowerCase()}.webp`,
  };
}

/** The kinds of titles that the sections of the journal give; its quests have one of their own. */
const KINDS: Readonly<Record<string, string>> = { Items: "Item", Dungeons: "Dungeon" };

/** How the journal says that a title is earned. Its last title comes with its last goal. */
function deedOf(title: Title): Pick<Title, "kind" | "how"> {
  const achievement = ACHIEVEMENTS.find(({ titles }) => titles.includes(title));
  if (!achievement) throw new Error(`No achievement gives the title "${title.name}"`);
  const { group, how, tiers, titleNames } = achievement;
  const goal = tiers.at(titleNames.indexOf(title.name) - titleNames.length);
  return {
    kind: group.name === "Quest" ? "Quest" : (KINDS[group.section] ?? group.section),
    how: goal ? withGoal(achievement, goal) : how,
  };
}

/** "Wings owned: 12", but "Watcher Kaira defeated 500 times". */
function withGoal({ how, bosses }: Achievement, goal: number): string {
  const times = numberText(goal);
  const defeated =
    bosses.length > 0 ? how.replace(/^Defeated(?=: )| defeated$/, `$& ${times} times`) : how;
  return defeated === how ? `${how}: ${times}` : defeated;
}

function slotsOf(rows: readonly TitleRecord[], faction: Faction): TitlesExtra["visible"][Faction] {
  const count = (slot: TitleRecord["category"]) =>
    rows.filter(row => row.visible && row.faction === faction && row.category === slot).length;
  return {
    Attack: count("Attack"),
    Defense: count("Defense"),
    Etc: count("Etc"),
    none: count(null),
  };
}

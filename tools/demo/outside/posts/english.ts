/** The Global boards: weekly patch notes, and the announcements around them. */
import { npcName } from "../../../../shared/meter/npcs";
import { DAY, HOUR } from "../../../../shared/units";
import { PLACES } from "../../../data/world/places";
import { chanceOf, pick, some } from "../chance";
import { balanceChanges, type Change } from "./balance";
import { body, bullets, heading, paragraph, picture, subheading, table, video } from "./editor";
import { dayAndZone, fullDay, numbers, shortDay, weekday } from "./english-dates";
import {
  BOSS_LINES,
  EVENT_LINES,
  FIX_LINES,
  HOTFIX_LINES,
  ISSUE_LEADS,
  KNOWN_ISSUES,
  MAINTENANCE_LINES,
  PLACE_LINES,
  TOPICS,
} from "./english-lines";
import { WEEKS } from "./english-weeks";
import { type Post, postId, WEEK } from "./post";
import { sceneFile } from "./scenes";

/** When the servers open again for the first time: a Wednesday. */
const FIRST_WEEK = Date.UTC(2026, 8, 23, 10);
/** Since then a notice says that it is one. */
const MARKED_SINCE = Date.UTC(2026, 9, 20);

/** Everything of the weeks that have begun. */
export function englishPosts(now: number): Post[] {
  const posts: Post[] = [];
  for (let opens = FIRST_WEEK; opens - 3 * DAY <= now; opens += WEEK) {
    posts.push(...postsOfWeek(opens, (opens - FIRST_WEEK) / WEEK));
  }
  return posts;
}

function postsOfWeek(opens: number, week: number): Post[] {
  const chance = chanceOf(`week ${week}`);
  const notice = opens < MARKED_SINCE ? "" : "[Notice] ";
  const closes = opens - DAY;
  const post = (
    board: Post["board"],
    title: string,
    postedAt: number,
    write: (chance: () => number, pictures: readonly string[]) => string,
    pictures: readonly string[] = [],
  ): Post => ({
    id: postId(title, postedAt),
    board,
    title,
    postedAt,
    editedAt: chance() < 0.25 ? postedAt + 26 * HOUR : null,
    pictures,
    body: () => write(chanceOf(title), pictures),
  });

  const posts = [
    post(
      "update_en",
      `${notice}Patch Notes | ${dayAndZone(closes, "America")} / ${dayAndZone(opens, "Europe")}`,
      opens - 2 * HOUR,
      patchNotes(opens),
      picturesOf(week, chance),
    ),
    post(
      "notice_en",
      `Scheduled Maintenance ${weekday(closes)} / ${weekday(opens)}`,
      opens - 2 * DAY,
      maintenance(opens, week % 3 === 1),
    ),
    post("notice_en", `${numbers(opens)} (Wed) Common Product Info`, opens - HOUR, products),
  ];
  if (week % 3 !== 1) {
    const title = `${notice}Hotfix | ${dayAndZone(opens + DAY, "Europe")}`;
    posts.push(post("notice_en", title, opens + DAY + 4 * HOUR, hotfix(week)));
  }
  if (week % 4 === 2) {
    const title = `Known Issues | ${shortDay(opens + DAY)}`;
    posts.push(post("notice_en", title, opens + DAY, knownIssues(week)));
  }
  return posts;
}

/** Some weeks have a picture that doesn't fit, or none that is left, before the right one. */
function picturesOf(week: number, chance: () => number): string[] {
  const wide = sceneFile(chance);
  if (week % 6 === 5) return [];
  if (week % 6 === 2) return [sceneFile(chance, "square"), wide];
  if (week % 6 === 4) return [sceneFile(chance, "gone"), wide];
  return week % 6 === 0 ? [wide, sceneFile(chance), sceneFile(chance)] : [wide];
}

const GREETING = paragraph("Hello, this is VAEL 2.");
const THANKS = paragraph("Thank you.");

/** The body of a week's notes, also for those that other parts of the program know by name. */
export function patchNotes(opens: number) {
  return (chance: () => number, pictures: readonly string[]) => {
    const [first, ...others] = pictures;
    const day = fullDay(opens);
    const topics = some(TOPICS, 1 + Math.floor(chance() * 3), chance);
    const [lead, theme, news] = inTurn(WEEKS, weekOf(opens));
    return body(
      GREETING,
      first ? picture(first) : "",
      paragraph(lead),
      paragraph(`The servers open again on ${day}, at 10:00 UTC.`),
      heading(theme),
      bullets(news),
      heading("Classes"),
      table(["Class", "Skill", "Before", "Now"], balanceChanges(chance, 3).map(changeRow)),
      ...topics.flatMap(([title, lines]) => [subheading(title), bullets(lines)]),
      heading("Dungeons and raids"),
      bullets(dungeonLines(5, chance)),
      ...others.map(picture),
      heading("Events"),
      bullets(some(EVENT_LINES, 2, chance)),
      chance() < 0.3 ? video("Watch the trailer") : "",
      heading("Fixes"),
      bullets(some(FIX_LINES, 3 + Math.floor(chance() * 5), chance)),
      THANKS,
    );
  };
}

export function maintenance(opens: number, listsChanges: boolean) {
  return (chance: () => number) =>
    body(
      GREETING,
      paragraph(inTurn(MAINTENANCE_LINES, weekOf(opens))),
      table(
        ["Region", "From", "Until"],
        [
          ["Europe", `${fullDay(opens)}, 06:30 UTC`, "10:00 UTC"],
          ["North America", `${fullDay(opens)}, 06:30 UTC`, "10:00 UTC"],
        ],
      ),
      ...(listsChanges
        ? [subheading("Update Details"), bullets(dungeonLines(3, chance))]
        : [paragraph("The maintenance may take longer. We will say so here.")]),
      THANKS,
    );
}

/** A shop's offers, which are no patch notes. */
export function products(chance: () => number) {
  return body(
    GREETING,
    paragraph("These products can be bought until the next maintenance."),
    table(
      ["Product", "Price"],
      some(["Soul Codex", "Battle Enhance Scroll", "Hidden Cube Key", "Dye Set"], 3, chance).map(
        name => [name, `${5 * (1 + Math.floor(chance() * 40))} Quna`],
      ),
    ),
    THANKS,
  );
}

function hotfix(week: number) {
  return (chance: () => number) => {
    // They come in two weeks of three.
    const first = inTurn(HOTFIX_LINES, Math.floor((2 * week + 1) / 3));
    const others = HOTFIX_LINES.filter(line => line !== first);
    return body(
      GREETING,
      bullets([first, ...some(others, Math.floor(chance() * 3), chance)]),
      paragraph("This was mended while the servers ran. A restart brings the changes."),
    );
  };
}

function knownIssues(week: number) {
  return (chance: () => number) =>
    body(
      paragraph("Hello, this is VAEL 2!"),
      // They come every fourth week.
      paragraph(inTurn(ISSUE_LEADS, Math.floor(week / 4))),
      bullets(some(KNOWN_ISSUES, 4, chance)),
      THANKS,
    );
}

/** The week that an instant lies in, from 0. */
function weekOf(at: number): number {
  return Math.floor((at - FIRST_WEEK + DAY) / WEEK);
}

/** What has its turn in a week; after the last it begins again. */
function inTurn<T>(things: readonly T[], week: number): T {
  return things[((week % things.length) + things.length) % things.length] as T;
}

function changeRow({ owner, skill, what, before, now }: Change): string[] {
  const words = {
    cooldown: (value: number) => `${value} s cooldown`,
    mp: (value: number) => `${value} MP`,
    range: (value: number) => `${value} m range`,
    damage: (value: number) => `${value} % damage`,
  }[what];
  return [owner, skill, words(before), words(now)];
}

/** Every dungeon and raid with its bosses. */
const DUNGEONS = PLACES.filter(({ kind }) => kind === "party" || kind === "raid").map(
  ({ name, firstId, ids }) => {
    const npcs = Array.from({ length: ids }, (_, i) => npcName(firstId + i));
    return { name, bosses: npcs.flatMap(npc => (npc?.boss ? npc.name : [])) };
  },
);

function dungeonLines(count: number, chance: () => number): string[] {
  const places = some(DUNGEONS, count, chance);
  const lines = some([...BOSS_LINES, ...PLACE_LINES], count, chance);
  return places.map(({ name, bosses }, i) =>
    (lines[i] ?? "").replace("{place}", name).replace("{boss}", pick(bosses, chance)),
  );
}

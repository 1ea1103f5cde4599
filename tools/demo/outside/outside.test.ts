import { beforeEach, expect, test, vi } from "vitest";
import { ALL_BOARDS } from "../../../shared/catalog/all-boards";
import { CLASS_LIST } from "../../../shared/catalog/class-records";
import { className } from "../../../shared/catalog/classes";
import { TASK_FILE } from "../../../shared/checklist/shipped";
import { openSetOf } from "../../../shared/daevanion/open-set";
import {
  API_GLOBAL,
  API_KOREA,
  API_TAIWAN,
  OFFICIAL_SITE,
  SEARCH_URL,
} from "../../../shared/hosts";
import { HIGHEST_LEVEL } from "../../data/world/highest-level";
import { EVERYONE } from "../../recording/players";
import type { boardAnswer } from "./board-answer";
import type { equipmentOf, infoOf } from "./character-page";
import type { cardOf } from "./item-card";
import { Outside } from "./outside";
import { HARD_CASES } from "./people/hard-cases";
import { PEOPLE, refOf } from "./people/people";
import { items, skins } from "./sample-data";

let outside: Outside;
beforeEach(() => {
  outside = new Outside();
});

async function ask<T>(address: string, query: object): Promise<T> {
  const words = Object.entries(query).map(([key, value]) => [key, String(value)]);
  const response = await outside.fetch(`${address}?${new URLSearchParams(words)}`);
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  return response.json() as Promise<T>;
}

const INFO = `${OFFICIAL_SITE}/api/character/info`;
const infoAbout = (name: string) => ask<ReturnType<typeof infoOf>>(INFO, refOf(name));
const equipmentAbout = (name: string) =>
  ask<ReturnType<typeof equipmentOf>>(`${OFFICIAL_SITE}/api/character/equipment`, refOf(name));
const boardAbout = (name: string, boardId: number) =>
  ask<ReturnType<typeof boardAnswer>>(`${OFFICIAL_SITE}/api/character/daevanion/detail`, {
    ...refOf(name),
    boardId,
  });

test("what people know, wear and have opened is in the shipped data, and all counts agree", async () => {
  const skills = new Map(CLASS_LIST.flatMap(it => it.skills).map(({ id, name }) => [id, name]));
  const things = new Map([...items(), ...skins()].map(({ id, name }) => [id, name]));
  for (const name of [...EVERYONE.map(it => it.name), HARD_CASES.everything, HARD_CASES.newcomer]) {
    const { skill, equipment } = await equipmentAbout(name);
    for (const { id, name } of skill.skillList) expect(skills.get(id)).toBe(name);
    const worn = [...equipment.equipmentList, ...equipment.skinList];
    for (const { id, name } of worn) expect(things.get(id)).toBe(name);

    const { profile, daevanion } = await infoAbout(name);
    expect(daevanion.boardList).toHaveLength(6);
    for (const { id, name: boardName, openNodeCount, totalNodeCount } of daevanion.boardList) {
      const board = ALL_BOARDS.find(board => board.id === id);
      if (!board) throw new Error(`There is no board ${id}`);
      expect([boardName, profile.className]).toEqual([board.name, board.className]);
      const { nodeList } = await boardAbout(name, id);
      const nodes = nodeList.filter(({ type }) => type !== "None");
      expect(nodes.map(({ nodeId, name }) => [nodeId, name])).toEqual(
        board.nodes.map(({ id, name }) => [id, name]),
      );
      expect(nodes).toHaveLength(totalNodeCount + 1);
      const opened = nodes.filter(({ open }) => open === 1).map(({ nodeId }) => nodeId);
      // Joined to the start, and without it.
      expect(openSetOf(board, opened)).toEqual(opened);
      expect(opened).toHaveLength(openNodeCount);
    }
  }
});

test("the hard cases are as hard as their list says", async () => {
  const haveEffects = async (name: string) =>
    (await infoAbout(name)).stat.statList.some(row => "statSecondList" in row);
  const { alwaysPartial, partialOnce } = HARD_CASES;
  expect([await haveEffects(alwaysPartial), await haveEffects(alwaysPartial)]).toEqual([
    false,
    false,
  ]);
  expect([await haveEffects(partialOnce), await haveEffects(partialOnce)]).toEqual([false, true]);

  const { daevanion } = await infoAbout(HARD_CASES.noFifthBoard);
  const ownFifth = (daevanion.boardList[0]?.id ?? 0) + 4;
  await expect(boardAbout(HARD_CASES.noFifthBoard, ownFifth)).rejects.toThrow("HTTP 404");
  const fifth = (await infoAbout(HARD_CASES.emptyFifthBoard)).daevanion.boardList[4];
  expect(await boardAbout(HARD_CASES.emptyFifthBoard, fifth?.id ?? 0)).toEqual({ nodeList: [] });
  expect((await infoAbout(HARD_CASES.gone)).profile).toBeNull();
});

test("an item is the same in the index, on its wearer and on its card", async () => {
  const { equipment } = await equipmentAbout("Ysolde");
  expect(equipment.equipmentList.length).toBeGreaterThan(10);
  for (const { id = 0, name, enchantLevel, slotPos } of equipment.equipmentList) {
    const item = items().find(item => item.id === id);
    const query = { id, enchantLevel, slotPos, ...refOf("Ysolde") };
    const worn = await ask<Card>(`${OFFICIAL_SITE}/api/character/equipment/item`, query);
    const card = await ask<Card>(`${OFFICIAL_SITE}/en-us/api/gameconst/item`, query);
    expect([item?.name, worn.name, card.name]).toEqual([name, name, name]);
    expect([worn.enchantLevel, worn.mainStats]).toEqual([enchantLevel, card.mainStats]);
  }
  const cardAt = (id: number, enchantLevel: number) =>
    ask<Card>(`${OFFICIAL_SITE}/en-us/api/gameconst/item`, { id, enchantLevel });
  const [worn] = equipment.equipmentList;
  const highest = await cardAt(worn?.id ?? 0, 99);
  expect(highest.enchantLevel).toBe(highest.maxEnchantLevel);
  expect((await cardAt(5, 0)).id).toBe(0);
});

type Card = ReturnType<typeof cardOf>;

test.each([
  [API_GLOBAL, "update_en"],
  [API_GLOBAL, "notice_en"],
  [API_KOREA, "update_ko"],
  [API_TAIWAN, "update_zh"],
])(
  "the board at %s/%s goes back page by page, and holds nothing of tomorrow",
  async (api, board) => {
    const now = Date.UTC(2026, 9, 28, 12);
    outside = new Outside(() => now);
    const posts: ListedPost[] = [];
    const list = `${api}/${board}/article`;
    let hasMore = true;
    while (hasMore) {
      const query = { moreSize: 25, previousArticleId: posts.at(-1)?.id ?? 0 };
      const page = await ask<ListAnswer>(`${list}/search/moreArticle`, query);
      posts.push(...page.contentList);
      hasMore = page.hasMore;
    }
    const times = posts.map(({ timestamps }) => Date.parse(timestamps.postedAt));
    expect(times.length).toBeGreaterThan(5);
    expect(times).toEqual(times.toSorted((a, b) => b - a));
    expect(times[0]).toBeLessThanOrEqual(now);
    expect(new Set(posts.map(({ id }) => id)).size).toBe(posts.length);
    for (const { id } of posts) {
      const { article } = await ask<{ article: { content: { content: string } } }>(
        `${list}/${id}`,
        {},
      );
      expect(article.content.content).toMatch(/<p.*<\/p>/s);
    }
    const known = Object.values(TASK_FILE.posts).filter(({ date }) => date <= "2026-10-28");
    const shown = known.filter(({ title }) => posts.some(post => post.title === title));
    expect(shown).toHaveLength({ update_en: 2, notice_en: 9 }[board] ?? 0);
  },
);

interface ListedPost {
  readonly id: string;
  readonly title: string;
  readonly timestamps: { readonly postedAt: string };
}
interface ListAnswer {
  readonly contentList: readonly ListedPost[];
  readonly hasMore: boolean;
}

interface SearchAnswer {
  readonly list: readonly {
    readonly characterId: string;
    readonly name: string;
    readonly serverId: number;
    readonly level: number;
    readonly pcId: number;
  }[];
  readonly pagination: { total: number; endPage: number };
}

test("a search marks what it found and divides it into pages", async () => {
  const search = (keyword: string, page: number) =>
    ask<SearchAnswer>(SEARCH_URL, { keyword, region: "eu", page, size: 20 });
  const first = await search("mi", 1);
  expect(first.list).toHaveLength(20);
  expect(first.list.every(({ name }) => /<strong>mi<\/strong>/i.test(name))).toBe(true);
  const last = await search("mi", first.pagination.endPage);
  expect(20 * (first.pagination.endPage - 1) + last.list.length).toBe(first.pagination.total);

  for (const { characterId: encoded, serverId, level, pcId } of first.list) {
    const ref = { region: "eu", serverId, characterId: decodeURIComponent(encoded) };
    const { profile } = await ask<ReturnType<typeof infoOf>>(INFO, ref);
    expect([level, className(pcId)]).toEqual([profile.characterLevel, profile.className]);
  }

  const namesakes = (await search("mirelle", 1)).list;
  expect(namesakes.map(({ serverId }) => serverId)).toEqual([1301, 2301]);
  expect(namesakes.map(({ characterId }) => decodeURIComponent(characterId))).toEqual(
    [1301, 2301].map(server => refOf("Mirelle", server).characterId),
  );
});

test("a question that nobody expected can't go unnoticed", async () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  const response = await outside.fetch(`${OFFICIAL_SITE}/api/new?x=1`);
  expect(response.status).toBe(501);
  expect(log).toHaveBeenCalledWith(expect.stringContaining("/api/new?x=1"));
  expect(outside.asked).toMatchObject([{ service: null, address: `${OFFICIAL_SITE}/api/new?x=1` }]);
  log.mockRestore();
});

test("nobody is above the highest level", () => {
  expect(Math.max(...[...PEOPLE.values()].map(({ level }) => level))).toBe(HIGHEST_LEVEL);
});

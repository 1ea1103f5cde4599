import { afterAll, expect, test, vi } from "vitest";
import type * as Tables from "../tables";

/** What a world that was read from the tables gives out: each id with the thing that has it. */
type Ids = readonly string[];

const CASES: [file: string, heading: string, idsOf: () => Promise<Ids>][] = [
  ["items.md", "Lines of peoples", items],
  ["items.md", "Potions and scrolls", items],
  ["recipes.md", "Materials", async () => named((await import("./recipes")).RECIPES)],
  ["looks.md", "Masks and hats", async () => named((await import("./looks")).SKINS)],
  ["pets.md", "Pets", async () => named((await import("./pets")).PETS)],
  ["titles.md", "Honorary members", async () => named((await import("./titles")).TITLES)],
  ["titles.md", "Ranks", async () => named((await import("./titles")).TITLES)],
  ["quests.md", "Verteron", async () => markers((await import("./quests")).QUESTS)],
  ["materials.md", "Not on the map", async () => named((await import("./materials")).UNPLACED)],
  ["dungeons.md", "Sealed dungeons", dungeons],
  ["dungeons.md", "Several maps", async () => named((await import("./maps")).MAPS)],
  ["areas.md", "Battlefields", sites],
  ["areas.md", "Strongholds", sites],
];

test.each(CASES)("a row taken from %s (%s) changes no other id", async (file, heading, idsOf) => {
  const all = await idsWithout(idsOf, () => false);
  const fewer = await idsWithout(
    idsOf,
    (at, title) => at.endsWith(`/${file}`) && title === heading,
  );
  expect(fewer.length).toBeLessThan(all.length);
  expect(fewer.filter(id => !all.includes(id))).toEqual([]);
});

afterAll(() => vi.doUnmock("../tables"));

/** Reads the world anew, without every third row of some tables. */
async function idsWithout(
  idsOf: () => Promise<Ids>,
  thins: (file: string, title: string | null) => boolean,
): Promise<Ids> {
  vi.resetModules();
  vi.doMock("../tables", async original => {
    const tables = await original<typeof Tables>();
    const readRows: typeof Tables.readRows = (file, title, read) => {
      const rows = tables.readRows(file, title, row => row);
      const left = thins(file.href, title) ? rows.filter((_, place) => place % 3 !== 0) : rows;
      return left.map((row, place) => row.check(() => read(row, place)));
    };
    return { ...tables, readRows };
  });
  return await idsOf();
}

function named(things: readonly { readonly id: number; readonly name: string }[]): Ids {
  return things.map(({ id, name }) => `${id} ${name}`);
}

function markers(things: readonly { readonly marker: string; readonly name: string }[]): Ids {
  return things.map(({ marker, name }) => `${marker} ${name}`);
}

async function items(): Promise<Ids> {
  return named((await import("./items")).ITEMS);
}

async function dungeons(): Promise<Ids> {
  const { INSTANCES } = await import("./instances");
  const { entranceMarker } = await import("./markers");
  return INSTANCES.flatMap(instance => [
    `${instance.variants[0]?.id} ${instance.name}`,
    ...instance.areas.map(area => `${entranceMarker(instance, area)} ${instance.name}`),
  ]);
}

async function sites(): Promise<Ids> {
  const { BATTLEFIELDS, STRONGHOLDS } = await import("./areas");
  const { siteMarker } = await import("./markers");
  return [
    ...BATTLEFIELDS.map(site => `${siteMarker("battlefield", site)} ${site.name}`),
    ...STRONGHOLDS.map(site => `${siteMarker("stronghold", site)} ${site.name}`),
  ];
}

import { markersOf } from "../../../shared/database/gathering/gathering";
import type { MapIcons } from "../../../shared/map/icons";
import type { MapLinks } from "../../../shared/map/links";
import type { MapRow } from "../../../shared/map/rows";
import type { ZoneKey } from "../../../shared/map/zones";
import type { TimerFile } from "../../../shared/timers/types";
import { TASK_MARKERS } from "../checklist";
import { shipped } from "../shipped";
import { type Checks, counted, having, MARKERS, section, type Tally } from "./kit";

const quests = section("quests");
const gathering = section("gathering").rows;
const objects = section("world-objects").rows;
const links = shipped<MapLinks>("map/links.json");
const icons = shipped<MapIcons>("map-icons/icons.json");
const { timers } = shipped<TimerFile>("timers.json");

const ofKind = <Kind extends MapRow["kind"]>(kind: Kind) =>
  MARKERS.filter((row): row is Extract<MapRow, { kind: Kind }> => row.kind === kind);

function markers(zone: ZoneKey, stated: Tally["stated"]): Tally {
  const here = MARKERS.filter(row => row.zone === zone);
  return { of: `markers of ${zone}`, counted: counted(here.map(({ kind }) => kind)), stated };
}

export const ZONES: Checks = {
  slips: {
    "timers whose line tells another level": timers.flatMap(({ id, line, level }) => {
      const told = /level (\d+)/.exec(line)?.[1];
      return told && Number(told) !== level ? id : [];
    }),
    "Abyss bosses that their timers call by another name": ofKind("abyssBoss").flatMap(
      ({ links }) =>
        timers.flatMap(({ id, line }) =>
          id === links.timer && /field boss/i.test(line) ? id : [],
        ),
    ),
  },
  tallies: [
    markers("verteron", {
      kibelisk: 61,
      rift: 15,
      dungeon: 89,
      village: 4,
      fieldBoss: 24,
      seal: 61,
      stronghold: 15,
      battlefield: 22,
      ...{ elite: 80, cube: 118, trace: 560, gather: 2733, pets: 214, quest: 132 },
    }),
    markers("poeta", { kibelisk: 1, dungeon: 1, quest: 5 }),
    markers("altgard", {
      kibelisk: 61,
      rift: 15,
      dungeon: 89,
      village: 4,
      fieldBoss: 24,
      seal: 61,
      stronghold: 15,
      battlefield: 23,
      ...{ elite: 67, cube: 108, trace: 560, gather: 2692, pets: 177, quest: 131 },
    }),
    markers("ishalgen", { kibelisk: 3, dungeon: 1, quest: 9 }),
    markers("reshanta-lower", {
      ...{ kibelisk: 2, village: 2, abyssBoss: 8, battlefield: 5 },
      ...{ dungeon: 6, elite: 132, trace: 199, gather: 240, pets: 29 },
    }),
    {
      of: "map links",
      counted: {
        npc: Object.keys(links.npc).length,
        ...counted(Object.values(links.npc).map(([, row]) => row.split(":")[0])),
        ...counted(Object.values(links.npc).map(([zone]) => zone)),
        timer: Object.keys(links.timer).length,
      },
      stated: {
        ...{ npc: 482, pets: 408, fieldBoss: 48, elite: 18, abyssBoss: 8, timer: 5 },
        ...{ verteron: 236, altgard: 201, "reshanta-lower": 45 },
      },
    },
    {
      of: "quests",
      counted: {
        rows: quests.rows.length,
        chapters: quests.extra?.chapters.length ?? 0,
        areas: new Set(quests.rows.map(({ area }) => area)).size,
        ...counted(quests.rows.flatMap(({ type, zone, faction }) => [type, zone, faction])),
      },
      stated: {
        ...{ rows: 275, chapters: 21, areas: 51, hero: 159, district: 116 },
        ...{ verteron: 131, altgard: 130, ishalgen: 9, poeta: 5, Elyos: 136, Asmodian: 139 },
      },
    },
    {
      of: "gathered materials",
      counted: {
        rows: gathering.length,
        ids: gathering.flatMap(({ ids }) => ids).length,
        ...having(gathering, "item", "zones", "pic", "unconfirmed"),
        ...counted(gathering.map(({ kind }) => kind)),
        ...counted(gathering.flatMap(({ zones }) => zones.map(({ zone }) => zone))),
      },
      stated: {
        ...{ rows: 66, ids: 125, item: 21, zones: 22, pic: 21, unconfirmed: 44 },
        ...{ Od: 3, Ore: 5, Gemstone: 9, Wood: 2, Herb: 4, Cotton: 8, Food: 34, Fragment: 1 },
        ...{ verteron: 14, altgard: 13, "reshanta-lower": 1 },
      },
    },
    {
      of: "world objects",
      counted: {
        rows: objects.length,
        ...counted(objects.map(({ kind }) => kind)),
        ...having(
          objects.map(({ facts }) => facts),
          "layer",
        ),
      },
      stated: {
        ...{ rows: 1915, trace: 1319, kibelisk: 128, cube: 226, seal: 122, stronghold: 30 },
        ...{ battlefield: 50, rift: 30, village: 10, layer: 29 },
      },
    },
  ],
  references: [
    {
      from: "the items of gathering nodes",
      names: ofKind("gather").map(({ links }) => links.item),
      known: Object.values(icons.materials).map(({ item }) => item),
    },
    {
      from: "the spots of gathered materials, each told like the map's",
      names: gathering.flatMap(material =>
        material.zones.map(
          ({ zone, spots }) => `${material.name}: ${spots} ${markersOf(material)} in ${zone}`,
        ),
      ),
      known: Object.entries(
        counted([
          ...ofKind("gather").map(({ name, zone }) => `${name} gather in ${zone}`),
          ...ofKind("trace").map(({ zone }) => `Empyrean Fragment trace in ${zone}`),
        ]),
      ).map(([key, spots]) => key.replace(/ (\S+ in \S+)$/, `: ${spots} $1`)),
    },
    {
      from: "the dungeons of entrances",
      names: ofKind("dungeon")
        .filter(({ facts }) => facts.type !== "abyssartifact")
        .map(({ facts }) => facts.dungeon),
      known: section("dungeons").rows.flatMap(({ variants }) => variants.map(({ id }) => id)),
    },
    {
      from: "the tasks of party entrances, each those of its dungeon",
      names: ofKind("dungeon")
        .filter(({ facts }) => facts.type === "party")
        .map(({ facts, links }) => `${facts.dungeon} ${links.checklist}`),
      known: section("dungeons").rows.flatMap(({ variants, checklist }) =>
        variants.map(({ id }) => `${id} ${checklist}`),
      ),
    },
    {
      from: "the entrances behind seals, each leading back to its seal",
      names: ofKind("seal").map(({ id, facts }) => `${facts.entrance} ${id} ${facts.dungeon}`),
      known: ofKind("dungeon").map(({ id, facts }) => `${id} ${facts.seal} ${facts.dungeon}`),
    },
    {
      from: "the tasks that lead to markers",
      names: [...Object.keys(TASK_MARKERS), "expedition-conquest", "expedition-exploration"],
      known: Object.keys(links.task),
    },
  ],
};

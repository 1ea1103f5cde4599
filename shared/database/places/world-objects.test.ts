import { expect, test } from "vitest";
import {
  filterWorldObjects,
  WORLD_OBJECT_FILTER_DEFAULTS,
  type WorldObjectFilters,
} from "./world-object-filters";
import { worldObjectFacts, worldObjectLine, worldObjectName } from "./world-object-words";
import type { WorldObject } from "./world-objects";

function object(id: string, part: Partial<WorldObject> = {}): WorldObject {
  const kind = id.split(":")[0] as WorldObject["kind"];
  return {
    id,
    kind,
    zone: "verteron",
    name: null,
    area: "Amber Glade",
    icon: "",
    facts: {},
    ...part,
  };
}

const OBJECTS = [
  object("trace:a", { facts: { number: 10 } }),
  object("trace:b", { facts: { number: 9, height: "air" } }),
  object("trace:c", { zone: "altgard", area: "Crow Acre", facts: { number: 1 } }),
  object("cube:d", { area: "Bannerwood" }),
  object("seal:e", { name: "Resin Chapel", dungeon: 600001 }),
  // A kind that the game has added.
  object("beacon:f"),
  // A zone that it has added.
  object("cube:g", { zone: "outer-rift" as WorldObject["zone"], facts: { number: 2 } }),
];

test.each<[Partial<WorldObjectFilters>, ids: readonly string[]]>([
  [{}, ["beacon:f", "trace:b", "trace:a", "cube:d", "seal:e", "trace:c", "cube:g"]],
  [{ sort: "name" }, ["beacon:f", "trace:c", "trace:b", "trace:a", "cube:d", "cube:g", "seal:e"]],
  [{ zones: ["verteron"], area: "Amber Glade", kinds: ["trace"] }, ["trace:b", "trace:a"]],
  [{ query: "hidden verteron" }, ["cube:d"]],
])("%j finds its places in order", (part, ids) => {
  const found = filterWorldObjects(OBJECTS, { ...WORLD_OBJECT_FILTER_DEFAULTS, ...part });
  expect(found.map(({ id }) => id)).toEqual(ids);
});

test.each<[Partial<WorldObject>, name: string, line: string, facts: readonly string[]]>([
  [{ facts: { number: 6, height: "air" } }, "Empyrean trace 6", "Verteron", ["in the air"]],
  [{ name: "" }, "Empyrean trace", "Verteron", []],
  [{ name: "Empyrean trace" }, "Empyrean trace", "Verteron", []],
  [
    { name: "Gate", dungeon: 1 },
    "Gate",
    "Empyrean trace\u00a0· Verteron",
    ["Leads to Resin Chapel"],
  ],
  [{ name: "Resin Chapel", dungeon: 1 }, "Resin Chapel", "Empyrean trace\u00a0· Verteron", []],
  [{ dungeon: 2 }, "Empyrean trace", "Verteron", []],
])("%j is told apart", (part, name, line, facts) => {
  const told = object("trace:f", part);
  const dungeonName = (variant: number) => (variant === 1 ? "Resin Chapel" : undefined);
  expect([worldObjectName(told), worldObjectLine(told)]).toEqual([name, line]);
  expect(worldObjectFacts(told, dungeonName)).toEqual(facts);
});

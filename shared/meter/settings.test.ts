import { expect, test } from "vitest";
import { DEFAULT_METER_SETTINGS, meterControl, sanitise, settingsFromDisk } from "./settings";

const KEPT = {
  ...DEFAULT_METER_SETTINGS,
  groups: ["Friends", "Raid"],
  favourites: [{ name: "Ysolde", groups: ["Raid"] }],
};
const LONG = "x".repeat(41);

test.each<[string, unknown, object]>([
  ["junk changes nothing", "all", {}],
  ["a wrong type keeps the old value", { enabled: 1, fightEnd: "now", idleCut: "5" }, {}],
  [
    "switches and rules",
    { countUsage: false, fightEnd: "dead" },
    { countUsage: false, fightEnd: "dead" },
  ],
  ["seconds are rounded", { idleCut: 12.5 }, { idleCut: 13 }],
  ["and clamped", { idleCut: 1000 }, { idleCut: 600 }],
  [
    "a group that goes leaves every favourite",
    { groups: [" Friends ", "Friends", "", LONG, 7] },
    { groups: ["Friends"], favourites: [{ name: "Ysolde", groups: [] }] },
  ],
  [
    "new groups count before the favourites that name them",
    {
      favourites: [
        { name: " Okkar ", groups: ["Guild", "Gone", "Guild"] },
        { name: "Okkar" },
        null,
      ],
      groups: ["Guild"],
    },
    { groups: ["Guild"], favourites: [{ name: "Okkar", groups: ["Guild"] }] },
  ],
])("settings: %s", (_, patch, changed) => {
  expect(sanitise(patch, KEPT)).toEqual({ ...KEPT, ...changed });
});

test("an idle cut that is older than the choice of rules is dropped", () => {
  expect(settingsFromDisk({ idleCut: 40, enabled: false })).toMatchObject({
    idleCut: 15,
    enabled: false,
  });
  expect(settingsFromDisk({ idleCut: 40, fightEnd: "quiet" })).toMatchObject({ idleCut: 40 });
});

test.each<[unknown, unknown]>([
  [{ type: "open-file" }, { type: "open-file" }],
  [
    { type: "open-file", path: "a.bin", id: 3 },
    { type: "open-file", path: "a.bin" },
  ],
  [{ type: "open-file", path: "a".repeat(1024) }, null],
  [{ type: "reset", path: 5 }, { type: "reset" }],
  [{ type: "forget", id: 1.5 }, null],
  [{ type: "forget", id: 0 }, null],
  [
    { type: "speed", value: 64 },
    { type: "speed", value: 64 },
  ],
  [{ type: "speed", value: Number.NaN }, null],
  [{ type: "speed", value: 64.5 }, null],
  [{ type: "toString" }, null],
  [null, null],
])("control: %j", (sent, control) => {
  expect(meterControl(sent)).toEqual(control);
});

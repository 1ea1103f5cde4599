// @vitest-environment happy-dom
import { cleanup, render } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import type { MapItem } from "../../../../shared/map/items";
import { mapZones } from "../../../../shared/map/map-zones";
import { testPin, testRow } from "../../../../shared/map/test-items";
import type { Timer } from "../../../../shared/timers/types";
import { HOUR, MINUTE } from "../../../../shared/units";
import type { CardDrop, CardKit, MarkerActions } from "./card-kit";
import { MarkerCard } from "./MarkerCard";

// Unmounts what a test rendered, so no card is left in the document for the next one.
afterEach(cleanup);

/**
 * Months count from 0, so this is 20 October 2026 at 20:00. It is built in local time, which keeps
 * expected words such as "Ends20:56" the same in any time zone.
 */
const NOW = new Date(2026, 9, 20, 20).getTime();
const hex = "0123456789ab";

/**
 * The cast lets the fixture carry just these fields. The window lasts 60 minutes and its portal
 * the first 10, which the running cases below count from.
 */
const RIFT = { id: "rift", name: "Rift", minutes: 60, portal: 10 } as Timer;
const rift = testRow("rift", hex, { links: { timer: "rift" } });
const cube = testRow("cube", hex, { facts: { area: "Old Mill" } });
/**
 * Two listed spots, for which the card has to say 3.
 */
const boss = testRow("abyssBoss", "7", {
  facts: {
    npc: 7,
    spots: [
      [1, 1],
      [2, 2],
    ],
  },
});
/**
 * A null rate also takes the name away, so that one drop covers both fallbacks: the name "Item 5"
 * and no figure after it.
 */
const drop = (rate: number | null, id = 1): CardDrop => ({
  id,
  name: rate === null ? null : `Ring ${id}`,
  grade: null,
  gradeName: null,
  rate,
});

/**
 * A one-hour window that began the given time ago. After 4 minutes the portal has 6:00 left and
 * the end is 20:56; after 20 minutes the portal is shut and 40:00 of the window remain.
 */
const runningSince = (ago: number): Partial<CardKit> => ({
  timer: () => ({
    def: RIFT,
    state: { id: "rift", running: { start: NOW - ago, end: NOW - ago + HOUR }, next: [] },
  }),
});
/**
 * One-hour windows starting that many hours from NOW: 1, 3, 5 and 7 begin at 21:00, 23:00, 01:00
 * and 03:00. The card is expected to name the first and list the next two.
 */
const comingIn = (...hours: number[]): Partial<CardKit> => ({
  timer: () => ({
    def: RIFT,
    state: {
      id: "rift",
      running: null,
      next: hours.map(hour => ({ start: NOW + hour * HOUR, end: NOW + (hour + 1) * HOUR })),
    },
  }),
});

/**
 * A kit in which nothing is known, done or checked, so each case overrides just the part it is
 * about.
 */
const KIT: CardKit = {
  zone: mapZones[0] as CardKit["zone"],
  now: NOW,
  clock: { clock12: false, server: null },
  timer: () => null,
  taskName: () => null,
  doneAt: () => null,
  character: { name: "Ysolde" },
  checked: {},
  checkHours: 2,
  drops: () => [],
  materialCount: () => 1,
  pinRefusal: null,
  isFound: false,
};

/**
 * Renders a card and returns its bare text. Text of neighbouring elements runs together, hence
 * expectations like "Made1 h 30 min ago", and non-breaking spaces become plain ones so the
 * expected strings can be typed normally. Without act it is the card that goes with the pointer.
 */
const wordsOf = (item: MapItem, kit: Partial<CardKit> = {}, act: MarkerActions | null = null) => {
  const { container } = render(<MarkerCard item={item} kit={{ ...KIT, ...kit }} act={act} />);
  return container.textContent?.replaceAll("\u00a0", " ") ?? "";
};

test.each<[string, MapItem, Partial<CardKit>, string[]]>([
  ["a portal lets in", rift, runningSince(4 * MINUTE), ["Portal opencloses in 6:00", "Ends20:56"]],
  ["a closed portal", rift, runningSince(20 * MINUTE), ["Open nowends in 40:00", "Ends20:40"]],
  [
    "the next windows",
    rift,
    comingIn(1, 3, 5, 7),
    [
      "Next openingToday 21:00 · in 1h 00m",
      "Then23:00 · Tomorrow 01:00",
      "Lasts1 h · portal 10 min",
    ],
  ],
  ["a boss that moves", boss, {}, ["Appears at one of 3 spots, shown as dots."]],
  ["drops on their way", boss, { drops: () => null }, ["Reading its drops…"]],
  [
    "five drops of six",
    boss,
    {
      drops: () => [
        drop(100),
        drop(38, 2),
        drop(6.5, 3),
        drop(0.321, 4),
        drop(null, 5),
        drop(1, 6),
      ],
    },
    ["Ring 1every kill", "Ring 238.0 %", "Ring 36.50 %", "Ring 40.32 %", "Item 5and 1 more"],
  ],
  [
    "a fresh stamp",
    cube,
    { checked: { [cube.id]: NOW - 12 * MINUTE } },
    ["Hidden cube spot · Old Mill · Verteron", "Checked at 19:48 · 12 min ago"],
  ],
  ["done", cube, { doneAt: () => NOW - 5 * MINUTE }, ["Found 5 min ago by Ysolde"]],
  ["a trace's number", testRow("trace", hex, { facts: { number: 7 } }), {}, ["Empyrean trace 7"]],
  [
    "a pin without words",
    testPin("pin-1", { at: NOW - 90 * MINUTE }),
    {},
    ["My pinMy pin · Verteron", "Made1 h 30 min ago"],
  ],
  ["the temporary spot", testPin("spot", { temporary: true }), {}, ["This spotA spot · Verteron"]],
])("a card tells of %s", (_, item, kit, parts) => {
  const words = wordsOf(item, kit);
  for (const part of parts) expect(words).toContain(part);
});

/**
 * An empty object is enough because these tests only render and never press; its missing close
 * merely leaves out the close button.
 */
const ACT = {} as MarkerActions;

// Each case names one text that must appear and one that must not. The stamp is 3 hours old while
// the kit shows stamps for 2, so its line is gone but the button to clear it remains.
test.each<[string, MapItem, Partial<CardKit>, string, string]>([
  [
    "a stamp too old to show",
    cube,
    { checked: { [cube.id]: NOW - 3 * HOUR } },
    "Clear stamp",
    "Checked at",
  ],
  ["no character", cube, { character: null }, "Open the Checklist", "Mark found"],
  ["one window to come", rift, comingIn(1), "Next opening", "Then"],
])("with %s", (_, item, kit, shown, missing) => {
  const words = wordsOf(item, kit, ACT);
  expect(words).toContain(shown);
  expect(words).not.toContain(missing);
});

// The same windows are viewed from two evenings, to show that the day words follow the kit's
// clock.
test("a weekly timer's next windows follow the days", () => {
  const wednesdays = [2, 9, 16];
  // Month 11 is December; the 2nd, 9th and 16th of December 2026 are Wednesdays.
  const evening = (day: number) => new Date(2026, 11, day, 20).getTime();
  const next = wednesdays.map(day => ({ start: evening(day), end: evening(day) + HOUR }));
  const timer = () => ({ def: RIFT, state: { id: "rift", running: null, next } });
  const card = (day: number) => (
    <MarkerCard item={rift} kit={{ ...KIT, timer, now: evening(day) }} act={null} />
  );
  const { container, rerender } = render(card(1));
  // Ending on "Lasts", the label of the following row, proves that nothing comes after the second
  // date.
  expect(container.textContent).toContain("Then9 Dec 20:00 · 16 Dec 20:00Lasts");
  // Rerendered in place rather than mounted anew, so words kept from the first render would fail
  // here. Seen from the 8th, the 9th turns into "Tomorrow" while the 16th keeps its date.
  rerender(card(8));
  expect(container.textContent).toContain("ThenTomorrow 20:00 · 16 Dec 20:00Lasts");
});

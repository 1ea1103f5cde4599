/*
 * Checks the wording helpers with one table of results and expected texts, and then the calendar
 * day on which a sale ends in a fixed time zone.
 */
import { expect, test, vi } from "vitest";
import { numberText } from "../../words/numbers";
import { lookCopyText } from "../looks/look-words";
import { limitText, windowText } from "../world/purchases";
import { gradeRank, gradeTone } from "./grades";
import { countText, countWord, initialOf, rangeText } from "./words";
import { shortZoneName, zoneName } from "./zone-names";

const MAINTENANCE = { from: "2026-10-07", fromWhen: "after maintenance" } as const;
/**
 * Spread first in the table's "From" case, it leaves `to` null there while MAINTENANCE overwrites
 * `from`.
 */
const NEVER = { from: null, to: null };

// The helpers run while this table is built, so one that throws stops the file from loading
// instead of failing its own row. "Legend" is a stored grade, not a shown one, so it ranks 6,
// after the places 0 to 5.
test.each([
  [numberText(1234.5678), "1,234.568"],
  [countWord(1500, "spot", "spots"), "1500 spots"],
  // The word goes with the total.
  [countText(0, 1, "title", "titles"), "0 of 1 title"],
  [countText(1434, 1434, "title", "titles"), "1,434 titles"],
  [rangeText("446", "604"), "446 – 604"],
  [rangeText("446", "446"), "446"],
  [rangeText("906", "1814"), "906 – 1,814"],
  [rangeText(null, "0.1234%"), "0.1234%"],
  [initialOf("étoile"), "É"],
  [initialOf("(1)"), "1"],
  [initialOf("…"), "?"],
  [zoneName("reshanta-middle"), "Chaotic Middle Reshanta"],
  [shortZoneName("reshanta-lower"), "Lower Reshanta"],
  [zoneName("outer_rift-2"), "Outer rift 2"],
  [gradeTone("Epic"), "legend"],
  [gradeRank("Legend"), 6],
  [limitText({ times: 1, per: "character", every: null }), "Once a character"],
  [limitText({ times: 1, per: "account", every: "day" }), "1 an account a day"],
  [
    windowText({ ...NEVER, ...MAINTENANCE, open: true }),
    "From 7 Oct 2026 (after maintenance), no end set",
  ],
  [windowText(NEVER), "No dates published"],
  [lookCopyText({ id: 1, faction: "Both", bound: false, tradable: false }), "Cannot be traded"],
])("%s", (text, expected) => {
  expect(text).toBe(expected);
});

test("a sale ends on the player's own day", () => {
  vi.stubEnv("TZ", "America/Los_Angeles");
  // 06:30 UTC is 22:30 of the day before in Los Angeles, so the instant ends on 1 December; the
  // bare date must not shift.
  const ends = ["2026-12-02T06:30:00Z", "2026-12-02"].map(to => windowText({ from: null, to }));
  // Restored before the assertion, so a failure leaves no zone behind.
  vi.unstubAllEnvs();
  expect(ends).toEqual(["Until 1 Dec 2026", "Until 2 Dec 2026"]);
});

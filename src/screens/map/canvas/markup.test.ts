import { expect, test } from "vitest";
import { testPin, testRow } from "../../../../shared/map/test-items";
import { HOUR, MINUTE } from "../../../../shared/units";
import { farClusterHtml, markerHtml } from "./markup";
import { testInputs } from "./pass/test-inputs";

const NOW = 100 * HOUR;
const SEAL = testRow("seal", "1", { name: "Miros Post" });
const CUBE = testRow("cube", "1");
const OLD_CUBE = testRow("cube", "2");
const TIMER = { timer: "watcher-kaira" };

const inputs = testInputs([], {
  pins: {
    done: new Set([SEAL.id, CUBE.id]),
    down: new Set([TIMER.timer]),
    checked: { [CUBE.id]: NOW - HOUR, [OLD_CUBE.id]: NOW - 2 * HOUR },
    checkHours: 2,
    minute: NOW / MINUTE,
    clock12: false,
  },
  selected: SEAL.id,
  temporary: "spot",
  goals: new Set([CUBE.id]),
});

test.each([
  ["a done seal", SEAL, ["seal-done.webp", "k-seal done sel", "mk-done-ico", ">Miros Post<"], []],
  ["a done cube with its stamp", CUBE, ["cube.webp", "done goal", "mk-done-ico", "mk-stamp"], []],
  ["a cube looked at too long ago", OLD_CUBE, ["cube.webp"], ["mk-stamp", "mk-under"]],
  ["an Abyss boss that is away", testRow("abyssBoss", "1", { links: TIMER }), ["boss-down"], []],
  [
    "a field boss at any time",
    testRow("fieldBoss", "1", { links: TIMER }),
    ["boss.webp"],
    ["down"],
  ],
  ["the shared spot", testPin("spot"), ["pin-temporary.webp", "temp"], []],
  [
    "words that look like markup",
    testPin("pin-1", { name: "<b>Idun's" }),
    ["&#60;b&#62;Idun&#39;s"],
    ["<b>"],
  ],
])("the marker of %s", (_, item, parts, others) => {
  const html = markerHtml(item, inputs, "on");
  for (const part of parts) expect(html).toContain(part);
  for (const part of others) expect(html).not.toContain(part);
});

test("a count far away tells the top kind, the others, and their shares", () => {
  const rifts = Array.from({ length: 5 }, (_, i) => testRow("rift", `${i}`));
  const elites = Array.from({ length: 3 }, (_, i) => testRow("elite", `${i}`));
  const [first = SEAL] = rifts;
  const mixed = farClusterHtml(first, [...rifts, ...elites], 5, inputs);
  expect(mixed).toContain("<b>5</b><small>+3</small>");
  expect(mixed).toContain(
    "conic-gradient(var(--color-timeline-event) 0.0deg 225.0deg,var(--color-timeline-boss) 225.0deg 360.0deg)",
  );
  const crowd = Array.from({ length: 1200 }, () => first);
  const full = farClusterHtml(first, crowd, 1200, inputs);
  expect(full).toContain("<b>999+</b></span>");
});

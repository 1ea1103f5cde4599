// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { MemoryRouter, useLocation } from "react-router";
import { afterEach, expect, test, vi } from "vitest";
import type { DropSource } from "../../../../shared/database/drops/drops";
import { DropList } from "./DropList";
import { DropTag } from "./DropTag";

afterEach(cleanup);

const SHOWN = { item: 7, place: null, difficulty: null, rate: 5, reward: null, isBoss: true };
const KING: DropSource = { npcId: 2600068, name: "Argo, the Spirit King", ...SHOWN };
const AXELORD: DropSource = { npcId: 2000103, name: "Axelord Hrudgan", ...SHOWN };
const TOAD: DropSource = { npcId: null, name: "Bog Toad", ...SHOWN };

const TIMER = "/timers?card=argo-spirit-king";
const KINGS_PLACE = "/map/reshanta-lower?row=abyssBoss%3A2600068";
const AXELORDS_PLACE = "/map/altgard?row=fieldBoss%3A2000103";
const STAYED = "/";

function Address() {
  const { pathname, search } = useLocation();
  return <output>{pathname + search}</output>;
}

/** Where a click leads, and what the row around it hears. */
async function outcome(drop: DropSource, control: React.ReactElement, shiftKey: boolean) {
  const onRow = vi.fn();
  render(
    <MemoryRouter>
      {/* biome-ignore lint/a11y: it stands for a row. */}
      <div onClick={onRow}>{control}</div>
      <Address />
    </MemoryRouter>,
  );
  const target = screen.getByText(drop.name);
  // The places on the map have to be there first.
  target.closest<HTMLElement>("[tabindex]")?.focus();
  if (drop.npcId) await screen.findByText("Show on map ›");
  fireEvent.click(target, { shiftKey });
  return [screen.getByRole("status").textContent, onRow.mock.calls.length];
}

test.each([
  ["a boss with a timer", KING, false, TIMER, TIMER],
  ["the same with Shift", KING, true, KINGS_PLACE, KINGS_PLACE],
  ["a monster with a place", AXELORD, false, STAYED, AXELORDS_PLACE],
  ["the same with Shift", AXELORD, true, AXELORDS_PLACE, AXELORDS_PLACE],
  ["any other", TOAD, true, STAYED, STAYED],
])("a click on %s", async (_, drop, shiftKey, fromRow, fromDrawer) => {
  const inRow = await outcome(drop, <DropTag drop={drop} />, shiftKey);
  expect(inRow).toEqual([fromRow, fromRow === STAYED ? 1 : 0]);
  cleanup();
  const inDrawer = await outcome(drop, <DropList drops={[drop]} />, shiftKey);
  expect(inDrawer).toEqual([fromDrawer, fromDrawer === STAYED ? 1 : 0]);
});

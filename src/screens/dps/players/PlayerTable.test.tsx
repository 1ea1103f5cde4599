// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { flushSync } from "react-dom";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, expect, test, vi } from "vitest";
import { bridge } from "../../../bridge";
import type { NamesMode } from "../../../meter/names";
import { playerRow, skillRow } from "../../../meter/test-rows";
// Loaded before an open skill table asks for it: the test may be over by then.
import "../../../skill-card/SkillFacts";
import { listPlayers } from "../player-list";
import { SkillTable } from "../skills/SkillTable";
import { PlayerTable, type PlayerTableProps } from "./PlayerTable";

const found = { name: "Vessine", level: 64, className: "Assassin", portrait: "face.png" };

vi.spyOn(bridge, "findPlayer").mockImplementation(async name =>
  name === "Vessine"
    ? { ok: true, at: 0, data: { row: found as never, itemLevel: 3450 } }
    : { ok: false, reason: "not-found" },
);

afterEach(cleanup);

const YOU = playerRow({
  entity: 2,
  name: "Ysolde",
  you: "self",
  classId: 25,
  damage: 1_500_000,
});

const ROWS = [
  playerRow({
    entity: 1,
    name: "Vessine",
    damage: 3_000_000,
    hits: 4,
    deaths: 1,
    outOfRange: true,
    lastSeen: 171,
    skills: [skillRow(13_010_000, { hits: 4, damage: 3_000_000 })],
    casts: [{ skill: 13_010_000, at: 3 }],
  }),
  YOU,
  playerRow({ entity: 3, damage: 10 }),
];

async function show(names: NamesMode, known: Partial<PlayerTableProps> = {}) {
  const filters = { metric: "damage", scope: "everyone", show: "everyone", names } as const;
  const state = { status: "reading", clock: 191 } as const;
  const { rows } = listPlayers({ players: ROWS, end: null }, filters, [], state);
  const table = (
    <PlayerTable
      rows={rows}
      you={YOU}
      metric="damage"
      isFightView
      open={new Set()}
      onToggle={() => {}}
      onStar={() => {}}
      {...known}
    />
  );
  const router = createMemoryRouter([{ path: "*", element: table }]);
  // Lets the first player be found.
  await act(async () => render(<RouterProvider router={router} />));
  return router;
}

test("what the official site knows fills a row in and opens the character", async () => {
  const router = await show("shown");
  const [row] = screen.getAllByRole("listitem");
  expect(row?.textContent).toContain("Vessine3,450Assassinnot seen for 20 s");
  await act(async () => fireEvent.click(screen.getByTitle("Open in Character Look Up")));
  expect(router.state.location).toMatchObject({ pathname: "/lookup", state: { pick: found } });
});

test("an open row shows the player's skills in the list of healing too", async () => {
  await show("shown", { metric: "healing", open: new Set(["Vessine"]) });
  await screen.findByRole("table", { name: "Skills of Vessine" });
});

test("the Tab key passes the head as one, and so each player", async () => {
  await show("shown");
  const stops = document.querySelectorAll("button:not([tabindex='-1']), span[tabindex='0']");
  expect([...stops].map(stop => stop.getAttribute("aria-label") ?? stop.textContent)).toEqual([
    "Total",
    "Favourite Vessine",
    "Favourite Ysolde",
    "Skills of Unknown",
  ]);
});

test("with names hidden, the page holds no name but yours", async () => {
  const onStar = vi.fn();
  await show("initials", { open: new Set(["Vessine"]), onStar });
  const star = screen.getByLabelText("Favourite V…");
  vi.spyOn(star, "matches").mockReturnValue(true);
  fireEvent.focus(star);
  expect(screen.getByRole("tooltip").textContent).toContain("V…4 hits · 1 death");
  expect(screen.queryByTitle("Open in Character Look Up")).toBeNull();
  expect(document.documentElement.outerHTML).not.toContain("Vessine");
  expect(screen.getByText("Ysolde")).toBeDefined();

  fireEvent.click(star);
  expect(onStar).toHaveBeenCalledWith("Vessine");
});

test("an open player's skills come with his new total, however busy the page is", () => {
  const skilled = (damage: number) =>
    playerRow({ name: "Ysolde", damage, skills: [skillRow(13_010_000, { hits: 1, damage })] });
  const { rerender } = render(<SkillTable player={skilled(1111)} owner="Ysolde" />);
  act(() => {
    // Whatever React puts off waits until the act ends.
    flushSync(() => rerender(<SkillTable player={skilled(2222)} owner="Ysolde" />));
    expect(screen.getByRole("table").textContent).toContain("2,222");
  });
});

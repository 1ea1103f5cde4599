// @vitest-environment happy-dom
import { fireEvent, render, screen } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import type { Character } from "../../../../shared/lookup/types";
import { startMainProcess } from "../../../../tests/main-process";
import { bridge } from "../../../bridge";
import { DB_CHUNKS } from "../chunks";
import { TitlesView } from "./TitlesView";

const NOTHING = { index: { items: [], byId: new Map() }, prices: {}, patch: vi.fn() };
const YSOLDE = {
  name: "Ysolde",
  server: 1301,
  official: {
    characterId: "ysolde",
    region: "eu",
    portrait: null,
    race: null,
    className: null,
    level: 45,
    itemLevel: 2650,
    serverName: null,
    matchedAt: Date.now(),
  },
};

test("what the main character wears is marked, and shows though the game hides it", async () => {
  const { rows } = await DB_CHUNKS.titles.load();
  const hidden = rows.find(({ visible, category }) => !visible && category !== null);
  const equipped = { name: hidden?.name, grade: null, effects: [] };
  const groups = [{ category: hidden?.category, owned: 41, total: 103, equipped }];
  const titles = { owned: 1234, total: 1366, groups };
  startMainProcess({ checklist: { characters: [YSOLDE] } });
  const data = { name: "Ysolde", titles } as unknown as Character;
  vi.spyOn(bridge, "getCharacter").mockResolvedValue({ ok: true, at: 0, data });

  const router = createMemoryRouter([{ path: "*", element: <TitlesView {...NOTHING} /> }]);
  render(<RouterProvider router={router} />);
  await screen.findByText("500 of 499 titles the game’s window shows");
  screen.getByText("1,234 of 1,366 titles owned");

  fireEvent.click(screen.getByRole("button", { name: "Worn by Ysolde · 1" }));
  expect(screen.getAllByRole("listitem").map(row => row.textContent)).toEqual([
    expect.stringMatching(`^${hidden?.name}Worn`),
  ]);
});

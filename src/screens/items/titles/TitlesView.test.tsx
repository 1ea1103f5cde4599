// @vitest-environment happy-dom
import { fireEvent, render, screen } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { BRIDGE_NAME } from "../../../../shared/constants";
import { loadDbChunk } from "../chunks";

const NOTHING = { index: { items: [], byId: new Map() }, prices: {}, patch: vi.fn() };
const YSOLDE = { key: "1:Ysolde", name: "Ysolde", server: 1, main: true, official: {} };
const getCharacter = vi.fn();
vi.stubGlobal(BRIDGE_NAME, {
  onChecklist: () => () => {},
  getChecklist: async () => ({ settings: { characters: [YSOLDE] } }),
  getCharacter,
});

test("what the main character wears is marked, and shows though the game hides it", async () => {
  const { rows } = await loadDbChunk("titles");
  const hidden = rows.find(({ visible, category }) => !visible && category !== null);
  const equipped = { name: hidden?.name, grade: null, effects: [] };
  const groups = [{ category: hidden?.category, owned: 41, total: 103, equipped }];
  const titles = { owned: 1234, total: 1366, groups };
  getCharacter.mockResolvedValue({ ok: true, at: 0, data: { name: "Ysolde", titles } });

  const { TitlesView } = await import("./TitlesView");
  const router = createMemoryRouter([{ path: "*", element: <TitlesView {...NOTHING} /> }]);
  render(<RouterProvider router={router} />);
  await screen.findByText("501 of 500 titles the game’s window shows");
  screen.getByText("1,234 of 1,366 titles owned");

  fireEvent.click(screen.getByRole("button", { name: "Worn by Ysolde · 1" }));
  expect(screen.getAllByRole("listitem").map(row => row.textContent)).toEqual([
    expect.stringMatching(`^${hidden?.name}Worn`),
  ]);
});

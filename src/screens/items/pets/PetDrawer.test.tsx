// @vitest-environment happy-dom
import { act, fireEvent, render, screen } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test } from "vitest";
import { DB_CHUNKS } from "../chunks";
import { PetDrawer } from "./PetDrawer";

test("the map shows one zone at a time, so each has a link to the spawns in it", async () => {
  const { rows, extra } = await DB_CHUNKS.pets.load();
  const pet = rows.find(({ map }) => new Set(map.map(({ zone }) => zone)).size === 2);
  if (!pet) throw new Error("No pet's monsters stand in two zones");
  const drawer = <PetDrawer pet={pet} extra={extra} onClose={() => {}} />;
  const router = createMemoryRouter([{ path: "*", element: drawer }]);
  render(<RouterProvider router={router} />);

  const shown: string[] = [];
  for (const link of screen.getAllByRole("button", { name: /^Show every spawn in / })) {
    await act(async () => fireEvent.click(link));
    const { pathname, search } = router.state.location;
    const rowsOf = new URLSearchParams(search).get("row")?.split(",") ?? [];
    shown.push(...rowsOf.map(row => `${pathname} ${row}`));
  }
  expect(shown.sort()).toEqual(pet.map.map(({ zone, row }) => `/map/${zone} ${row}`).sort());
});

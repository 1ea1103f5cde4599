// @vitest-environment happy-dom
import {
  act,
  cleanup,
  fireEvent,
  render,
  renderHook,
  screen,
  within,
} from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, expect, test, vi } from "vitest";
// Loaded before the drops ask for it.
import "../../../../shared/database/npcs/npc-pictures";
import { startMainProcess } from "../../../../tests/main-process";
import { bridge } from "../../../bridge";
import { forgetChoices, startAnew } from "../../../choices/use-kept-choice";
import { takeWayBack, useWaysBack } from "../../../moments/ways-back";
import { forgetRecords } from "../../../records/optimistic-store";
import { DatabaseTab } from "../DatabaseTab";

const [FOLDED_ORICHALCUM, SALT, ORE] = ["119014002", "630318816", "610620013"];

afterEach(() => {
  cleanup();
  forgetChoices();
});

async function openRecipes() {
  const router = createMemoryRouter([{ path: "/items/*", element: <DatabaseTab /> }], {
    initialEntries: ["/items/recipes"],
  });
  render(<RouterProvider router={router} />);
  return screen.findByRole("searchbox", { name: "Search recipes" });
}
async function openFoldedOrichalcum() {
  fireEvent.change(await openRecipes(), { target: { value: FOLDED_ORICHALCUM } });
  const [row] = screen.getAllByRole("listitem");
  fireEvent.click(row as Element);
  return row as Element;
}
const press = (name: string) => fireEvent.click(screen.getByRole("button", { name }));
const field = (name: string) =>
  screen.getByRole<HTMLInputElement>("textbox", { name: `${name}: Kinah for one` });
const type = (name: string, value: string) => fireEvent.change(field(name), { target: { value } });

test("the calculator counts typed prices at once, and saves them when their field is left", async () => {
  startMainProcess({ database: { sub: "recipes" } });
  const save = vi.spyOn(bridge, "setDatabase");
  const total = () =>
    screen.getByText(/^[\d,]+ Kinah$/, { selector: "[role=status] *" }).textContent;

  const row = await openFoldedOrichalcum();
  press("One craft more");
  type("Binding Salt", "1.000");
  expect(total()).toBe("4,000 Kinah");
  expect(save).not.toHaveBeenCalled();
  fireEvent.blur(field("Binding Salt"));
  expect(save).toHaveBeenLastCalledWith({ prices: { [SALT]: 1000 } });
  expect(field("Binding Salt").value).toBe("1,000");

  type("Binding Salt", "12k");
  fireEvent.blur(field("Binding Salt"));
  expect(field("Binding Salt").getAttribute("aria-invalid")).toBe("true");
  expect([field("Binding Salt").value, total()]).toEqual(["12k", "4,000 Kinah"]);

  field("Binding Salt").focus();
  fireEvent.keyDown(field("Binding Salt"), { key: "Enter" });
  expect(document.activeElement).toBe(document.body);

  press("Craft Orichalcum Ingot from its recipe");
  type("Orichalcum Ore", "10");
  expect(total()).toBe("4,200 Kinah");
  fireEvent.click(row);
  expect(screen.queryByRole("dialog")).toBeNull();
  startAnew();
  fireEvent.click(row);
  // It opens with one craft, and nothing that it takes is crafted.
  expect(total()).toBe("2,000 Kinah");
  press("Craft Orichalcum Ingot from its recipe");
  expect(field("Orichalcum Ore").value).toBe("10");
  fireEvent.blur(field("Orichalcum Ore"));
  expect(save.mock.calls.slice(1)).toEqual([[{ prices: { [ORE]: 10 } }]]);
});

test("a price that the program's end kept from being saved is still typed", async () => {
  startMainProcess({ database: { sub: "recipes" } });
  vi.spyOn(bridge, "setDatabase").mockReturnValueOnce(new Promise(() => {}));
  await openFoldedOrichalcum();
  type("Binding Salt", "1.000");
  fireEvent.blur(field("Binding Salt"));
  cleanup();
  startAnew();
  forgetRecords();
  await openFoldedOrichalcum();
  expect(field("Binding Salt").value).toBe("1.000");
});

test("Escape keeps a typed price, and one that it replaced or that was removed has a way back", async () => {
  startMainProcess({ database: { sub: "recipes", prices: { [SALT]: 12_500 } } });
  await openFoldedOrichalcum();
  const pressEscape = () => fireEvent.keyDown(field("Binding Salt"), { key: "Escape" });
  const { result } = renderHook(useWaysBack);
  const undo = () => act(async () => result.current[0] && takeWayBack(result.current[0]));
  const row = screen.getAllByRole("listitem")[0] as Element;
  type("Binding Salt", "1");
  pressEscape();
  expect(screen.queryByRole("dialog")).toBeNull();
  fireEvent.click(row);
  expect(field("Binding Salt").value).toBe("1");
  await undo();
  expect(field("Binding Salt").value).toBe("12,500");
  type("Binding Salt", "");
  fireEvent.blur(field("Binding Salt"));
  expect(field("Binding Salt").value).toBe("");
  await undo();
  expect(field("Binding Salt").value).toBe("12,500");
});

test("a removed price doesn't come back over a newer one", async () => {
  startMainProcess({ database: { sub: "recipes", prices: { [SALT]: 12_500 } } });
  await openFoldedOrichalcum();
  const { result } = renderHook(useWaysBack);
  const waysAfter = (price: string) => {
    type("Binding Salt", price);
    fireEvent.blur(field("Binding Salt"));
    return result.current.length;
  };
  expect(["", "13,000"].map(waysAfter)).toEqual([1, 0]);
});

test("a recipe opens for the faction that the list is filtered by", async () => {
  startMainProcess({ database: { sub: "recipes" } });
  const row = await openFoldedOrichalcum();
  fireEvent.click(row);
  press("Asmodian");
  fireEvent.click(row);
  within(screen.getByRole("dialog")).getByRole("button", { name: "Asmodian", pressed: true });
});

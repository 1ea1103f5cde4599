// @vitest-environment happy-dom
import { fireEvent, render, screen } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
// Loaded before the drops ask for it.
import "../../../../shared/database/npcs/npc-pictures";
import { startMainProcess } from "../../../../tests/main-process";
import { bridge } from "../../../bridge";
import { DatabaseTab } from "../DatabaseTab";

const [FOLDED_ORICHALCUM, SALT, ORE] = ["119014002", "630318816", "610620013"];

test("the calculator counts typed prices at once, and keeps them when it closes", async () => {
  startMainProcess({ database: { sub: "recipes" } });
  const save = vi.spyOn(bridge, "setDatabase");
  const router = createMemoryRouter([{ path: "/items/*", element: <DatabaseTab /> }], {
    initialEntries: ["/items/recipes"],
  });
  render(<RouterProvider router={router} />);
  const press = (name: string) => fireEvent.click(screen.getByRole("button", { name }));
  const field = (name: string) =>
    screen.getByRole<HTMLInputElement>("textbox", { name: `${name}: Kina for one` });
  const type = (name: string, value: string) =>
    fireEvent.change(field(name), { target: { value } });
  const total = () =>
    screen.getByText(/^[\d,]+ Kina$/, { selector: "[role=status] *" }).textContent;

  const search = await screen.findByRole("searchbox");
  fireEvent.change(search, { target: { value: FOLDED_ORICHALCUM } });
  const [row] = screen.getAllByRole("listitem");
  fireEvent.click(row as Element);
  press("One craft more");
  type("Binding Salt", "1.000");
  expect(total()).toBe("4,000 Kina");
  expect(save).not.toHaveBeenCalled();
  fireEvent.blur(field("Binding Salt"));
  expect(save).toHaveBeenLastCalledWith({ prices: { [SALT]: 1000 } });
  expect(field("Binding Salt").value).toBe("1,000");

  type("Binding Salt", "12k");
  fireEvent.blur(field("Binding Salt"));
  expect(field("Binding Salt").getAttribute("aria-invalid")).toBe("true");
  expect([field("Binding Salt").value, total()]).toEqual(["12k", "4,000 Kina"]);

  const last = screen.getAllByRole("textbox").at(-1) as HTMLElement;
  last.focus();
  fireEvent.keyDown(last, { key: "Enter" });
  expect([last, document.body]).not.toContain(document.activeElement);

  press("Craft Orichalcum Ingot from its recipe");
  type("Orichalcum Ore", "10");
  expect(total()).toBe("4,200 Kina");
  fireEvent.click(row as Element);
  expect(screen.queryByRole("dialog")).toBeNull();
  expect(save.mock.calls.slice(1)).toEqual([[{ prices: { [ORE]: 10 } }]]);
});

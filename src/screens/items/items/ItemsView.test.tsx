// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, within } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, expect, test, vi } from "vitest";
import { BRIDGE_NAME } from "../../../../shared/constants";
import type { ItemRecord } from "../../../../shared/database/items/items";
import type { Answer, FullItem } from "../../../../shared/lookup/types";

const asked = vi.fn<(id: number, enchant: number) => Promise<Answer<FullItem>>>();
vi.stubGlobal(BRIDGE_NAME, { getItemById: asked });
// Whatever knows the bridge is loaded after it.
const { forgetChoices } = await import("../../../choices/use-kept-choice");
const { keepFocus } = await import("../../../controls/keep-focus");

// As each window does.
keepFocus();

const CARD = {
  name: "Official Name",
  classes: [],
  mainStats: [],
  imprint: [],
  sources: [],
  set: null,
} as Partial<FullItem> as FullItem;

afterEach(() => {
  cleanup();
  forgetChoices();
  asked.mockReset();
});

async function openItems(query = "/") {
  const { ItemsView } = await import("./ItemsView");
  const index = await (await import("../../../database/item-index")).loadItemIndex();
  const drops = await (await import("../../../database/drops/use-drops")).loadDropsIndex();
  const view = (
    <main>
      <ItemsView index={index} prices={{}} patch={vi.fn()} />
    </main>
  );
  const router = createMemoryRouter([{ path: "/", element: view }], { initialEntries: [query] });
  render(<RouterProvider router={router} />);
  await act(async () => {});
  return { index, drops, address: () => router.state.location.search };
}

const count = () => screen.getAllByRole("status")[0]?.textContent;
const search = () => screen.getByRole<HTMLInputElement>("searchbox");

test("links from other tabs open a class's items or one item, and junk changes nothing", async () => {
  asked.mockResolvedValue({ ok: false, reason: "offline" });
  const { index, address } = await openItems("/?class=Wizard&item=007");
  const all = count();
  expect([address(), all]).toEqual(["", expect.stringMatching(/^[\d,]+ items$/)]);
  cleanup();

  await openItems("/?class=Cleric");
  screen.getByRole("button", { name: "Cleric builds and skills ›" });
  expect(count()).toBe(`${count()?.split(" ")[0]} of ${all}`);
  cleanup();

  const item = index.items.find(({ maxEnchant }) => maxEnchant > 1) as ItemRecord;
  expect((await openItems(`/?item=${item.id}`)).address()).toBe("");
  screen.getByRole("dialog", { name: item.name });
  expect(search().value).toBe(item.name);
  expect(screen.getByRole("button", { name: "Cleric" }).getAttribute("aria-pressed")).toBe("false");
});

test("the drawer steps through the enhancements, and the item remembers the last one", async () => {
  asked.mockImplementation(async (_, enchant) =>
    enchant > 1
      ? { ok: false, reason: "offline" }
      : { ok: true, at: Date.now(), data: { ...CARD, enchant } },
  );
  const { index, drops } = await openItems();
  const item = index.items.find(
    ({ id, maxEnchant }) => maxEnchant > 4 && drops.of([id]).length > 1,
  ) as ItemRecord;
  fireEvent.change(search(), { target: { value: String(item.id) } });
  const press = async (key: string) => {
    fireEvent.keyDown(document.activeElement as Element, { key });
    await act(() => new Promise(done => setTimeout(done)));
  };
  screen.getByRole("listitem").focus();
  for (const key of ["Enter", "ArrowRight", "ArrowRight"]) await press(key);
  const drawer = within(screen.getByRole("dialog"));
  drawer.getByText("+1 Official Name");
  drawer.getByText("Offline: the official card at +1 stays on view.");
  // The steps are one stop of the Tab key, and the focus goes along with the level.
  drawer.getByRole("button", { name: "+2" }).focus();
  await press("ArrowRight");
  expect(document.activeElement?.getAttribute("aria-label")).toBe("+3");
  await press("Escape");
  expect(screen.queryByRole("dialog")).toBeNull();
  expect(document.activeElement?.textContent).toContain(item.name);
  await press("Enter");
  // There they go through its monsters.
  document.querySelector<HTMLElement>(".db-drop-list [tabindex='0']")?.focus();
  for (const key of ["End", "Home"]) await press(key);
  expect(document.activeElement?.className).toContain("db-drop-line");
  expect(asked.mock.calls.map(([, enchant]) => enchant)).toEqual([0, 1, 2, 3, 3]);
});

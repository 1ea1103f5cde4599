// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { keepFocus } from "../../../controls/keep-focus";
import { DbPicture } from "../../../database/DbPicture";
import { DbDrawer } from "./DbDrawer";
import { DbRow, DbTile } from "./DbRow";
import { SectionMain } from "./SectionMain";
import { VirtualGrid } from "./VirtualGrid";
import { VirtualList } from "./VirtualList";

// Ten rows of a list, or two tiles beside each other.
const VIEW = { clientHeight: 480, clientWidth: 604 };
const observers = new Set<() => void>();
const NUMBERS = Array.from({ length: 1000 }, (_, number) => number);

// As each window does.
keepFocus();

beforeEach(() => {
  vi.useFakeTimers();
  for (const [side, pixels] of Object.entries(VIEW)) {
    vi.spyOn(HTMLElement.prototype, side as keyof typeof VIEW, "get").mockReturnValue(pixels);
  }
  vi.stubGlobal(
    "ResizeObserver",
    class {
      constructor(private readonly tell: () => void) {}
      private waiting?: ReturnType<typeof setTimeout>;
      observe() {
        observers.add(this.tell);
        this.waiting = setTimeout(this.tell);
      }
      disconnect() {
        observers.delete(this.tell);
        clearTimeout(this.waiting);
      }
    },
  );
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

interface NumbersProps {
  readonly rows?: readonly number[];
  readonly label?: string;
  readonly picked?: number;
  readonly within?: boolean;
}

const Numbers = ({ rows = NUMBERS, label = "Numbers", picked, within }: NumbersProps) => (
  <VirtualList
    within={within}
    rows={rows}
    rowKey={number => number}
    label={label}
    row={number => (
      <DbRow isPicked={number === picked} onPick={() => {}}>
        <DbPicture src={`${label}-${number}.png`} size={34} />
        {number}
      </DbRow>
    )}
    empty="No number"
  />
);

/** Layout is told to observers after it is done. */
const laidOut = () => act(() => vi.advanceTimersByTime(1));
const list = () => screen.getByRole("list");
const drawn = () => screen.queryAllByRole("listitem").map(row => Number(row.textContent));
const pictures = () => document.querySelectorAll("img").length;

function scrollTo(top: number) {
  list().scrollTop = top;
  fireEvent.scroll(list());
  act(() => vi.advanceTimersByTime(20));
}

test("a list draws the rows in sight and six beyond, and keeps its place for the same rows", () => {
  const { rerender, unmount } = render(<Numbers />);
  expect([drawn()[0], drawn().at(-1)]).toEqual([0, 15]);
  scrollTo(4800);
  expect([drawn()[0], drawn().at(-1)]).toEqual([94, 115]);

  rerender(<Numbers rows={[...NUMBERS]} />);
  expect(list().scrollTop).toBe(4800);
  rerender(<Numbers rows={NUMBERS.toReversed()} />);
  expect([list().scrollTop, drawn()[0]]).toEqual([0, 999]);

  scrollTo(960);
  unmount();
  render(<Numbers />);
  expect(list().scrollTop).toBe(960);
});

test("a page doesn't grow by a list that it has scrolled past", () => {
  render(
    <div data-testid="page" style={{ overflowY: "auto" }}>
      <Numbers within label="Passed" />
    </div>,
  );
  vi.spyOn(list(), "getBoundingClientRect").mockReturnValue({ top: -100_000 } as DOMRect);
  fireEvent.scroll(screen.getByTestId("page"));
  act(() => vi.advanceTimersByTime(20));
  const { height, paddingTop } = (list().firstElementChild as HTMLElement).style;
  expect([drawn(), paddingTop]).toEqual([[], height]);
});

test("a list that flies past asks for no picture that it hasn't shown", () => {
  render(<Numbers label="Pictures" />);
  expect(pictures()).toBe(16);
  scrollTo(9600);
  expect(pictures()).toBe(0);
  scrollTo(0);
  expect(pictures()).toBe(16);
  scrollTo(9600);
  act(() => vi.advanceTimersByTime(200));
  expect(pictures()).toBe(22);
});

test("the keys go from row to row, and stay in the list when their row leaves it", () => {
  render(<Numbers label="Keys" />);
  const press = (key: string) => {
    fireEvent.keyDown(document.activeElement as Element, { key });
    return Number(document.activeElement?.textContent);
  };
  list().focus();
  const keys = ["ArrowDown", "ArrowDown", "PageDown", "End", "ArrowDown", "PageUp", "Home"];
  expect(keys.map(press)).toEqual([0, 1, 10, 999, 999, 990, 0]);
  scrollTo(9600);
  expect(document.activeElement).toBe(list());
});

test("a list is one stop of the Tab key, and tells how long it is", () => {
  render(<Numbers label="Stops" />);
  const rows = () => screen.getAllByRole("listitem");
  const stops = () => rows().filter(({ tabIndex }) => tabIndex === 0);
  const place = ["aria-posinset", "aria-setsize"].map(name => stops()[0]?.getAttribute(name));
  expect([stops().length, ...place]).toEqual([1, "1", "1000"]);
  scrollTo(4800);
  expect(stops().map(row => row.textContent)).toEqual(["100"]);
  act(() => rows()[9]?.focus());
  expect(stops()).toEqual([document.activeElement]);
});

test("a grid that changes its columns far down keeps the tile with the focus", () => {
  render(
    <VirtualGrid
      rows={NUMBERS}
      rowKey={number => number}
      label="Kept"
      minWidth={268}
      height={146}
      card={number => <DbTile onPick={() => {}}>{number}</DbTile>}
      empty="No tile"
    />,
  );
  laidOut();
  scrollTo(31_200);
  const tile = screen.getByText("401");
  tile.focus();
  vi.spyOn(HTMLElement.prototype, "clientWidth", "get").mockReturnValue(904);
  act(() => {
    for (const tell of observers) tell();
  });
  expect(document.activeElement).toBe(tile);
});

test("a grid has as many columns as fit", () => {
  render(
    <VirtualGrid
      rows={NUMBERS.slice(0, 22)}
      rowKey={number => number}
      label="Tiles"
      minWidth={268}
      height={146}
      card={number => <span>{number}</span>}
      empty="No tile"
    />,
  );
  laidOut();
  const { gridTemplateColumns, height } = (list().firstElementChild as HTMLElement).style;
  expect([gridTemplateColumns, height]).toEqual(["repeat(2, minmax(0, 1fr))", "1706px"]);
});

test("a drawer takes the focus, and gives it back to its row, or to what stands in its place", async () => {
  const onClose = vi.fn();
  const show = (rows: readonly number[], isOpen: boolean) => (
    <main>
      <input type="search" />
      <SectionMain
        drawer={
          isOpen && (
            <DbDrawer label="Three" onClose={onClose}>
              3
            </DbDrawer>
          )
        }
      >
        <Numbers label="Beside" rows={rows} picked={3} />
      </SectionMain>
    </main>
  );
  // Whoever comes back to an open one has pressed nothing.
  const { rerender } = render(show(NUMBERS, true));
  expect(document.activeElement).toBe(document.body);
  const closeWith = async (rows: readonly number[]) => {
    rerender(show(NUMBERS, false));
    screen.getByText("3").focus();
    rerender(show(NUMBERS, true));
    const drawer = screen.getByRole("dialog", { name: "Three" });
    expect(document.activeElement).toBe(drawer);
    expect(fireEvent.keyDown(drawer, { key: "Escape" })).toBe(false);
    await act(async () => rerender(show(rows, false)));
    return document.activeElement;
  };
  expect((await closeWith(NUMBERS))?.textContent).toBe("3");
  expect((await closeWith([1, 2]))?.role).toBe("listitem");
  expect(await closeWith([])).toBe(screen.getByRole("searchbox"));
  expect(onClose).toHaveBeenCalledTimes(3);

  // Whatever takes the key for itself keeps the drawer open.
  rerender(show(NUMBERS, true));
  const drawer = screen.getByRole("dialog");
  drawer.addEventListener("keydown", event => event.preventDefault());
  fireEvent.keyDown(drawer, { key: "Escape" });
  expect(onClose).toHaveBeenCalledTimes(3);
});

test("a double click picks a row once: its drawer stays open", () => {
  const onPick = vi.fn();
  render(<DbRow onPick={onPick}>Krao</DbRow>);
  for (const detail of [1, 2]) fireEvent.click(screen.getByText("Krao"), { detail });
  expect(onPick).toHaveBeenCalledOnce();
});

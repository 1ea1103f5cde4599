// @vitest-environment happy-dom
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { SearchHit } from "../../../../shared/map/search-index";
import { PanelSearch } from "./PanelSearch";

test("Enter picks what the field says, though the list doesn't show it yet", () => {
  const hitFor = (title: string): SearchHit => ({
    key: title,
    zone: "poeta",
    kind: "area",
    title,
    sub: "",
  });
  const find = (query: string) => ({
    groups: [{ zone: "poeta", hits: [hitFor(query)] } as const],
    count: 1,
  });
  const onHit = vi.fn();
  const rest = { zones: {}, find, onHit, onQuery: vi.fn(), startsHere: false };
  const { rerender } = render(<PanelSearch query="lake" searched="la" {...rest} />);
  const enter = () => fireEvent.keyDown(screen.getByRole("combobox"), { key: "Enter" });
  enter();
  expect(onHit).toHaveBeenLastCalledWith(hitFor("lake"));
  rerender(<PanelSearch query="" searched="lake" {...rest} />);
  enter();
  expect(onHit).toHaveBeenCalledTimes(1);
});
